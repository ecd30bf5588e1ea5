// A new player, from the title on: accepts the terms, watches the intro, unpacks the hero, follows every
// tutorial and fights. Without instructions, it climbs to the next floor.
#pragma once
#include "tests/journeys/Passage.h"

class Newcomer {
public:
    explicit Newcomer(const std::filesystem::path& folder, std::uint64_t seed = 1) : game(folder, seed) {}

    StageGame game;
    Passage passage{game};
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
        if (!game.page && passage.Top() != "LobbyPage") game.FindPage();
        return game.page != nullptr;
    }
    bool IsFighting() {
        return IsInTower() && passage.IsOnTheField() && game.page->GetGameMode() == GameMode::Manual &&
               game.page->GetStatus() == eInGameStatus::Play;
    }
    bool IsIdle() {
        return IsInTower() && passage.IsOnTheField() && game.page->GetGameMode() == GameMode::Auto;
    }
    int Floor() { return IsFighting() ? game.Player().stageData.SelectStage : 0; }

private:
    template <class F>
    void DoNext(F holds) {
        if (!Passage::IsInLesson() && IsFighting())
            game.PlayUntil([&] { return !IsFighting() || holds(); }, 300);
        else if (!Passage::IsInLesson() && IsIdle())
            Climb();
        else if (!PassDoor())
            passage.Answer();
        game.Run(0.2);
    }
    // Waits a second, since a tutorial may be about to start.
    void Climb() {
        game.Run(1);
        if (Passage::IsInLesson() || !IsIdle()) return;
        if (game.CanTouch("nextStageButton"))
            passage.Climb();
        else if (game.CanTouch("bottomMenuButton_Home"))
            game.Press("bottomMenuButton_Home");  // a tutorial has ended in a menu
    }
    bool PassDoor() {
        const std::pair<const char*, std::vector<const char*>> ways[] = {
            {"AgreePopup", {"TermsOfService/Check", "PrivacyPolicy/Check", "Ok"}},
            {"LobbyPage", {"Start"}},
            {"SelectDefaultEquipmentPopup", {"Near", start}},
            {"ManualTutorialPopup", {"Next"}}};
        for (const auto& [view, buttons] : ways) {
            if (passage.Top() != view) continue;
            for (const char* button : buttons)
                if (const std::string path = std::string(view) + "/" + button; game.CanTouch(path))
                    passage.PressAndLook(path, 0.3);
            return true;
        }
        return false;
    }
};
