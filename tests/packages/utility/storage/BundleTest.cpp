#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>
#include <csignal>
#include "engine/base/Crypto.h"
#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "packages/utility/storage/AES.h"
#include "packages/utility/storage/BundleSystem.h"
#include "packages/utility/storage/WideRijndael.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility;
using testing::HasSubstr;

namespace {
struct Flags : IBundle {
    bool IsOpen = false;
    int Count = 0;
    bool initialized = false;
    void Initialize() override { initialized = true; }
};
BOOST_DESCRIBE_STRUCT(Flags, (), (IsOpen, Count))

std::string InData(Play& play, const std::string& name) { return play.device.DataFolder() + "/" + name; }
}  // namespace

TEST(BundleSystem, LoadsDefaultsWithoutCreatingFiles) {
    Play play;
    auto& bundles = BundleSystem::Instance();
    bundles.Register<Flags>("flags.json");
    EXPECT_EQ(bundles.GetBundle<Flags>(), nullptr);
    ASSERT_TRUE(bundles.Load());
    EXPECT_TRUE(bundles.GetBundle<Flags>()->initialized);
    EXPECT_FALSE(std::filesystem::exists(InData(play, "flags.json")));

    bundles.GetBundle<Flags>()->Count = 5;
    ASSERT_TRUE(bundles.Save(false));
    EXPECT_EQ(*Engine::ReadFile(InData(play, "flags.json")), R"({"IsOpen":false,"Count":5})");
    bundles.Clear();
    bundles.Register<Flags>("flags.json");
    ASSERT_TRUE(bundles.Load());
    EXPECT_EQ(bundles.GetBundle<Flags>()->Count, 5);
}

TEST(BundleSystem, NamesDamagedFileAndTreatsEmptyOneAsMissing) {
    Play play;
    auto& bundles = BundleSystem::Instance();
    bundles.Register<Flags>();
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "Flags"), "{\"Count\":"));
    EXPECT_THAT(bundles.Load().Why(), HasSubstr("Flags: Text is not JSON"));
    ASSERT_TRUE(EasyFile::Backup(InData(play, "Flags")));
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "Flags"), ""));
    EXPECT_TRUE(bundles.Load());
    EXPECT_EQ(bundles.GetBundle<Flags>()->Count, 0);
    ASSERT_TRUE(EasyFile::Restore(InData(play, "Flags")));
    EXPECT_EQ(*Engine::ReadFile(InData(play, "Flags")), "{\"Count\":");
    bundles.Delete();
    EXPECT_FALSE(std::filesystem::exists(InData(play, "Flags")));
    EXPECT_FALSE(std::filesystem::exists(InData(play, "Flags.bak")));
}

TEST(BundleSystem, SavesRecordsFromSaveFunction) {
    Play play;
    auto& bundles = BundleSystem::Instance();
    EXPECT_TRUE(bundles.Save<Flags>(true));  // does nothing, because it is not registered
    bundles.Register<Flags>();
    EXPECT_THROW((void)bundles.Save(false), Engine::KeyNotFoundError);
    int count = 0;
    bundles.RegisterSaveFunc<Flags>([&count] {
        Flags flags;
        flags.Count = ++count;
        return flags;
    });
    ASSERT_TRUE(bundles.Save(true));
    EXPECT_EQ(bundles.GetBundle<Flags>()->Count, 1);
    EXPECT_EQ(bundles.ToJson<Flags>(), R"({"IsOpen":false,"Count":2})");
    EXPECT_FALSE(bundles.FromJson<Flags>("[]"));
    ASSERT_TRUE(bundles.FromJson<Flags>(R"({"Count":9})"));
    EXPECT_EQ(bundles.GetBundle<Flags>()->Count, 9);
    EXPECT_THROW(bundles.Register<Flags>(), Engine::ArgumentError);
    EXPECT_THROW((void)bundles.Load(), Engine::ArgumentError);
}

TEST(BundleSystem, LoadsSingleRecordWithoutRegistration) {
    Play play;
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "old"), R"({"SaveVersion":2,"Count":5})"));
    const auto flags = BundleSystem::LoadBundle<Flags>("old");
    ASSERT_TRUE(flags);
    EXPECT_EQ((*flags)->Count, 5);
    EXPECT_TRUE((*flags)->initialized);
    EXPECT_EQ((*BundleSystem::LoadBundle<Flags>("missing"))->Count, 0);
    EXPECT_EQ(BundleSystem::Instance().GetBundle<Flags>(), nullptr);
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "old"), "{"));
    EXPECT_FALSE(BundleSystem::LoadBundle<Flags>("old"));
}

TEST(EasyFile, RejectsPathsOutsideItsFolder) {
    Play play;
    for (const char* name : {"/etc/passwd", "../x", "a/../../x", ""}) {
        EXPECT_THROW((void)EasyFile::Save(name, 1, FileType::Json), Engine::ArgumentError) << name;
    }
    EXPECT_FALSE(EasyFile::Save("x", 1, FileType::Binary));
    EXPECT_FALSE(EasyFile::Load<int>("x", FileType::Json)->has_value());
}

// The child process saves continuously until it is killed, each time a little later.
TEST(EasyFile, ContainsOldOrNewRecordIfGameIsKilledWhileSaving) {
    Play play;
    const std::vector<int> before(100'000, 1), after(100'000, 2);
    ASSERT_TRUE(EasyFile::Save("record", before, FileType::Json));
    for (int turn = 1; turn <= 20; ++turn) {
        const pid_t game = fork();
        while (game == 0) {
            (void)EasyFile::Save("record", after, FileType::Json);
            (void)EasyFile::Save("record", before, FileType::Json);
        }
        usleep(static_cast<useconds_t>(turn) * 700);
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
        const auto found = EasyFile::Load<std::vector<int>>("record", FileType::Json);
        ASSERT_TRUE(found && *found) << found.Why();
        EXPECT_TRUE(**found == before || **found == after);
    }
    ASSERT_TRUE(EasyFile::Save("record", after, FileType::Json));  // with a temporary file left behind
    EXPECT_FALSE(std::filesystem::exists(InData(play, "record.tmp")));
}

TEST(AES, DecryptsWhatItEncrypted) {
    const std::string key = "0123456789abcdef0123456789abcdef", other = "fedcba9876543210fedcba9876543210";
    for (const std::string& text :
         {std::string(""), std::string("가"), std::string(32, 'x'), std::string(1000, 'y')}) {
        EXPECT_EQ(*AES::Decode(AES::Encode(text, other, key), other, key), text);
        for (const std::string& word : {std::string(""), std::string("short"), key + "longer"}) {
            EXPECT_EQ(*AES::Decrypt256(AES::Encrypt256(text, word), word), text);
        }
    }
    EXPECT_EQ(AES::Encode("", other, key), "");
    EXPECT_FALSE(AES::Decode("not base64", other, key));
    EXPECT_THROW(AES::Encode("x", "short", key), Engine::ArgumentError);
    EXPECT_THROW(AES::Encode("x", other, "short"), Engine::ArgumentError);
}

// The published test vector for a key and a block of zeros.
TEST(WideRijndael, MatchesPublishedTestVector) {
    const WideRijndael cipher(std::string(32, '\0'));
    const WideRijndael::Block zeros{};
    const auto block = cipher.Encrypt(zeros);
    EXPECT_EQ(Engine::ToHex({reinterpret_cast<const char*>(block.data()), block.size()}),
              "c6227e7740b7e53b5cb77865278eab0726f62366d9aabad908936123a1fc8af3");
    EXPECT_EQ(cipher.Decrypt(block), zeros);
}
