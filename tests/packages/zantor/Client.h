// A game whose client is connected to a backend inside the program.
#pragma once
#include <gtest/gtest.h>

#include "packages/logging/Log.h"
#include "packages/zantor/local/InProcessServer.h"
#include "packages/zantor/session/ObscuredAuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"
#include "tests/Await.h"

// Base of the fixtures that test the client. Members are destroyed in reverse order, so the play
// outlives the server and the session.
struct Client : testing::Test {
    using InProcessServer = ZantorSDK::InProcessServer;
    using StatusCode = ZantorSDK::StatusCode;
    using ZantorClient = ZantorSDK::ZantorClient;

    Play play;
    std::shared_ptr<InProcessServer> server = InProcessServer::Complete({});
    ZantorSDK::ObscuredAuthenticationRepository session;

    Client() { Connect(); }
    void Connect(int deadlineSeconds = 10) {
        // The connector has to be set first, because Initialize calls it. It ignores the address,
        // and a second Connect reaches the same server with its data intact.
        ZantorClient::SetConnector([this](const std::string&) { return InProcessServer::Connect(server); });
        ZantorClient::Initialize("https://127.0.0.1:1", session, deadlineSeconds);
    }
    void SignIn() {
        // Signing up only stores a login; the player id and access token come with the sign-in.
        ASSERT_TRUE(Await(play, ZantorClient::SignUpGuestAsync("us", "1")));
        ASSERT_EQ(Await(play, ZantorClient::SignInAsync()).StatusCode, StatusCode::OK);
    }
    // Sets the outcome of a call and of all retries of the client.
    void QueueForAllAttempts(const std::string& method, const InProcessServer::Outcome& outcome) {
        // Must equal the client's first attempt plus its four retries. With fewer, the last
        // attempt would succeed.
        constexpr int ATTEMPTS = 5;
        for (int i = 0; i < ATTEMPTS; ++i) server->QueueOutcome(method, outcome);
    }
    template <class Request>
    Request LastRequest() const {
        // The caller names the message type, which must be that of the latest attempt of any
        // method.
        Request request;
        request.ParseFromString(server->Attempts().back().request);
        return request;
    }
    std::vector<std::string> Lines(Engine::RecordedCall::Kind kind) const {
        return play.device.RecordedCalls(kind);
    }
};
