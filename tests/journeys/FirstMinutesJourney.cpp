// The first ten minutes of a new player: the story, the first weapon, three floors, and all tutorials between
// them.
#include <gmock/gmock.h>
#include "game/player/DataHelper.h"
#include "tests/journeys/NewPlayer.h"
#include "tests/journeys/PlayerSnapshot.h"
#include "tests/journeys/Spender.h"

using MasterData::EquipmentType;
using testing::IsEmpty;
namespace fs = std::filesystem;

namespace {
// A new screen or tutorial step, and what the player owned at that time.
struct Moment {
    // Made by Describe. It tells one moment from the next and labels failures.
    std::string name;
    fs::path folder;
    // Whether the player was in the tower at that time. What was owned is compared after a restart
    // only if this is true.
    bool wasInTower = false;
    PlayerSnapshot owned;
};

struct FirstMinutes : testing::Test {
    const TemporaryFolder data;
    const fs::path& folder = data.path;
    std::vector<Moment> moments;
    // Description of the latest recorded screen. Record is called again and again while the game
    // plays and copies the folder only when the description differs from this.
    std::string last;

    static std::string Describe(NewPlayer& player) {
        std::string name = player.screens.Top();
        const SceneObject* tutorial = player.game.Find("TutorialPopup");
        if (!tutorial) return name;
        // Adds each part of the tutorial that is found, so that steps on the same view get
        // different names. With Target and Dialog on GamePage and a text that begins "Press here",
        // the result is "GamePage-Target-Dialog-Press".
        for (const char* part : {"ContentsOpen", "ContentsIcon", "GiftBoxGold", "Target", "Dialog"})
            if (player.game.Find(std::string("TutorialPopup/") + part)) name += std::string("-") + part;
        const std::string dialog = player.game.Read("TutorialPopup/Dialog");
        // Only the first word is kept. Without a space, find returns npos and substr keeps the
        // whole text.
        return name + "-" + dialog.substr(0, dialog.find(' '));
    }
    // Copies the data folder at each new screen, as a killed game would leave it.
    void Record(NewPlayer& player) {
        const std::string name = Describe(player);
        if (name == last) return;
        last = name;
        // Pads to two digits: the fourth moment gets "03", the thirteenth "12". The number names
        // both the copied folder and the picture.
        const std::string number = (moments.size() < 10 ? "0" : "") + std::to_string(moments.size());
        player.game.Picture(std::string(player.start) + number + "-" + name);
        player.game.device.Preferences().FlushAtFrameEnd();  // writes the latest pickups to disk
        player.game.app.RunFrame();
        // The snapshot is taken after the flushing frame and before the copy, with no frame in
        // between, so it describes the same state as the copied files.
        moments.push_back({name, folder / number, player.IsInTower(), PlayerSnapshot::Now()});
        fs::copy(folder / player.start, moments.back().folder, fs::copy_options::recursive);
    }
};

// Returns what a restart must not change.
std::vector<std::string> Owned(const PlayerSnapshot& all) {
    // Money and the three chosen sections are compared as text. Other sections are left out, so a
    // restart may change them without failing the test.
    std::vector<std::string> owned{ToJson(all.money)};
    for (const auto& [slot, text] : all.sections)
        if (slot == "GrowthData" || slot == "HeroEquipmentData" || slot == "StageEquipmentData")
            owned.push_back(text);
    return owned;
}
}  // namespace

