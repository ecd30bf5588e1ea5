/*
 * Checks how the client side of the remote calls treats failures. The first test sends calls
 * through the authentication filter to a test server with prepared outcomes, then looks at the
 * exceptions, the conflict handler and the refresh requests. The second passes exceptions straight
 * to the conversion helper and compares status, detail, trailers and log.
 */
#include <google/protobuf/empty.pb.h>
#include "extras/zantor/AuthenticationFilter.h"
#include "extras/zantor/ExceptionHelpers.h"
#include "tests/packages/zantor/Client.h"

using Engine::RecordedCall;
using ZantorSDK::StatusCodeExtension;

namespace {
const std::string SAVE = "zantor.v1.storage.StorageSvc/Save";

using AuthenticationFilter = Client;
using ExceptionHelpers = Client;

// The suite name is an alias of the Client fixture, so the filter under test has to be written
// with its namespace.
TEST_F(AuthenticationFilter, RefreshesTokenAndReportsConflicts) {
    SignIn();
    int conflicts = 0;
    ZantorSDK::AuthenticationFilter::OnSessionConflict() = [&] { ++conflicts; };
    // Builds a new filter for each call, while the session is shared by both calls.
    const auto call = [&] {
        const auto invoker = ZantorClient::Instance().GetInvokerWithAuth(1).Intercept(
            std::make_shared<ZantorSDK::AuthenticationFilter>(session, 7));
        return invoker.AsyncUnaryCall<google::protobuf::Empty>(
            google::protobuf::Empty(), {"zantor.v1.storage.StorageSvc", "Save", {}, {}, {}});
    };
    server->QueueOutcome(SAVE, {.status = StatusCodeExtension::SessionConflict});
    EXPECT_THROW(Await(play, call()), ZantorSDK::RpcError);
    EXPECT_EQ(conflicts, 1);
    // The refusal is repeated for all attempts, so even a renewed token does not help. The call
    // must then fail after a single refresh instead of renewing for ever.
    QueueForAllAttempts(SAVE, {.status = StatusCode::Unauthenticated});
    EXPECT_THROW(Await(play, call()), ZantorSDK::RpcError);
    EXPECT_EQ(server->AttemptsOf("zantor.v1.account.AccountSvc/RefreshToken").size(), 1u);
}

TEST_F(ExceptionHelpers, ConvertServerExceptionsToErrorsWithCorrelationId) {
    using ZantorSDK::ExceptionHelpers;
    ZantorSDK::RpcError duplicate(StatusCodeExtension::NicknameDuplicate, "taken");
    ZantorSDK::TimeoutError timeout;
    std::runtime_error other("broken");
    const std::string id = "6f9619ff-8b86-d011-b42d-00cf4fc964ff";
    // Holds the exceptions as std::exception references, so Handle has to find out the actual type
    // itself. The timeout gets a fixed text, while the other two keep their own message.
    const struct {
        std::exception& error;
        StatusCode status;
        std::string detail;
    } cases[] = {
        {duplicate, StatusCodeExtension::NicknameDuplicate, duplicate.what()},
        {timeout, StatusCode::Internal, "An external resource did not answer within the time limit"},
        {other, StatusCode::Internal, "broken"},
    };
    for (const auto& expected : cases) {
        const auto error = ExceptionHelpers::Handle(expected.error, nullptr, id);
        EXPECT_EQ(error.status, expected.status);
        EXPECT_EQ(error.detail, expected.detail);
        EXPECT_EQ(error.trailers, (ZantorSDK::Metadata{{"correlationid", id}}));
    }
    // The id is also found on the exception that was passed in, not just on the returned error.
    EXPECT_EQ(duplicate.trailers.size(), 1u);
    // One line for each of the three cases.
    EXPECT_EQ(Lines(RecordedCall::ERROR).size(), 3u);
}
}  // namespace
