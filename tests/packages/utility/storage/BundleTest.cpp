/*
 * Saves and loads records as JSON files in the data folder of a simulated device. A record type is
 * registered first, then Load or a save function supplies its record, and Save writes it. The
 * tests follow this order, break it on purpose, and feed in damaged, empty and missing files. The
 * system is shared through Instance(), while LoadBundle also works on a separate object without
 * registration.
 */
#include <gmock/gmock.h>
#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "packages/utility/storage/BundleSystem.h"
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
// Only the members listed here are written to JSON, so "initialized" shows that Initialize ran and
// cannot come from a file.
BOOST_DESCRIBE_STRUCT(Flags, (), (IsOpen, Count))

std::string InData(Play& play, const std::string& name) { return play.device.DataFolder() + "/" + name; }
}  // namespace

TEST(BundleSystem, LoadsDefaultsWithoutCreatingFiles) {
    Play play;
    auto& bundles = BundleSystem::Instance();
    bundles.Register<Flags>("flags.json");
    // Registering alone creates no record; it is null until Load.
    EXPECT_EQ(bundles.GetBundle<Flags>(), nullptr);
    ASSERT_TRUE(bundles.Load());
    EXPECT_TRUE(bundles.GetBundle<Flags>()->initialized);
    EXPECT_FALSE(std::filesystem::exists(InData(play, "flags.json")));

    bundles.GetBundle<Flags>()->Count = 5;
    ASSERT_TRUE(bundles.Save(false));
    EXPECT_EQ(*Engine::ReadFile(InData(play, "flags.json")), R"({"IsOpen":false,"Count":5})");
    // Forgets record and registration, so that the 5 below can only come from the file. Without
    // this the second Register would throw.
    bundles.Clear();
    bundles.Register<Flags>("flags.json");
    ASSERT_TRUE(bundles.Load());
    EXPECT_EQ(bundles.GetBundle<Flags>()->Count, 5);
}

TEST(BundleSystem, NamesDamagedFileAndTreatsEmptyOneAsMissing) {
    Play play;
    auto& bundles = BundleSystem::Instance();
    // Without a file name the name of the type is used.
    bundles.Register<Flags>();
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "Flags"), "{\"Count\":"));
    EXPECT_THAT(bundles.Load().Why(), HasSubstr("Flags: Text is not JSON"));
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "Flags"), ""));
    EXPECT_TRUE(bundles.Load());
    EXPECT_EQ(bundles.GetBundle<Flags>()->Count, 0);
    bundles.Delete();
    EXPECT_FALSE(std::filesystem::exists(InData(play, "Flags")));
}

TEST(BundleSystem, SavesRecordsFromSaveFunction) {
    Play play;
    auto& bundles = BundleSystem::Instance();
    EXPECT_TRUE(bundles.Save<Flags>(true));  // does nothing, because it is not registered
    bundles.Register<Flags>();
    // There is neither a loaded record nor a save function to take one from.
    EXPECT_THROW((void)bundles.Save(false), Engine::KeyNotFoundError);
    int count = 0;
    bundles.RegisterSaveFunc<Flags>([&count] {
        Flags flags;
        flags.Count = ++count;
        return flags;
    });
    ASSERT_TRUE(bundles.Save(true));
    // Save called the function once and kept its result. ToJson below calls it again and so gets
    // 2.
    EXPECT_EQ(bundles.GetBundle<Flags>()->Count, 1);
    EXPECT_EQ(bundles.ToJson<Flags>(), R"({"IsOpen":false,"Count":2})");
    // Valid JSON, but not an object.
    EXPECT_FALSE(bundles.FromJson<Flags>("[]"));
    ASSERT_TRUE(bundles.FromJson<Flags>(R"({"Count":9})"));
    EXPECT_EQ(bundles.GetBundle<Flags>()->Count, 9);
    EXPECT_THROW(bundles.Register<Flags>(), Engine::ArgumentError);
    // Records are already held; the first test calls Clear before it loads again.
    EXPECT_THROW((void)bundles.Load(), Engine::ArgumentError);
}

TEST(BundleSystem, LoadsSingleRecordWithoutRegistration) {
    Play play;
    // SaveVersion has no member in Flags and is ignored.
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "old"), R"({"SaveVersion":2,"Count":5})"));
    const BundleSystem bundles;
    const auto flags = bundles.LoadBundle<Flags>("old");
    ASSERT_TRUE(flags);
    EXPECT_EQ((*flags)->Count, 5);
    EXPECT_TRUE((*flags)->initialized);
    // A missing file is no failure but gives a record with defaults, unlike the damaged file
    // below.
    EXPECT_EQ((*bundles.LoadBundle<Flags>("missing"))->Count, 0);
    EXPECT_EQ(bundles.GetBundle<Flags>(), nullptr);
    ASSERT_TRUE(Engine::ReplaceFile(InData(play, "old"), "{"));
    EXPECT_FALSE(bundles.LoadBundle<Flags>("old"));
}