TEST_F(FirstMinutes, LeadToThirdFloorAlsoIfKilledAtAnyScreen) {
    // Each way to start gets its own data folder. Record copies from the folder named by
    // player.start, so that name and the folder must agree.
    for (const char* start : {"Ok", "IdleOk"}) {
        moments.clear();
        {
            fs::create_directories(folder / start);
            NewPlayer player(folder / start);
            player.start = start;
            // The comma runs Record before each check of the floor, so the screen on which floor 3
            // is reached is recorded too. The limit of 900 seconds is longer than the 600 allowed
            // below, so a slow run still reports its actual time.
            ASSERT_TRUE(player.PlayUntil([&] { return Record(player), player.Floor() == 3; }, 900)) << last;
            EXPECT_LT(player.game.device.Seconds(), 600);
            EXPECT_EQ(player.game.Player().tutorialData.tutorialComplete_Group, 3);
            EXPECT_GE(player.game.Player().GetPlayerGrowthLevel(MasterData::AbilityType::AtkValue), 2);
            auto& equipment = player.game.Equipment();
            EXPECT_EQ(equipment.GetHeroEquipmentEquippedTableData(EquipmentType::HeroWeapon)->Grade, 2);
            EXPECT_THAT(player.game.errors, IsEmpty());
        }
        // The first game has ended with its block, so only one game runs at a time. Each copy is
        // played once, as playing changes it.
        for (const Moment& moment : moments) {
            SCOPED_TRACE(start + (" " + moment.folder.filename().string()) + " " + moment.name);
            NewPlayer player(moment.folder);
            ASSERT_TRUE(player.PlayUntil([&] { return player.IsInTower(); }, 60)) << player.screens.Top();
            // The comparison is skipped for moments outside the tower and for those with floor 1
            // selected. The search would also match 10 to 19, but recording stops at floor 3.
            if (moment.wasInTower &&
                moment.owned.sections[0].second.find("\"SelectStage\":1") == std::string::npos)
                EXPECT_EQ(Owned(PlayerSnapshot::Now()), Owned(moment.owned));
            EXPECT_TRUE(player.PlayUntil([&] { return player.Floor() > 0; }, 100)) << player.screens.Top();
            EXPECT_THAT(player.game.errors, IsEmpty());
            player.game.device.Preferences().DiscardUnsavedChanges();
        }
        // The second start numbers its folders from "00" again, and fs::copy fails on files that
        // exist already.
        for (const Moment& moment : moments) fs::remove_all(moment.folder);
    }
}

// The app is in the background for an hour, or the game restarts. The tutorial must still end, and the menus
// must work.
TEST_F(FirstMinutes, ContinueAfterTutorialIsInterrupted) {
    std::int64_t now = 0;
    {
        // The home folder is the template for all runs below. Uploads must finish before it is
        // copied, and its clock is kept so that each run can be given the same time.
        Spender spender(folder / "home");
        spender.game.link.WaitForUploads();
        now = spender.game.device.UtcTicks();
    }
    // Numbers the runs and thereby their folders, so each one starts from a fresh copy of home.
    int disturbed = 0;
    for (const bool isNewStart : {false, true})
        for (int group = 1; group <= 3; ++group)
            for (int presses = 0; presses < 12; ++presses) {
                SCOPED_TRACE(fmt::format("tutorial {} after {} presses, {}", group, presses,
                                         isNewStart ? "a new start" : "an hour away"));
                const fs::path there = folder / std::to_string(disturbed++);
                fs::copy(folder / "home", there, fs::copy_options::recursive);
                Spender spender(there, now);
                ScreenDriver screens(spender.game);
                // Marks the earlier groups as done, so that the wanted one comes next: for group
                // 3, groups up to 2 are complete.
                spender.game.CompleteTutorialsUpTo(group - 1);
                spender.game.page->GoPlayIdleMode();
                spender.game.Run(1);
                ASSERT_TRUE(ScreenDriver::IsInTutorial());
                for (int i = 0; i < presses; ++i) screens.FollowTutorial(), spender.game.Run(0.3);
                // The presses alone have finished this tutorial, so more of them would leave
                // nothing to interrupt. Goes on to the next group.
                if (!ScreenDriver::IsInTutorial()) break;
                if (isNewStart) {
                    Brisel::Helper::DataHelper::RestartGame();
                    spender.game.Run(1);
                    spender.EnterTower();
                } else {
                    spender.game.device.SendEvent({DeviceEvent::PAUSE});
                    // This frame lets the game handle the pause before the clock jumps. The hour
                    // then passes in one frame, with the resume event already waiting.
                    spender.game.app.RunFrame();
                    spender.game.device.DelayNextFrame(3600);
                    spender.game.device.SendEvent({DeviceEvent::RESUME});
                    spender.game.Run(1);
                }
                // RunUntil calls the action before each frame, so a button is pressed about every
                // 0.3 seconds until the tutorial ends or 60 seconds have passed.
                EXPECT_TRUE(spender.game.RunUntil([] { return !ScreenDriver::IsInTutorial(); }, 60,
                                                  [&] { screens.PressNext(), spender.game.Run(0.3); }))
                    << screens.Top();
                if (spender.game.page->GetGameMode() == GameMode::Manual)
                    continue;  // the tutorial has started a floor
                EXPECT_TRUE(spender.menus.CloseAll()) << screens.Top();
                spender.menus.Open("Home");
                EXPECT_TRUE(spender.game.CanTouch("nextStageButton"));
                // With all menus closed, going back must ask whether to leave the game. A leftover
                // popup would take the key instead.
                spender.game.PressBack();
                spender.game.Run(0.5);
                EXPECT_EQ(screens.Top(), "GameExitPopup");
                EXPECT_THAT(spender.game.errors, IsEmpty());
            }
}
