// Opens each of the screens that appear during or after a floor.
#pragma once
#include "game/battle/monsters/MonsterManager.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/player/saves/ServerItemId.h"
#include "tests/journeys/ScreenDriver.h"

// A fight that the test can win or lose at any time.
struct Fight {
    using CurrencyType = MasterData::CurrencyType;
    using EquipmentType = MasterData::EquipmentType;
    // Declared before screens, which keeps a reference to it; members are built in this order.
    StageGame game;
    ScreenDriver screens{game};

    explicit Fight(int stage) : Fight(StageStart{.stage = stage}) {}
    explicit Fight(const StageStart& start) : game(start) { game.Run(3); }

    void Win() {
        // Marks the floor as cleared instead of fighting. The extra 1.2 s after leaving the field
        // let the first popup settle.
        game.Clock().SetStageClear();
        Reach([&] { return !screens.IsOnTheField(); });
        game.Run(1.2);
    }
    void Lose() {
        Reach([&] {
            // Runs again at each check, so a hit that did nothing is repeated; at zero HP the hits
            // stop.
            if (game.Hero().GetNowHp() > 0) game.Hero().AddHp(-1'000'000);  // it may dodge, or be in fever
            return screens.Top() == "GameOverAniPopup";
        });
        game.Run(3.5);
    }
    void WatchAd(const std::string& button) { screens.PressAndWait(button, 2); }

    int SavedAmount(CurrencyType type) {
        const int item = Brisel::ServerItemId::Of(type);
        return static_cast<int>(Brisel::KX_ServerDataManager::Instance().GetItem(item));
    }
    // Takes the first entry of the grade 1 list, which must not be empty.
    static int SomeWeapon() {
        return MasterData::Extension::TableExtension::GetStageEquipmentTableListForGrade(1)[0]
            ->EquipmentIndex;
    }
    int Relics() { return game.Equipment().GetTotalEquippedRelicCount(); }
    bool IsInCamp() { return game.page->GetGameMode() == GameMode::Auto; }

    // ---- each screen, from the fight of a boss floor

    void GoTo(const std::string& screen) {
        // Waits 0.6 s after each press, so that the next press meets the new screen.
        const auto press = [this](const char* button) { screens.PressAndWait(button, 0.6); };
        // The only screen that needs a defeat, so it must return before Win().
        if (screen == "GameOverAniPopup") return Lose();
        if (screen == "PausePopup" || screen == "GiveUpConfirmPopup") {
            press("Pause");
            if (screen != "PausePopup") press("GiveUp");
            return;
        }
        Win();
        // A boss floor may show several boxes before the results. The loop stops at once if the
        // box itself is wanted.
        while (screens.Top() != screen && screens.Top() == "BossBoxOpenPopup")
            press(game.Find("Use") ? "Use" : "Ok");
        game.Run(1);
        if (screens.Top() == screen) return;
        // Must precede the press of Ok, so that the rewards hold at least one weapon whose icon
        // can be pressed below.
        game.Equipment().AddStageEquipmentModelData(EquipmentType::StageWeapon, SomeWeapon());
        press("Ok");
        game.Run(1);
        if (screen == "EquipmentInfoPopup")
            screens.PressIcon(
                *game.Equipment().GetStageEquipmentList(EquipmentType::StageWeapon)[0]->UniqueID);
        if (screen == "StageClearAbilityInfoPopup") press("AbilityInfo");
    }
    static constexpr const char* SCREENS[] = {
        "PausePopup",         "GiveUpConfirmPopup",        "GameOverAniPopup",
        "BossBoxOpenPopup",   "StageClearResultPopup",     "StageClearRewardPopup",
        "EquipmentInfoPopup", "StageClearAbilityInfoPopup"};

private:
    // Throws after 20 s, so that a stuck fight ends the test before later presses hit the wrong
    // screen.
    template <class F>
    void Reach(F holds) {
        if (!game.RunUntil(holds, 20)) throw std::logic_error("the fight does not end");
    }
};
