// A new player, from the title on: accepts the terms, watches the intro, unpacks the hero, follows every
// tutorial and fights. Without instructions, it climbs to the next floor.
#pragma once
#include "tests/journeys/ScreenDriver.h"

class NewPlayer {
public:
    explicit NewPlayer(const std::filesystem::path& folder, std::uint64_t seed = 1) : game(folder, seed) {}

    StageGame game;
    ScreenDriver screens{game};
    const char* start = "Ok";  // button that confirms the first weapon; "IdleOk" opens the camp first

    // Returns false if the condition does not hold in time.
    template <class F>
    bool PlayUntil(F holds, double longest) {
        const double end = game.device.Seconds() + longest;
        while (!holds()) {
            if (game.device.Seconds() > end) return false;
            DoNext(holds);
        }
        return true;
    }

    bool IsInTower() {
        if (!game.page && screens.Top() != "LobbyPage") game.FindPage();
        return game.page != nullptr;
    }
    bool IsFighting() {
        return IsInTower() && screens.IsOnTheField() && game.page->GetGameMode() == GameMode::Manual &&
               game.page->GetStatus() == eInGameStatus::Play;
    }
    bool IsIdle() {
        return IsInTower() && screens.IsOnTheField() && game.page->GetGameMode() == GameMode::Auto;
    }
    int Floor() { return IsFighting() ? game.Player().stageData.SelectStage : 0; }

private:
    template <class F>
    void DoNext(F holds) {
        if (!ScreenDriver::IsInTutorial() && IsFighting())
            game.PlayUntil([&] { return !IsFighting() || holds(); }, 300);
        else if (!ScreenDriver::IsInTutorial() && IsIdle())
            Climb();
        else if (!PassStartScreens())
            screens.PressNext();
        game.Run(0.2);
    }
    // Waits a second, since a tutorial may be about to start.
    void Climb() {
        game.Run(1);
        if (ScreenDriver::IsInTutorial() || !IsIdle()) return;
        if (game.CanTouch("nextStageButton"))
            screens.Climb();
        else if (game.CanTouch("bottomMenuButton_Home"))
            game.Press("bottomMenuButton_Home");  // a tutorial has ended in a menu
    }
    bool PassStartScreens() {
        const std::pair<const char*, std::vector<const char*>> buttonsOfView[] = {
            {"AgreePopup", {"TermsOfService/Check", "PrivacyPolicy/Check", "Ok"}},
            {"LobbyPage", {"Start"}},
            {"SelectDefaultEquipmentPopup", {"Near", start}},
            {"ManualTutorialPopup", {"Next"}}};
        for (const auto& [view, buttons] : buttonsOfView) {
            if (screens.Top() != view) continue;
            for (const char* button : buttons)
                if (const std::string path = std::string(view) + "/" + button; game.CanTouch(path))
                    screens.PressAndWait(path, 0.3);
            return true;
        }
        return false;
    }
};
