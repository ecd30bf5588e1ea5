/*
 * Checks that the data records of the service behave as values: equality, hash and printed text
 * follow from their members. Records are built directly and compared without any server. The last
 * test covers a record that wraps a protobuf message and must not print its access token.
 */
#include "extras/zantor/Records.h"

#include <gtest/gtest.h>

#include "packages/zantor/records/GetExtraResponse.h"
#include "packages/zantor/records/InventoryItem.h"
#include "packages/zantor/records/LoadStorageResponse.h"
#include "packages/zantor/records/MailDto.h"

namespace {
using Engine::DateTime;
using namespace ZantorSDK::DTOs;

TEST(Records, CompareByValueAndPrintTheirMembers) {
    EXPECT_EQ(ToText(InventoryItem{"1100", 5}), "InventoryItem { Name = 1100, Amount = 5 }");
    EXPECT_EQ(ToText(GetExtraResponse{true, "x"}), "GetExtraResponse { Result = True, Extra = x }");
    const DateTime utc = DateTime::Of(2024, 1, 1, 0, 0, 0, 0, Engine::DateTimeKind::Utc);
    // Midnight UTC and 9:00 at an offset of nine hours are the same instant, so records holding
    // them are equal.
    const DateTime seoul = utc.ToLocal(Engine::TimeSpan::FromHours(9));
    EXPECT_EQ((LoadStorageResponse{true, "x", utc}), (LoadStorageResponse{true, "x", seoul}));
    const boost::hash<LoadStorageResponse> hash;
    // Equal records need equal hashes, or lookups in hashed containers would miss them.
    EXPECT_EQ(hash({true, "x", utc}), hash({true, "x", seoul}));
    EXPECT_NE(hash({true, "x", utc}), hash({true, "y", utc}));
    EXPECT_EQ(ToText(LoadStorageResponse{true, "x", utc}),
              "LoadStorageResponse { Result = True, Data = x, LastModified = 2024-01-01T00:00:00Z }");
    EXPECT_FALSE((LoadStorageResponse{true, "x", utc}) == (LoadStorageResponse{true, "y", utc}));
    // Both lists are empty, yet the records below differ: a list member is compared by the object
    // it points to, not by content.
    const auto list = std::make_shared<const std::vector<MailRewardDto>>();
    const auto other = std::make_shared<const std::vector<MailRewardDto>>();
    EXPECT_EQ((TakeMailRewardResponse{true, list}), (TakeMailRewardResponse{true, list}));
    EXPECT_FALSE((TakeMailRewardResponse{true, list}) == (TakeMailRewardResponse{true, other}));
}

TEST(Records, PrintSignInWithoutTokens) {
    Zantor::Protos::V1::Account::SignInReply reply;
    reply.set_playerid("7");
    // Set only to show that it is left out of the text, which lists the player id alone.
    reply.set_accesstoken("secret");
    const SignInResponse response{ZantorSDK::StatusCode::OK, reply};
    EXPECT_EQ(ToText(response), R"(SignInResponse { StatusCode = OK, Reply = {"playerId":"7"} })");
    EXPECT_EQ(response, response);
    EXPECT_FALSE(response == SignInResponse());
}
}  // namespace
