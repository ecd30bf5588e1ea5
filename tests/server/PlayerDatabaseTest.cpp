// How the player database survives damage.
#include <filesystem>
#include <fstream>

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "tests/server/BackendClient.h"

namespace {
namespace fs = std::filesystem;

struct PlayerDatabase : BackendTest {
    PlayerDatabase() : BackendTest(NewFolder() / "players.db") {}
    ~PlayerDatabase() override {
        backend.reset();
        fs::remove_all(fs::path(database).parent_path());
    }
    static fs::path NewFolder() {
        const fs::path folder = fs::temp_directory_path() / ("brisel-players-" + Engine::NewSecureId());
        fs::create_directories(folder);
        return folder;
    }

    SignedInPlayer PlayerOnFloor(const std::string& floor) {
        const SignedInPlayer player = NewGuest();
        for (const char* slot : {"StageData", "HeroData", "PlayerData"})
            Send("storage.StorageSvc/Save", SaveOf(player, slot, floor), player.token, Engine::NewSecureId());
        Send("inventory.InventorySvc/Increase", IncreaseOf(player, "1100", 7), player.token,
             Engine::NewSecureId());
        return player;
    }
    // Returns false if the player is missing; otherwise the progress must be complete.
    bool HasProgress(const SignedInPlayer& player, const std::string& floor) {
        const SignedInPlayer again = SignedIn(Guest, player.key);
        if (again.id.empty()) return false;
        EXPECT_EQ(again.id, player.id);
        for (const char* slot : {"StageData", "HeroData", "PlayerData"})
            EXPECT_EQ(Load(again, slot).data(), floor);
        EXPECT_EQ(Balance(again, "1100"), 7);
        return true;
    }
};
}  // namespace

TEST_F(PlayerDatabase, LosesNothingIfMissingOrDamagedAfterNormalEnd) {
    const std::string floor(50'000, '5');
    const SignedInPlayer player = PlayerOnFloor(floor);
    const std::string journal = *Engine::ReadFile(database + "-wal");
    backend.reset();
    const std::string sound = *Engine::ReadFile(database);
    std::string damaged = sound;
    damaged.replace(damaged.size() / 2, 10'000, 10'000, 'x');
    const auto write = [this](const char* part, const std::string& content) {
        std::ofstream(database + part, std::ios::binary) << content;
    };
    const std::function<void()> faults[] = {[] {}, [&] { write("-wal", journal); }, [&] { write("", ""); },
                                            [&] { write("", "not a database"); },
                                            [&] { write("", damaged); }};
    for (const auto& fault : faults) {
        fs::remove(database);
        fault();
        Start();
        EXPECT_TRUE(HasProgress(player, floor)) << "fault " << &fault - faults;
        backend.reset();
    }
}

// Otherwise the journal alone can fill a small disk, and the game does not start any more.
TEST_F(PlayerDatabase, KeepsItsJournalSmallWhileSaving) {
    for (int i = 0; i < 20; ++i) PlayerOnFloor(std::string(50'000, '5'));
    EXPECT_LT(fs::file_size(database + "-wal"), 1'000'000);
}

TEST_F(PlayerDatabase, StartsEmptyIfCopyIsDamagedAsWell) {
    const SignedInPlayer player = PlayerOnFloor("12");
    backend.reset();
    for (const char* part : {"", ".copy"}) std::ofstream(database + part) << "not a database";
    Start();
    EXPECT_FALSE(HasProgress(player, "12"));
    EXPECT_TRUE(HasProgress(PlayerOnFloor("1"), "1"));
    EXPECT_EQ(*Engine::ReadFile(database + ".aside"), "not a database");
}

TEST_F(PlayerDatabase, KeepsNoDataOfDeletedPlayer) {
    const SignedInPlayer player = NewGuest();
    auto update = Of<Player::UpdateRequest>(player);
    update.set_nickname("Tin Whistle");
    ASSERT_EQ(Send("player.PlayerSvc/Update", update, player.token, "id1").status, Server::OK);
    Send("storage.StorageSvc/Save", SaveOf(player, "StageData", "the progress"), player.token, "id2");
    EXPECT_EQ(
        Send("account.AccountSvc/Delete", Of<Account::DeleteRequest>(player), player.token, "id3").status,
        Server::OK);
    backend.reset();
    const std::string copy = *Engine::ReadFile(database + ".copy");
    for (const char* trace : {"Tin Whistle", "the progress"}) EXPECT_EQ(copy.find(trace), copy.npos);
}
