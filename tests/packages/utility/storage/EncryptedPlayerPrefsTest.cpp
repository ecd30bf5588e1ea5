/*
 * Checks that preferences are stored under hashed names with encrypted values, and that reading
 * survives damage. The keys come from a secrets file in the data folder, which is created if it is
 * missing, so values stay readable only as long as that file does. Some tests damage or block the
 * file, others restart the game on the same folder. KX_PlayerPrefs and EncryptedPlayerPrefs share
 * the same entries.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>
#include "engine/base/Files.h"
#include "engine/device/Preferences.h"
#include "packages/utility/storage/KX_PlayerPrefs.h"
#include "packages/utility/storage/LocalSecrets.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility;
namespace fs = std::filesystem;

namespace {
// Fixed keys make names and values the same on each run; otherwise they could not be compared with
// constants.
constexpr const char* SECRETS =
    R"({"NamePassPhrase":"00112233445566778899aabbccddeeff",)"
    R"("CipherPassPhrase":"ffeeddccbbaa99887766554433221100","Salt":"0102030405060708",)"
    R"("AesKey":"0123456789abcdef0123456789abcdef","AesIv":"fedcba9876543210fedcba9876543210"})";

fs::path SecretsFile(Play& play) { return fs::path(play.device.DataFolder()) / LocalSecrets::FILE_NAME; }

// Acts as one run of the game: device and application are new each time, and only the files in the
// home folder carry over.
void StartGame(const Engine::ScriptedDevice& home, const std::function<void()>& play) {
    Engine::ScriptedDevice device{fs::path(home.DataFolder())};
    Engine::Application app(device);
    play();
}
}  // namespace

// The expected names and texts were computed with openssl from the format description, not with this code.
TEST(EncryptedPlayerPrefs, WritesEntriesInDocumentedFormat) {
    Play play;
    // Has to be there before the first preference is used, or other keys would be in effect.
    ASSERT_TRUE(Engine::ReplaceFile(SecretsFile(play), SECRETS));
    KX_PlayerPrefs::SetBool("KEY_IS_CHEAT", true);
    KX_PlayerPrefs::SetInt("level", -42);
    EncryptedPlayerPrefs::SetString("KEY_UNIQUE_ID", "가나다");
    const std::pair<const char*, const char*> ENTRIES[] = {
        {"f75a74e6e5f05692e12f12bbfd6d7b77",
         "dvxUZvgb0NRBTrcLsaE/nErMO7Cs4ng10nvdJD66u7iVcjNoJj7pQTn4XQ3GsMaZ"},
        {"34c63624ac11de1acad39dd8cd776b29",
         "O/kq1lBCG1KSVAqtcw5LiFVCJ8ZkUhT6ninrDaMTvIwnzh+VYaGCzwM+VRF3fOF5"},
        {"c26e517f6e54730d6e73912e38573ae7",
         "aWnjx1FCPOBVsm/OX/4oQqcn52krvv5V1c7QfliTFCuiXUU/vBdRJuzt3BRCyxwt"},
    };
    play.Frames(1);
    // A second object reads the file itself, so the comparison does not see values that are only
    // in memory.
    const Engine::Preferences onDisk(play.device.DataFolder() + "/preferences");
    for (const auto& [name, value] : ENTRIES) EXPECT_EQ(onDisk.GetString(name), value);
    EXPECT_EQ(EncryptedPlayerPrefs::GetInt("level"), -42);
    EXPECT_EQ(KX_PlayerPrefs::GetString("KEY_UNIQUE_ID"), "가나다");
}

TEST(EncryptedPlayerPrefs, ReturnsDefaultIfMissingOrDamaged) {
    Play play;
    EXPECT_TRUE(KX_PlayerPrefs::GetBool("new", true));
    KX_PlayerPrefs::SetString("text", "");
    // An empty text cannot be told from a missing one: reading it gives the default.
    EXPECT_EQ(KX_PlayerPrefs::GetString("text", "absent"), "absent");
    // Ends in 32 hex digits, the same form as a hashed name, and must still come back whole.
    KX_PlayerPrefs::SetString("text", "ends in 0123456789abcdef0123456789abcdef");
    EXPECT_EQ(KX_PlayerPrefs::GetString("text"), "ends in 0123456789abcdef0123456789abcdef");
    // The entry exists but is no number, so the default counts.
    EXPECT_EQ(KX_PlayerPrefs::GetInt("text", 7), 7);

    const std::string name = EncryptedPlayerPrefs::MakeHash("text" + play.app.Get<LocalSecrets>().nameSalt);
    const std::string stored = play.device.Preferences().GetString(name);
    ASSERT_NE(stored, "");
    // In turn: not Base64, only 3 bytes, the first 3 bytes missing, cut to 48 bytes, and the first
    // 3 bytes replaced. The cut keeps a multiple of 16 and the last one the full length, so the
    // length alone does not reveal the damage.
    for (const std::string& damaged : {std::string("?"), std::string("AAAA"), stored.substr(4),
                                       stored.substr(0, 64), "AAAA" + stored.substr(4)}) {
        play.device.Preferences().SetString(name, damaged);
        EXPECT_EQ(KX_PlayerPrefs::GetString("text", "absent"), "absent") << damaged;
    }
}

TEST(EncryptedPlayerPrefs, SavesKeysReadableOnlyByOwner) {
    Engine::ScriptedDevice home;
    StartGame(home, [] { KX_PlayerPrefs::SetInt("rate", -1234); });
    // Works only if the first run saved its keys and this one loads them.
    StartGame(home, [] { EXPECT_EQ(KX_PlayerPrefs::GetInt("rate"), -1234); });
    const fs::path secrets = fs::path(home.DataFolder()) / LocalSecrets::FILE_NAME;
    struct stat about {};
    ASSERT_EQ(stat(secrets.c_str(), &about), 0);
    // Only the nine permission bits: the owner may read and write, nobody else may do anything.
    EXPECT_EQ(about.st_mode & 0777, 0600u);
    ASSERT_TRUE(Engine::ReplaceFile(secrets, "{}"));
    // Damaged keys: the game still starts.
    StartGame(home, [] { EXPECT_EQ(KX_PlayerPrefs::GetInt("rate", 2), 2); });
}

// Uses a folder as the unreadable file, because root can read every file.
TEST(EncryptedPlayerPrefs, MovesUnreadableKeysToABackup) {
    Play play;
    // Creates a folder with the name of the secrets file, so reading it as a file fails.
    ASSERT_TRUE(Engine::ReplaceFile(SecretsFile(play) / "inside", "x"));
    KX_PlayerPrefs::SetInt("level", 3);
    EXPECT_EQ(KX_PlayerPrefs::GetInt("level"), 3);
    // The old content is moved aside and not deleted, and a new secrets file takes its place.
    EXPECT_EQ(*Engine::ReadFile(SecretsFile(play).string() + ".aside/inside"), "x");
    EXPECT_TRUE(Engine::ReadFile(SecretsFile(play)));
}

TEST(EncryptedPlayerPrefs, SavesKeysOnceDiskHasSpaceAgain) {
    Engine::ScriptedDevice home;
    const fs::path secrets = fs::path(home.DataFolder()) / LocalSecrets::FILE_NAME;
    const fs::path obstacle = secrets.string() + ".tmp/x";  // prevents writing, as a full disk does
    StartGame(home, [&] {
        // A folder where the temporary file should go makes saving the keys fail, so at first they
        // exist only in memory.
        fs::create_directories(obstacle);
        KX_PlayerPrefs::SetInt("level", 1);
        fs::remove_all(obstacle.parent_path());
        // Gives the running game time to try again. If the keys were still unsaved at its end, the
        // next start could not read the level.
        Engine::App().RunFor(2);
    });
    StartGame(home, [] { EXPECT_EQ(KX_PlayerPrefs::GetInt("level"), 1); });
}
