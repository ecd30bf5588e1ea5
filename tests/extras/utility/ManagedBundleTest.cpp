/*
 * Follows a versioned record from a plain JSON file through conversion to an encrypted one and
 * then through loading with different reset versions. The bundle system must know the file type
 * and the registered records before it converts or loads. Single records can also be loaded
 * without registration.
 */
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "extras/utility/storage/ManagedBundleSystem.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility;
using testing::HasSubstr;

namespace {
struct Progress : VersionedBundle {
    int Stage = 1;
    int migrations = 0;
    int CurrentVersion() const override { return 3; }
    void Initialize() override {}
    void Migration() override { ++migrations; }
};
// Only described members are stored. The counter is left out, so it starts at 0 in each loaded
// record and counts the migrations of that load alone.
BOOST_DESCRIBE_STRUCT(Progress, (VersionedBundle), (Stage))

std::string InData(Play& play, const std::string& name) { return play.device.DataFolder() + "/" + name; }
}  // namespace

TEST(ManagedBundleSystem, ConvertsPlainFilesAndResetsOldRecords) {
    Play play;
    ManagedBundleSystem bundles;
    bundles.SetFileType(FileType::JsonAes);
    bundles.Register<Progress>("progress");
    // The saved version is 2, one below the current version 3, so loading has to migrate the
    // record.
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "progress.json"), R"({"SaveVersion":2,"Stage":8})"));
    ASSERT_TRUE(bundles.ConvertFileTypeFromJson());
    EXPECT_FALSE(std::filesystem::exists(InData(play, "progress.json")));
    EXPECT_THAT(*Engine::ReadFile(InData(play, "progress")), testing::Not(HasSubstr("Stage")));
    EXPECT_THAT((EasyFile::Load<Progress>("progress", FileType::Json).Why()), HasSubstr("not JSON"));

    struct Case {
        std::optional<int> resetVersion;
        bool fromFile;
        int stage;
    };
    // A record is reset if its version is below the given one: 2 is kept with no limit or with 2,
    // but with 3 it is replaced by a fresh record of stage 1. Loading leaves the file at version
    // 2, or the last case would find version 3 and keep it.
    for (const Case& expected : {Case{{}, true, 8}, Case{2, true, 8}, Case{3, false, 1}}) {
        bundles.Clear();
        bundles.Register<Progress>("progress");
        EXPECT_EQ(*bundles.Load(expected.resetVersion), expected.fromFile);
        EXPECT_EQ(bundles.GetBundle<Progress>()->Stage, expected.stage);
        EXPECT_EQ(bundles.GetBundle<Progress>()->SaveVersion, 3);
        // Even the fresh record is migrated once.
        EXPECT_EQ(bundles.GetBundle<Progress>()->migrations, 1);
    }
}

TEST(ManagedBundleSystem, LoadsSingleRecordWithoutRegistration) {
    Play play;
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "old"), R"({"SaveVersion":2,"Stage":8})"));
    const ManagedBundleSystem bundles;
    EXPECT_EQ(bundles.LoadBundle<Progress>("old")->record->Stage, 8);
    EXPECT_FALSE(bundles.LoadBundle<Progress>("old", 3)->isFromFile);
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "old"), "{"));
    // Damaged content gives an empty result, not a fresh record, so a caller can tell it from a
    // reset.
    EXPECT_FALSE(bundles.LoadBundle<Progress>("old"));
}
