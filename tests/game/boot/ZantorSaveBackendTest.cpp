/*
 * Checks how the save backend turns replies of the server into DONE, REFUSED or NO_REPLY, and that
 * repeating or cancelling a change leaves the right data on the server. The fixture is signed in
 * from the start; tests queue outcomes for single methods and then read back totals or slots.
 */
#include "game/boot/ZantorSaveBackend.h"
#include "tests/packages/zantor/Client.h"

using Brisel::InventoryItem;
using Brisel::SaveBackend;
using Brisel::ZantorSaveBackend;

namespace {
const std::string INCREASE = "zantor.v1.inventory.InventorySvc/Increase";
const std::string DECREASE = "zantor.v1.inventory.InventorySvc/Decrease";
const std::string SAVE = "zantor.v1.storage.StorageSvc/Save";
const std::string LOAD = "zantor.v1.storage.StorageSvc/Load";

struct ZantorSaveBackendTest : Client {
    ZantorSaveBackend backend;
    ZantorSaveBackendTest() { SignIn(); }
    // The id names the change, so calling this again with the same id repeats a change and does
    // not make another one.
    SaveBackend::Inventory Change(const std::string& id, std::int64_t coins) {
        return Await(play, backend.ChangeItems(id, {{"1100", coins}}));
    }
};
}  // namespace

TEST_F(ZantorSaveBackendTest, CountsChangeOnceIfReplyIsLost) {
    // The server carries out the change, but no attempt gets its reply. The repetition under the
    // same id must still give 5 and not 10; likewise the loss of 2 leaves 3 both times and not 1.
    QueueForAllAttempts(INCREASE, {.replyIsLost = true});
    EXPECT_EQ(Change("gain", 5).outcome, SaveBackend::NO_REPLY);
    const SaveBackend::Inventory again = Change("gain", 5);
    EXPECT_EQ(again.outcome, SaveBackend::DONE);
    EXPECT_EQ(again.totals, (Brisel::InventoryItems{{"1100", 5}}));
    EXPECT_EQ(Change("loss", -2).totals[0].Amount, 3);
    EXPECT_EQ(Change("loss", -2).totals[0].Amount, 3);
    EXPECT_EQ(Await(play, backend.RetrieveItems()).totals, (Brisel::InventoryItems{{"1100", 3}}));
}

TEST_F(ZantorSaveBackendTest, DistinguishesRefusalFromMissingReply) {
    // REFUSED means that the change itself is wrong and repeating it is useless. After NO_REPLY
    // the change may be sent again.
    const struct {
        StatusCode status;
        SaveBackend::Outcome outcome;
    } cases[] = {
        {StatusCode::OK, SaveBackend::DONE},
        {StatusCode::InvalidArgument, SaveBackend::REFUSED},
        {StatusCode::PermissionDenied, SaveBackend::NO_REPLY},  // the session is wrong, not the change
        {ZantorSDK::StatusCodeExtension::SessionConflict, SaveBackend::NO_REPLY},
        {StatusCode::Internal, SaveBackend::NO_REPLY},
        {StatusCode::DeadlineExceeded, SaveBackend::NO_REPLY}};
    for (const auto& expected : cases) {
        // A negative amount goes to Decrease. Each call below uses up the one outcome queued for
        // its method, so nothing is left over for the next case.
        for (const std::string& method : {DECREASE, SAVE})
            server->QueueOutcome(method, {.status = expected.status});
        EXPECT_EQ(Change("", -1).outcome, expected.outcome) << static_cast<int>(expected.status);
        EXPECT_EQ(Await(play, backend.SaveStorage("StageData", "x")), expected.outcome)
            << static_cast<int>(expected.status);
    }
}

// An empty slot may be filled with defaults, but doing so after a failed load could overwrite
// saved data. That is why isLoaded is separate from data.
TEST_F(ZantorSaveBackendTest, DistinguishesEmptySlotFromFailedLoad) {
    const auto load = [this] { return Await(play, backend.LoadStorage("StageData")); };
    EXPECT_TRUE(load().isLoaded);
    EXPECT_FALSE(load().data);
    Await(play, backend.SaveStorage("StageData", "{}"));
    EXPECT_EQ(load().data, "{}");
    server->QueueOutcome(LOAD, {.status = StatusCode::Internal});
    EXPECT_FALSE(load().isLoaded);
}

TEST_F(ZantorSaveBackendTest, StopsRetryingCancelledChanges) {
    server->defaultOutcome = [] { return InProcessServer::Outcome{.status = StatusCode::Unavailable}; };
    backend.SaveStorage("StageData", "{}").Forget();
    // Lets the first attempt fail, so that the cancellation meets a save that is waiting to be
    // retried.
    play.Frames(5);
    backend.CancelChanges();
    server->defaultOutcome = nullptr;
    // The server answers normally again, and a retry would have ample time to fill the slot.
    play.Run(30);
    EXPECT_FALSE(Await(play, backend.LoadStorage("StageData")).data);
}
