/*
 * Saves, restores and encrypts files in the data folder of a test device, including cases where
 * writing fails or the process dies in the middle of it. Saving goes through a temporary file
 * beside the record, so a reader finds either the old or the new content. The lower tests check
 * the ciphers on their own, by round trips and by a known result.
 */
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>
#include <csignal>
#include "engine/base/Crypto.h"
#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "extras/utility/storage/AES.h"
#include "extras/utility/storage/EasyFile.h"
#include "extras/utility/storage/WideRijndael.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility;

namespace {
std::string InData(Play& play, const std::string& name) { return play.device.DataFolder() + "/" + name; }
}  // namespace

TEST(EasyFile, RestoresBackup) {
    Play play;
    ASSERT_TRUE(EasyFile::Save("record", 5, FileType::Json));
    ASSERT_TRUE(EasyFile::Backup(InData(play, "record")));
    ASSERT_TRUE(EasyFile::Save("record", 6, FileType::Json));
    ASSERT_TRUE(EasyFile::Restore(InData(play, "record")));
    // The value saved after the backup is gone, as restoring puts the copy back in place of the
    // record.
    EXPECT_EQ(*EasyFile::Load<int>("record", FileType::Json), 5);
    EasyFile::Delete("record");
    EXPECT_FALSE(std::filesystem::exists(InData(play, "record")));
    // Delete removes the backup along with the record, so a deleted record can't be restored
    // later.
    EXPECT_FALSE(std::filesystem::exists(InData(play, "record.bak")));
}

// A folder with content takes the name of the temporary file for the keys, so the keys can't be
// stored and Save has to report failure.
TEST(EasyFile, EncryptsNothingIfKeysCannotBeSaved) {
    Play play;
    // Prevents writing, as a full disk does.
    std::filesystem::create_directories(InData(play, "secrets.json.tmp/x"));
    EXPECT_FALSE(EasyFile::Save("record", 1, FileType::JsonAes)) << "it would be unreadable after a restart";
}

TEST(EasyFile, RejectsPathsOutsideItsFolder) {
    Play play;
    // The third name starts inside the folder and climbs out only after its parts are resolved, so
    // looking at the beginning of a name is not enough.
    for (const char* name : {"/etc/passwd", "../x", "a/../../x", ""}) {
        EXPECT_THROW((void)EasyFile::Save(name, 1, FileType::Json), Engine::ArgumentError) << name;
    }
    EXPECT_FALSE(EasyFile::Save("x", 1, FileType::Binary));
    // A missing file is not an error: the result is valid but contains no value. It also shows
    // that the refused save above left no file.
    EXPECT_FALSE(EasyFile::Load<int>("x", FileType::Json)->has_value());
}

// The child process saves continuously until it is killed, each time a little later.
TEST(EasyFile, ContainsOldOrNewRecordIfGameIsKilledWhileSaving) {
    Play play;
    // The lists are long so that writing takes a while and the kill has a good chance of hitting
    // it.
    const std::vector<int> before(100'000, 1), after(100'000, 2);
    ASSERT_TRUE(EasyFile::Save("record", before, FileType::Json));
    for (int turn = 1; turn <= 20; ++turn) {
        // In the child fork returns 0, so the child stays in the loop below and never reaches the
        // checks; the parent skips the loop.
        const pid_t game = fork();
        while (game == 0) {
            (void)EasyFile::Save("record", after, FileType::Json);
            (void)EasyFile::Save("record", before, FileType::Json);
        }
        // The delay grows from 0.7 to 14 milliseconds, so the kills fall into different phases of
        // saving.
        usleep(static_cast<useconds_t>(turn) * 700);
        kill(game, SIGKILL);
        // Waiting makes sure that the child has ended and can't write any more while the record is
        // read.
        waitpid(game, nullptr, 0);
        const auto found = EasyFile::Load<std::vector<int>>("record", FileType::Json);
        // The first test is for a readable file, the second for a value in it; a missing record
        // would fail here too.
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
        // Encrypt256 takes a password of any length, here shorter and longer than 32 bytes,
        // whereas Encode throws unless both its key arguments have the right length.
        for (const std::string& word : {std::string(""), std::string("short"), key + "longer"}) {
            EXPECT_EQ(*AES::Decrypt256(AES::Encrypt256(text, word), word), text);
        }
    }
    EXPECT_EQ(AES::Encode("", other, key), "");
    // Damaged text is an expected case and gives an empty result; a wrong key length is a mistake
    // of the caller and throws.
    EXPECT_FALSE(AES::Decode("not base64", other, key));
    EXPECT_THROW(AES::Encode("x", "short", key), Engine::ArgumentError);
    EXPECT_THROW(AES::Encode("x", other, "short"), Engine::ArgumentError);
}

// The published test vector for a key and a block of zeros.
TEST(WideRijndael, MatchesPublishedTestVector) {
    const WideRijndael cipher(std::string(32, '\0'));
    const WideRijndael::Block zeros{};
    const auto block = cipher.Encrypt(zeros);
    // The 64 hex digits are 32 bytes: this cipher works on blocks of 256 bits, twice the block of
    // AES, so AES can't replace it.
    EXPECT_EQ(Engine::ToHex({reinterpret_cast<const char*>(block.data()), block.size()}),
              "c6227e7740b7e53b5cb77865278eab0726f62366d9aabad908936123a1fc8af3");
    EXPECT_EQ(cipher.Decrypt(block), zeros);
}
