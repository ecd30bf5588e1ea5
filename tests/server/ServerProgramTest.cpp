/*
 * Runs the real server program for each test, talks to it through the game's client and through
 * plain HTTP, and checks what is left when the process ends. The fixture owns the process, its
 * data folder, a simulated game and the session that the client uses. Tests that need a player
 * call SignIn, which connects first; tests that only need web pages skip it. Resetting the server
 * pointer is how a test ends the process. The folder outlives it, so the next process from Start
 * finds the old data.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <httplib.h>

#include <chrono>
#include <csignal>
#include <nlohmann/json.hpp>

#include "engine/base/Crypto.h"
#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "engine/device/WebClient.h"
#include "packages/zantor/local/LocalServer.h"
#include "packages/zantor/session/ObscuredAuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"
#include "Protos/account.pb.h"
#include "Protos/inventory.pb.h"
#include "tests/Await.h"

namespace {
using ZantorSDK::LocalServer;
using ZantorSDK::ZantorClient;
using namespace std::chrono;

constexpr double TIMEOUT = 1e6;  // frames take no time here, so the game's clock runs faster than the network

// The real server in a process of its own, and a game that is connected to it.
struct ServerProgram : testing::Test {
    // Has to stand before server: members are initialised in the order of declaration, and Start
    // reads folder.
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("brisel-server-" + Engine::NewSecureId());
    std::unique_ptr<LocalServer> server = Start();
    Play play;
    ZantorSDK::ObscuredAuthenticationRepository session;

    ~ServerProgram() override {
        // The process has to be gone before its folder is removed, because it still writes there
        // while it exits. If the test has already reset the pointer, this does nothing.
        server.reset();
        std::filesystem::remove_all(folder);
    }
    std::unique_ptr<LocalServer> Start() const {
        auto started = LocalServer::Start({BRISEL_SERVER, folder, {}, "1.2.3"});
        // An ASSERT is not possible in a function that returns a value or in an initialiser.
        // GoogleTest reports the exception as a failure of the test.
        if (!started) throw std::runtime_error(started.Why());
        return std::move(*started);
    }
    // Takes certificate and address from the current server, so it has to be called again after
    // each Start.
    void Connect() {
        ZantorClient::SetCertificate(server->Certificate());
        ZantorClient::Initialize(server->BackendAddress(), session, 10);
    }
    // A failed ASSERT leaves only this method, and the test goes on after the call.
    void SignIn() {
        Connect();
        ASSERT_TRUE(Await(play, ZantorClient::SignUpGuestAsync("", "1"), TIMEOUT));
        ASSERT_EQ(Await(play, ZantorClient::SignInAsync(), TIMEOUT).StatusCode, ZantorSDK::StatusCode::OK);
    }
};

TEST_F(ServerProgram, KeepsProgressAfterRestartEvenIfDatabaseIsDeleted) {
    SignIn();
    EXPECT_TRUE(Await(play, ZantorClient::SaveStorageAsync("{\"stage\":3}", "StageData"), TIMEOUT));
    EXPECT_TRUE(Await(play, ZantorClient::IncreaseItemAsync("1100", 5), TIMEOUT));
    // The first round restarts with the database in place, the second without it, and both must
    // find stage 3 and the five items. There is no new sign-up after a restart: Connect passes on
    // the same session.
    for (const bool isDeleted : {false, true}) {  // while the server runs
        if (isDeleted) std::filesystem::remove(folder / "players.db");
        server.reset();
        server = Start();
        Connect();
        EXPECT_EQ(Await(play, ZantorClient::LoadStorageAsync("StageData"), TIMEOUT).Data, "{\"stage\":3}");
        const auto items = Await(play, ZantorClient::RetrieveAllItemsAsync(), TIMEOUT);
        ASSERT_TRUE(items);
        EXPECT_EQ(items->items(0).totalamount(), 5);
    }
}

TEST_F(ServerProgram, KeepsVeryLargeSave) {
    SignIn();
    // The default limit for a received message is 4 MB, or 4,194,304 bytes. The save exceeds it in
    // both directions, once when it is stored and once when it is loaded.
    const std::string save(5'000'000, 'x');  // more than gRPC accepts by default
    ASSERT_TRUE(Await(play, ZantorClient::SaveStorageAsync(save, "HeroEquipmentData"), TIMEOUT));
    EXPECT_EQ(Await(play, ZantorClient::LoadStorageAsync("HeroEquipmentData"), TIMEOUT).Data, save);
    server.reset();
    EXPECT_TRUE(std::filesystem::exists(folder / "players.db.copy"));  // the server was not killed
}

TEST_F(ServerProgram, ExitsInTimeWhileBrowserIsConnected) {
    httplib::Client browser(server->WebAddress());
    // Leaves the connection open after the reply, so the server still has a client when it is told
    // to stop. The copy of the database shows that it came to an orderly end all the same.
    browser.set_keep_alive(true);
    ASSERT_TRUE(browser.Get("/legal/terms"));
    server.reset();
    EXPECT_TRUE(std::filesystem::exists(folder / "players.db.copy"));
}

TEST_F(ServerProgram, IsTrustedOnlyWithItsCertificate) {
    // Cuts off "https" and keeps the rest from "://" on, so the address differs only in its
    // scheme. Initialize must throw before a call is made.
    EXPECT_THROW(ZantorClient::Initialize("http" + server->BackendAddress().substr(5), session, 10),
                 Engine::ArgumentError);
    // Unlike Connect, this does not call SetCertificate first. The address is right, but the
    // sign-up must fail.
    ZantorClient::Initialize(server->BackendAddress(), session, 10);
    EXPECT_FALSE(Await(play, ZantorClient::SignUpGuestAsync("", "1"), TIMEOUT));
}

// No proxy can reach the loopback address of this machine.
TEST_F(ServerProgram, IsCalledWithoutProxy) {
    constexpr const char* PROXIES[] = {"http_proxy", "https_proxy", "grpc_proxy"};
    // Nothing normally listens on port 1, so a call that went through the proxy would fail. The
    // variables belong to the whole process and would reach later tests, hence the loop at the end
    // that removes them.
    for (const char* name : PROXIES) setenv(name, "http://127.0.0.1:1", 1);
    SignIn();
    Engine::ReplyQueue replies;
    int status = -1;
    Engine::WebClient web(replies);
    web.Send({.address = server->WebAddress() + "/legal/privacy"},
             [&status](const Engine::WebReply& reply) { status = reply.status; });
    // Waits for at most 1000 times 5 ms, about five seconds; -1 means that no reply has come yet.
    // The calls taken from the queue run here, on the test's thread, so status needs no lock.
    for (int i = 0; i < 1000 && status == -1; ++i) {
        std::this_thread::sleep_for(5ms);
        for (const auto& call : replies.Take(i)) call();
    }
    EXPECT_EQ(status, 200);
    for (const char* name : PROXIES) unsetenv(name);
}

TEST_F(ServerProgram, RepliesToWebRequests) {
    httplib::Client web(server->WebAddress());
    const std::string address = server->BackendAddress();
    const auto post = [&](const char* path) {
        // The body is percent-encoded although it is sent as JSON, and the server has to answer it
        // nevertheless.
        return nlohmann::json::parse(web.Post(path, "%7b%22count%22%3a2%7d", "application/json")->body);
    };
    EXPECT_EQ(post("/api/v2/app/versioncheck"), nlohmann::json::parse(R"({"data":["1.2.3"],"error":""})"));
    // The "data" field is a string that contains JSON itself, so it is parsed a second time. The
    // path starts with two slashes, which the server must accept.
    const auto config = nlohmann::json::parse(post("//api/app/remote_config")["data"].get<std::string>());
    EXPECT_EQ(config["default_live_server_ip"], address);
    EXPECT_EQ(config["game_servers_aos"][0], (nlohmann::json{{"version", "1.2.3"}, {"ip", address}}));
    EXPECT_EQ(config["maintenance_aos_live"]["active"], false);
    EXPECT_EQ(post("/api/campaign/current")["data"]["videoApps"], nlohmann::json::array());
    const auto time =
        nlohmann::json::parse(web.Get("/api/info/servertime")->body)["data"]["ts"].get<std::string>();
    const double now = duration<double, std::milli>(system_clock::now().time_since_epoch()).count();
    // Both values are milliseconds since 1970, so five seconds of difference are allowed.
    EXPECT_NEAR(std::stod(time), now, 5000);
    const auto match = web.Put("/api/skillz/match/begin", R"({"matchID":1})", "application/json");
    EXPECT_EQ(match->body, R"({"data":"","error":""})");
    EXPECT_EQ(web.Get("/CP/Gateway?st=1&bundleID=com.velmor.brisel")->status, 200);
}

// The next game in this process starts while calls of the previous one are in flight, and must receive only
// its own replies.
TEST_F(ServerProgram, RepliesOnlyToTheGameThatCalled) {
    SignIn();
    const std::string player = session.PlayerId(), token = session.AccessToken();
    const Engine::DateTime expires = session.AccessTokenExpires();
    for (int i = 0; i < 20; ++i) {
        Play next;  // has a data folder of its own
        // The new game starts without a player, so it gets the one from the first sign-in.
        session.SetPlayerId(player);
        session.SetAccessToken(token);
        session.SetAccessTokenExpires(expires);
        ZantorClient::SetCertificate(server->Certificate());
        ZantorClient::Initialize(server->BackendAddress(), session, 10);
        const std::string own = std::to_string(i);
        EXPECT_TRUE(Await(next, ZantorClient::SaveStorageAsync(own, "Own"), TIMEOUT));
        for (int calls = 0; calls < 5; ++calls)
            ZantorClient::SaveStorageAsync(std::string(10'000, 'x'), "StageData").Forget();
        // Zero to three frames pass, so the five saves that nobody waits for are at a different
        // point each time the game ends. Odd rounds also read their own value back: round 3 must
        // get "3", not a reply meant for round 2.
        next.Frames(i % 4);
        if (i % 2) EXPECT_EQ(Await(next, ZantorClient::LoadStorageAsync("Own"), TIMEOUT).Data, own);
    }
}

TEST_F(ServerProgram, ExitsWithTheGame) {
    const pid_t process = server->ProcessId();
    kill(process, SIGINT);  // Ctrl+C in the game's terminal; the game still saves
    SignIn();
    server.reset();
    // Signal 0 is not delivered; it only asks whether the process exists. A process that has
    // exited but was not waited for still counts as existing, so the reset has to do both.
    EXPECT_NE(kill(process, 0), 0);
    EXPECT_FALSE(LocalServer::Start({"/no/such/program", folder, {}, ""}));

    // The capture works on the file descriptor, so it includes what a child process writes. No
    // folder can be made below /dev/null, and the message must name the path.
    testing::internal::CaptureStderr();
    EXPECT_FALSE(LocalServer::Start({BRISEL_SERVER, "/dev/null/folder", {}, ""}));
    EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::HasSubstr("/dev/null/folder"));
}
}  // namespace
