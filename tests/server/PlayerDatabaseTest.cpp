// Damage to the player database, its repair, and what a copy of it reveals.
#include <atomic>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "server/backend/Repair.h"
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
    // Stops the backend first.
    std::string Content() {
        backend.reset();
        return *Engine::ReadFile(database);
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

TEST_F(PlayerDatabase, KeepsReadablePlayersIfOnePageIsDamaged) {
    const SignedInPlayer first = PlayerOnFloor("12"), second = PlayerOnFloor(std::string(900, '5'));
    for (int i = 0; i < 100; ++i)
        Send("player.PlayerSvc/Update", Of<Player::UpdateRequest>(first), first.token, Engine::NewSecureId());
    constexpr std::size_t PAGE = 4096;
    const std::string sound = Content();
    int losses = 0, pages = 0;
    for (std::size_t begin = 0; begin < sound.size(); begin += PAGE, ++pages) {
        SCOPED_TRACE(pages);
        std::string damaged = sound;
        damaged.replace(begin, PAGE, std::string(PAGE, 'x'));
        ASSERT_TRUE(Engine::ReplaceFile(database, damaged));
        EXPECT_TRUE(Server::RepairIfDamaged(database));
        Start();
        losses += !HasProgress(first, "12") + !HasProgress(second, std::string(900, '5'));
        backend.reset();
        EXPECT_FALSE(Server::RepairIfDamaged(database));
    }
    EXPECT_GT(pages, 20);
    EXPECT_LE(losses, 3 * 2)
        << "only damage to the first page of the schema, the slots or the items may lose players";
    const auto isBackup = [](const fs::directory_entry& file) {
        return file.path().string().find(".db.damaged") != std::string::npos &&
               file.path().filename().string().find('-') == std::string::npos;
    };
    EXPECT_EQ(std::count_if(fs::directory_iterator(fs::path(database).parent_path()), {}, isBackup), pages)
        << "one backup file for each repair";
}

// A single flipped bit makes a value invalid for the protocol, although the database is not damaged.
TEST_F(PlayerDatabase, IsUsableWithInvalidTextsAndTimes) {
    const SignedInPlayer player = PlayerOnFloor("12");
    backend.reset();
    {
        Server::Database file(database);
        file.Run("UPDATE players SET nickname = ?1, avatar = ?1, country = ?1, extra = ?1, created = ?2",
                 std::string("gu\xE5st"), std::int64_t{1} << 62);
        file.Run("UPDATE slots SET data = ?, modified = ?", std::string("1\xB2"), -(std::int64_t{1} << 62));
        file.Run("UPDATE items SET name = ?", std::string("1\xB1"));
    }
    Start();
    const SignedInPlayer again = SignedIn(Guest, player.key);
    EXPECT_EQ(again.id, player.id);
    EXPECT_EQ(Load(again, "StageData").data(), "1\uFFFD");
    EXPECT_EQ(Balance(again, "1\uFFFD"), 7);
}

TEST_F(PlayerDatabase, KeepsPlayerIfOneBitOfLoginIsWrong) {
    const SignedInPlayer player = PlayerOnFloor("12");
    const std::string key = Engine::Sha256(player.key), sound = Content();
    for (const std::size_t place : {std::size_t{0}, key.size()}) {  // in the key, or in the player's id
        std::string damaged = sound;
        damaged.at(sound.find(key + player.id) + place) ^= 1;
        ASSERT_TRUE(Engine::ReplaceFile(database, damaged));
        EXPECT_TRUE(Server::RepairIfDamaged(database));
        Start();
        EXPECT_TRUE(HasProgress(player, "12"));
        backend.reset();
    }
}

// The program was killed between the last two steps of the repair.
TEST_F(PlayerDatabase, RepairIsCompletedAfterProgramWasKilled) {
    const SignedInPlayer player = PlayerOnFloor("12");
    backend.reset();
    fs::rename(database, database + ".repaired");
    Engine::ReplaceFile(database + "-wal", "of the damaged one").ValueOr({});
    EXPECT_TRUE(Server::RepairIfDamaged(database));
    Start();
    EXPECT_TRUE(HasProgress(player, "12"));
}

TEST_F(PlayerDatabase, CopyGivesNoAccessToAccounts) {
    const Response signUp = Send("account.AccountSvc/SignUp", SignUpWith(), "", "id1");
    Account::SignUpReply account;
    ASSERT_TRUE(account.ParseFromString(signUp.reply));
    const SignedInPlayer player = SignedIn(Guest, account.providerkey());
    const std::string content = Content();
    for (const std::string& secret : {player.key, player.token, player.refreshToken})
        EXPECT_EQ(content.find(secret), std::string::npos);
    Start();
    EXPECT_EQ(Send("account.AccountSvc/SignUp", SignUpWith(), "", "id1").reply, signUp.reply);
}

// The older version stored secrets in plain text.
TEST_F(PlayerDatabase, IsConvertedFromOlderVersion) {
    const SignedInPlayer player = PlayerOnFloor("12");
    const auto increase = IncreaseOf(player, "1100", 1);
    const auto answer = [&](const std::string& reply) {
        backend.reset();
        Server::Database old(database);
        old.Run(
            "CREATE TABLE answers (id BLOB PRIMARY KEY, call BLOB NOT NULL, reply BLOB NOT NULL,"
            " time INTEGER NOT NULL) WITHOUT ROWID");
        old.Run("INSERT INTO answers VALUES (?, ?, ?, 5)", std::string("id1"),
                Engine::Sha256("/zantor.v1.inventory.InventorySvc/Increase " + increase.SerializeAsString()),
                reply);
        return old;
    };
    {
        Server::Database old = answer("the first answer");
        old.Run("DROP TABLE remembered");
        old.Run("UPDATE logins SET key = ?", player.key);
        old.Run("UPDATE sessions SET access = ?, refresh = ?", player.token, player.refreshToken);
    }
    Start();
    answer("to the same call");  // the older version has run once more
    Start();
    EXPECT_EQ(Send("inventory.InventorySvc/Increase", increase, player.token, "id1").reply,
              "the first answer");
    EXPECT_TRUE(HasProgress(player, "12"));
    const std::string content = Content();
    for (const std::string& secret : {player.key, player.token, player.refreshToken})
        EXPECT_EQ(content.find(secret), std::string::npos);
}

// Another server on the same folder has found the damage and moved the file.
TEST_F(PlayerDatabase, RefusesChangesIfFileWasReplaced) {
    const SignedInPlayer player = PlayerOnFloor("12");
    fs::rename(database, database + ".damaged");
    EXPECT_EQ(Send("storage.StorageSvc/Save", SaveOf(player, "StageData", "13"), player.token, "id1").status,
              Server::UNAVAILABLE);
}

// Other programs that have the file open continue to write during the repair.
TEST_F(PlayerDatabase, KeepsChangesCommittedDuringRepair) {
    backend.reset();
    {
        Server::Database file(database);
        file.Run("CREATE TABLE rubbish (text)");
        file.Run("INSERT INTO rubbish VALUES (?)", std::string(100'000, 'x'));
    }
    std::string damaged = *Engine::ReadFile(database);
    damaged.replace(damaged.rfind("xxxx") - 5000, 5000, std::string(5000, '\xFF'));
    ASSERT_TRUE(Engine::ReplaceFile(database, damaged));
    for (int i = 1; i <= 10'000; ++i)  // makes the search for a free backup name slow
        std::ofstream(database + ".damaged" + (i == 1 ? "" : std::to_string(i)));

    std::atomic<std::int64_t> saved = 0;
    std::thread writer([&] {
        Server::Database file(database);
        try {
            for (;; std::this_thread::sleep_for(std::chrono::milliseconds(1))) {
                Server::Database::Transaction transaction(file);
                file.Run("INSERT INTO orders VALUES (?1, ?1, ?1, ?1, 5)", std::to_string(saved + 1));
                transaction.Commit();
                ++saved;
            }
        } catch (const Server::DamagedDatabase&) {
        }
    });
    while (saved < 10) std::this_thread::yield();
    EXPECT_TRUE(Server::RepairIfDamaged(database));
    writer.join();
    EXPECT_EQ(Server::Database(database).First("SELECT count(*) FROM orders")->Number(0), saved);
}

TEST_F(PlayerDatabase, KeepsNoDataOfDeletedPlayer) {
    const SignedInPlayer player = NewGuest();
    auto update = Of<Player::UpdateRequest>(player);
    update.set_nickname("Tin Whistle");
    update.set_extra("his progress");
    ASSERT_EQ(Send("player.PlayerSvc/Update", update, player.token, "id1").status, Server::OK);
    Send("storage.StorageSvc/Save", SaveOf(player, "StageData", "his progress"), player.token, "id2");
    EXPECT_EQ(
        Send("account.AccountSvc/Delete", Of<Account::DeleteRequest>(player), player.token, "id3").status,
        Server::OK);
    const std::string content = Content();
    for (const char* trace : {"Tin Whistle", "his progress"})
        EXPECT_EQ(content.find(trace), std::string::npos);
    Server::Database file(database);
    EXPECT_EQ(file.First("SELECT count(*) FROM remembered")->Number(0), 1)
        << "only the reply to the deletion";
}
