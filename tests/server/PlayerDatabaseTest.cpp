// Damage to the player database, and what a copy of it reveals.
#include <filesystem>
#include <fstream>

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "server/backend/DatabaseFile.h"
#include "server/backend/TripleStorage.h"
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

// Flips every bit of the file, and of the journal that a killed backend leaves behind. Many bits are flipped
// before each restart, to need few of them. Their distance is prime, so it is never that of two copies of a
// bit.
TEST_F(PlayerDatabase, KeepsEveryPlayerIfAnyBitIsFlipped) {
    constexpr std::size_t RESTARTS = 61;
    const SignedInPlayer first = PlayerOnFloor("12"), second = PlayerOnFloor("5");
    const std::string journal = database + "-wal";
    const std::pair<std::string, std::string> afterKill{*Engine::ReadFile(database),
                                                        *Engine::ReadFile(journal)};
    const std::pair<std::string, std::string> afterEnd{Content(), ""};
    const auto writeDamaged = [](const std::string& file, std::string content, std::size_t firstBit) {
        for (std::size_t bit = firstBit; bit < 8 * content.size(); bit += RESTARTS)
            content[bit / 8] ^= static_cast<char>(1 << bit % 8);
        std::ofstream(file, std::ios::binary) << content;
    };
    for (const auto& [content, journalContent] : {afterEnd, afterKill}) {
        for (std::size_t firstBit = 0; firstBit < RESTARTS; ++firstBit) {
            writeDamaged(database, content, firstBit);
            writeDamaged(journal, journalContent, firstBit);
            Server::ConvertIfStoredOnce(database);
            EXPECT_FALSE(Server::MoveToBackupIfDamaged(database));
            Start();
            ASSERT_TRUE(HasProgress(first, "12") && HasProgress(second, "5")) << "from bit " << firstBit;
            backend.reset();
        }
    }
}

TEST_F(PlayerDatabase, KeepsEveryPlayerIfOneBlockIsDamaged) {
    const SignedInPlayer first = PlayerOnFloor("12"), second = PlayerOnFloor(std::string(200'000, '5'));
    const std::string sound = Content();
    for (std::size_t begin = 0; begin < sound.size(); begin += Server::STORED_BLOCK / 2) {
        SCOPED_TRACE(begin);
        std::string damaged = sound;
        const std::size_t end = std::min(begin + Server::STORED_BLOCK, sound.size());
        damaged.replace(begin, end - begin, std::string(end - begin, 'x'));
        ASSERT_TRUE(Engine::ReplaceFile(database, damaged));
        Server::ConvertIfStoredOnce(database);
        EXPECT_FALSE(Server::MoveToBackupIfDamaged(database));
        Start();
        EXPECT_TRUE(HasProgress(first, "12") && HasProgress(second, std::string(200'000, '5')));
        backend.reset();
    }
}

// The older version stored each block once.
TEST_F(PlayerDatabase, IsConvertedIfStoredOnce) {
    const SignedInPlayer player = PlayerOnFloor(std::string(200'000, '5'));
    const std::string stored = Content();
    std::string once;
    for (std::size_t begin = 0; begin < stored.size(); begin += 3 * Server::STORED_BLOCK) {
        const std::string_view group = std::string_view(stored).substr(begin, 3 * Server::STORED_BLOCK);
        once += group.substr(0, group.size() - 2 * Server::STORED_BLOCK);
    }
    ASSERT_TRUE(Engine::ReplaceFile(database, once));
    for (int start = 0; start < 2; ++start) {
        Server::ConvertIfStoredOnce(database);
        EXPECT_EQ(Content().size(), stored.size());
        Start();
        EXPECT_TRUE(HasProgress(player, std::string(200'000, '5')));
    }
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
    const auto addOldReply = [&](const std::string& reply) {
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
        Server::Database old = addOldReply("the first reply");
        old.Run("DROP TABLE remembered");
        old.Run("UPDATE logins SET key = ?", player.key);
        old.Run("UPDATE sessions SET access = ?, refresh = ?", player.token, player.refreshToken);
    }
    Start();
    addOldReply("another reply to the same call");  // the older version has run once more
    Start();
    EXPECT_EQ(Send("inventory.InventorySvc/Increase", increase, player.token, "id1").reply,
              "the first reply");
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

TEST_F(PlayerDatabase, KeepsNoDataOfDeletedPlayer) {
    const SignedInPlayer player = NewGuest();
    auto update = Of<Player::UpdateRequest>(player);
    update.set_nickname("Tin Whistle");
    update.set_extra("the progress");
    ASSERT_EQ(Send("player.PlayerSvc/Update", update, player.token, "id1").status, Server::OK);
    Send("storage.StorageSvc/Save", SaveOf(player, "StageData", "the progress"), player.token, "id2");
    EXPECT_EQ(
        Send("account.AccountSvc/Delete", Of<Account::DeleteRequest>(player), player.token, "id3").status,
        Server::OK);
    const std::string content = Content();
    for (const char* trace : {"Tin Whistle", "the progress"})
        EXPECT_EQ(content.find(trace), std::string::npos);
    Server::Database file(database);
    EXPECT_EQ(file.First("SELECT count(*) FROM remembered")->Number(0), 1)
        << "only the reply to the deletion";
}
