/*
 * Proves how values travel from a Preferences object to its file and back. Setters and DeleteKey
 * change the object in memory, and Save or EndFrame later writes the changes out. To see what
 * reached the disk, the tests build another Preferences on the same path, because a new object
 * starts from the file's contents. The ScriptedDevice supplies the folder and must stay alive for
 * as long as the file is needed.
 */
#include "engine/device/Preferences.h"

#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/device/ScriptedDevice.h"

using namespace Engine;

TEST(Preferences, PersistOnceSaved) {
    ScriptedDevice device;
    const std::string file = device.DataFolder() + "/prefs";
    Preferences first(file);
    first.SetInt("stage", -3);
    first.SetFloat("volume", 0.1f);
    // The file holds one entry per line, such as ["a",1], so a quote or newline inside a value
    // must be escaped to come back unchanged.
    first.SetString("name", "가 \"x\"\n");
    first.SetInt("gone", 1);
    first.DeleteKey("gone");
    EXPECT_EQ(first.GetInt("stage"), -3);
    // Nothing is on disk before Save, so a fresh object falls back to the given default 8.
    EXPECT_EQ(Preferences(file).GetInt("stage", 8), 8);
    ASSERT_TRUE(first.Save());

    const Preferences second(file);
    EXPECT_EQ(second.GetInt("stage"), -3);
    // The exact comparison needs a text form with enough digits to give back the same float,
    // although 0.1 has no exact binary form.
    EXPECT_EQ(second.GetFloat("volume"), 0.1f);
    EXPECT_EQ(second.GetString("name"), "가 \"x\"\n");
    EXPECT_FALSE(second.HasKey("gone"));
    EXPECT_EQ(second.GetString("stage", "absent"), "absent");  // another type of value
}

TEST(Preferences, LoseOnlyDamagedEntries) {
    ScriptedDevice device;
    const std::string file = device.DataFolder() + "/prefs";
    // Between the good entries "a" and "d" stand a line cut short, a byte that is not valid UTF-8,
    // and 99999999999, which exceeds the largest 32-bit int, 2147483647. The last line breaks off
    // as at an interrupted write. Reading must go on after a bad line, or "d" would be lost.
    ASSERT_TRUE(ReplaceFile(file, "[\"a\",1]\n[\"b\",\n\xFF\n[\"c\",99999999999]\n[\"d\",2.5]\n[\"e\""));
    const Preferences preferences(file);
    EXPECT_EQ(preferences.GetInt("a"), 1);
    EXPECT_FALSE(preferences.HasKey("b"));
    EXPECT_FALSE(preferences.HasKey("c"));
    EXPECT_EQ(preferences.GetFloat("d"), 2.5f);
}

TEST(Preferences, RetryAfterFailedSave) {
    ScriptedDevice device;
    const std::filesystem::path folder = std::filesystem::path(device.DataFolder()) / "blocked";
    // A plain file takes the name of the parent folder, so "prefs" cannot be created below it.
    ASSERT_TRUE(ReplaceFile(folder, "a file where the folder should be"));
    std::vector<std::string> faults;
    Preferences preferences(folder / "prefs",
                            [&faults](const std::string& fault) { faults.push_back(fault); });
    preferences.SetInt("a", 1);
    EXPECT_FALSE(preferences.Save());
    EXPECT_FALSE(preferences.Save());
    EXPECT_EQ(faults.size(), 1u);  // not reported again in every frame
    // Once the obstacle is gone the same object can save, and the change to "a" has outlived both
    // failures.
    std::filesystem::remove(folder);
    EXPECT_TRUE(preferences.Save());
    EXPECT_EQ(Preferences(folder / "prefs").GetInt("a"), 1);
}

TEST(Preferences, ReportUnsavedChangesAndRetryOnRequest) {
    ScriptedDevice device;
    // A folder at "prefs.tmp" with something inside makes the save fail, since the new contents go
    // through that name.
    const std::filesystem::path file = device.DataFolder() + "/prefs", obstacle = file.string() + ".tmp/x";
    Preferences preferences(file);
    preferences.SetInt("a", 1);
    preferences.EndFrame(0);
    const long before = preferences.LastSavedChange();
    EXPECT_EQ(before, preferences.LastChange());
    std::filesystem::create_directories(obstacle);
    preferences.SetInt("a", 2);
    preferences.EndFrame(0.1);
    // The attempt counts as made although it failed. Comparing the two numbers tells a failed save
    // from one that has not been tried.
    EXPECT_EQ(preferences.LastAttemptedChange(), preferences.LastChange());
    EXPECT_EQ(preferences.LastSavedChange(), before);
    std::filesystem::remove_all(obstacle.parent_path());
    // This call writes nothing itself. It asks the next EndFrame for a new attempt, even though no
    // value has changed since the failed one.
    preferences.FlushAtFrameEnd();
    EXPECT_LT(preferences.LastAttemptedChange(),
              preferences.LastChange());  // the former attempt does not count
    preferences.EndFrame(0.2);
    EXPECT_EQ(preferences.LastSavedChange(), preferences.LastChange());
    EXPECT_EQ(Preferences(file).GetInt("a"), 2);
}

TEST(Preferences, DelayDeferredChangesForUpToFiveSeconds) {
    ScriptedDevice device;
    const std::string file = device.DataFolder() + "/prefs";
    Preferences preferences(file);
    // Builds a new object at every call, so it sees the file and not the values in memory.
    const auto onDisk = [&](const char* name) { return Preferences(file).GetString(name); };
    preferences.SetString("pickups", "1", Preferences::DEFERRED);
    preferences.EndFrame(10);
    preferences.SetString("pickups", "2", Preferences::DEFERRED);
    // The delay runs from the EndFrame at 10 and the second change does not restart it: 14.9 - 10
    // = 4.9 is too early, 15 - 10 = 5 writes.
    preferences.EndFrame(14.9);
    EXPECT_EQ(onDisk("pickups"), "");
    preferences.EndFrame(15);
    EXPECT_EQ(onDisk("pickups"), "2");
    preferences.SetString("pickups", "3", Preferences::DEFERRED);
    // An ordinary change is written at the next EndFrame and takes the waiting deferred one along,
    // here only 0.1 seconds after the last write.
    preferences.SetInt("tap", 1);
    preferences.EndFrame(15.1);
    EXPECT_EQ(onDisk("pickups"), "3");
}

TEST(Preferences, BackUpFileThatCannotBeRead) {
    ScriptedDevice device;
    const std::filesystem::path folder = device.DataFolder();
    std::filesystem::create_directory(folder / "prefs");  // cannot be read as a file, even by root
    // The content makes it possible to recognise the folder after it has been moved.
    ASSERT_TRUE(ReplaceFile(folder / "prefs" / "inside", "x"));
    std::vector<std::string> faults;
    Preferences preferences(folder / "prefs", [&](const std::string& fault) { faults.push_back(fault); });
    EXPECT_EQ(faults.size(), 1u);
    preferences.SetInt("a", 1);
    ASSERT_TRUE(preferences.Save());
    EXPECT_EQ(Preferences(folder / "prefs").GetInt("a"), 1);
    // The unreadable item was moved to "prefs.aside" with its content, which freed the name for
    // the new file without losing the old data.
    EXPECT_EQ(*ReadFile(folder / "prefs.aside" / "inside"), "x");
}
