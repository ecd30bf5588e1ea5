/*
 * Loads the figures and motions of the game's real resources and checks that the states and events
 * which code asks for by name exist in them. Without packed drawings the test is skipped.
 */
#include <gmock/gmock.h>
#include "engine/animation/FigurePlan.h"
#include "tests/Play.h"

using namespace Engine;

// Checks names that code uses. tools/check-resources checks the names in the tables.
TEST(Figures, HaveStatesAndEventsThatCodeUses) {
    Play play;
    Resources& resources = play.app.resources;
    if (!resources.Exists("Art/atlas.tsv")) GTEST_SKIP() << "the drawings are not packed yet";
    // Throws instead of returning null, so a missing figure ends the test with its name.
    const auto load = [&](const std::string& name) {
        const auto plan = resources.Load<FigurePlan>("Figures/" + name);
        if (!plan) throw std::runtime_error("no figure " + name);
        return plan;
    };
    // Loading is the whole check here: an unreadable plan throws.
    for (const std::filesystem::path file : resources.List("Figures")) load(file.stem());
    // Cuts off an extension of four characters, such as ".xml".
    for (const std::string& file : resources.List("Motions"))
        EXPECT_TRUE(resources.Load<Motion>(file.substr(0, file.size() - 4))) << file;

    for (const std::string state :
         {"Idle", "Walk", "Move", "IdleFever", "WalkFever", "Dash", "Die", "Appear"})
        EXPECT_TRUE(load("Hero")->motion->FindState(state)) << state;

    // Game rules depend on these events.
    const auto events = [&](const std::string& figure, const std::string& clip) {
        // Keeps the order of the clip, which the checks below rely on.
        std::vector<std::string> names;
        for (const ClipEvent& event : load(figure)->motion->FindClip(clip)->events)
            names.push_back(event.name);
        return names;
    };
    EXPECT_THAT(events("MonsterShowMark", "000MonsterShowMark/MonsterShowMark"),
                testing::ElementsAre("OnEvent_MonsterCreate", "OnEvent_MonsterShowMarkEnd"));
    // Only the first and the last event are fixed; others may lie between them.
    for (const char* clip : {"Attack", "Attack2"}) {
        EXPECT_EQ(events("Boss_Castle", clip).front(), "AtkOn");
        EXPECT_EQ(events("Boss_Castle", clip).back(), "AtkOff");
    }
}
