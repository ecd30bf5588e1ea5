/*
 * Writes files in the device's data folder and checks content, permissions and what is left
 * behind, both when replacing succeeds and when it fails.
 */
#include "engine/base/Files.h"

#include <gmock/gmock.h>
#include <sys/stat.h>
#include "engine/device/ScriptedDevice.h"

using namespace Engine;
namespace fs = std::filesystem;

// The folder "deep" does not exist at first, so ReplaceFile has to create it. The single entry at
// the end shows that no temporary file remains.
TEST(Files, AreReplacedWithoutLeavingTemporaryFiles) {
    ScriptedDevice device;
    const fs::path file = fs::path(device.DataFolder()) / "deep" / "save";
    EXPECT_THAT(ReadFile(file).Why(), testing::EndsWith("save: No such file or directory"));
    ASSERT_TRUE(ReplaceFile(file, "old", FileAccess::OWNER_ONLY));
    ASSERT_TRUE(ReplaceFile(file, std::string(200'000, 'x'), FileAccess::OWNER_ONLY));
    EXPECT_EQ(ReadFile(file)->size(), 200'000u);
    struct stat about {};
    ASSERT_EQ(stat(file.c_str(), &about), 0);
    // The mask leaves only the permission bits.
    EXPECT_EQ(about.st_mode & 0777, 0600u);
    EXPECT_EQ(std::distance(fs::directory_iterator(file.parent_path()), {}), 1);
}

// The content goes to a file with ".tmp" added to its name first, so a link of that name redirects
// the writing.
TEST(Files, ReportWhyWritingFails) {
    ScriptedDevice device;
    const fs::path folder = device.DataFolder();
    fs::create_directory(folder / "taken");
    EXPECT_THAT(ReplaceFile(folder / "taken", "x").Why(), testing::EndsWith("taken: Is a directory"));
    EXPECT_FALSE(fs::exists(folder / "taken.tmp"));
    // Writing to /dev/full always fails as on a full disk.
    fs::create_symlink("/dev/full", folder / "save.tmp");
    EXPECT_THAT(ReplaceFile(folder / "save", "x").Why(), testing::EndsWith("No space left on device"));
    EXPECT_FALSE(fs::exists(folder / "save"));
}
