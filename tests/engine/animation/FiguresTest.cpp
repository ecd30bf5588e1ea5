#include <gmock/gmock.h>
#include "engine/animation/FigurePlan.h"
#include "engine/templates/Fields.h"
#include "tests/Play.h"

using namespace Engine;

// What the fight and its tables ask of the figures by name.
TEST(Figures, HaveTheClipsSlotsAndSkinsThatTheFightNames) {
    Play play;
    Resources& resources = play.app.resources;
    if (!resources.Exists("Art/atlas.tsv")) GTEST_SKIP() << "the drawings are not packed yet";
    const auto load = [&](const std::string& name) {
        const auto plan = resources.Load<FigurePlan>("Figures/" + name);
        if (!plan) throw std::runtime_error("no figure " + name);
        return plan;
    };
    const auto expectStates = [&](const std::string& name, const std::string& states) {
        for (const std::string& state : SplitList(states, ' '))
            EXPECT_TRUE(load(name)->motion->FindState(state)) << name << " " << state;
    };
    for (const std::string& file : resources.List("Figures")) load(file.substr(8, file.size() - 12));
    for (const std::string& file : resources.List("Motions"))
        EXPECT_TRUE(resources.Load<Motion>(file.substr(0, file.size() - 4))) << file;

    for (const char* name :
         {"Bell", "Watch", "Metronome", "Weight", "EggTimer", "Savings", "Iron", "Scissors", "Thimble", "Can",
          "Top", "SpringBox", "Globe", "MusicBox", "Cuckoo", "Lantern", "Telescope", "Typewriter"}) {
        expectStates(std::string("Monster_") + name, "Idle Move Attack Die");
        EXPECT_GE(load(std::string("Monster_") + name)->SlotNumber("Eyes"), 0);
        EXPECT_GE(load(std::string("Monster_") + name)->SlotNumber("Body"), 0);
    }
    for (const char* name : {"Train", "Gramophone", "Boiler", "Clock", "Castle", "Basket"})
        expectStates(std::string("Boss_") + name, "Idle Move Attack Attack2 Die");
    for (const char* id : {"1003", "1005", "1007", "1009", "1010", "1012", "1014", "1022", "2002", "2004",
                           "2005", "2009", "2010", "2011", "2013", "2018"}) {
        expectStates(std::string("HeroWeapon") + id, std::string(id) + "/Idle " + id + "/Attack");
        if (*id == '2') expectStates(std::string("ProjectileGun") + id, std::string(id) + "/Bullet");
    }
    expectStates("Hero", "Idle Walk Move IdleFever WalkFever Dash Die Appear");
    for (const char* skin : {"Crest", "Thimble", "Vane"})
        EXPECT_GE(load("Hero")->SkinNumber(skin), 0) << skin;

    // Rules hang on these events.
    const auto events = [&](const std::string& figure, const std::string& clip) {
        std::vector<std::string> names;
        for (const ClipEvent& event : load(figure)->motion->FindClip(clip)->events)
            names.push_back(event.name);
        return names;
    };
    EXPECT_THAT(events("MonsterShowMark", "000MonsterShowMark/MonsterShowMark"),
                testing::ElementsAre("OnEvent_MonsterCreate", "OnEvent_MonsterShowMarkEnd"));
    for (const char* clip : {"Attack", "Attack2"}) {
        EXPECT_EQ(events("Boss_Castle", clip).front(), "AtkOn");
        EXPECT_EQ(events("Boss_Castle", clip).back(), "AtkOff");
    }
}
