// A player in camp who has reached floor 7 and completed all tutorials. Tests add money and items. The data
// folder outlives the game.
#pragma once
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "tests/journeys/CampMenus.h"
#include "tests/journeys/StageGame.h"

class Spender {
public:
    static constexpr int FLOOR = 7;
    static constexpr int RING = 3001;  // a kind of item

    explicit Spender(const std::filesystem::path& folder, std::int64_t now = 0) : game(folder) {
        if (now > 0) game.device.SetUtcTicks(now);
        Game::Agree(game.device);
        EnterTower();
    }
    StageGame game;
    CampMenus menus{game};

    // Passes title and lobby. No monsters appear, so that only the player's actions count.
    void EnterTower() {
        if (!game.WalkIntoTower()) throw std::logic_error("the tower does not open");
        game.FindPage();
        if (game.Player().stageData.ReachedMaxStage < FLOOR) UnlockFloors();
        game.Monsters().SetFlowTime(false);
        game.Run(1);
        menus.CloseAll();  // closes pending popups
    }
    Brisel::ViewModel::EquipmentViewModel& Equipment() {
        return game.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
    }
    std::size_t ItemCount() { return Equipment().HeroEquipmentList().size(); }
    // Adds several items of the same kind to the inventory.
    std::vector<std::string> AddEqualItems(int kind, int grade, int amount) {
        const auto* row = MasterData::Extension::TableExtension::GetHeroEquipmentTable(kind, grade);
        std::vector<std::string> uIDs;
        while (amount-- > 0)
            uIDs.push_back(*Equipment().AddHeroEquipmentModelData(row->EquipmentIndex).UniqueID);
        return uIDs;
    }
    // Call after opening the name panel, which focuses its field.
    void TypeName(const std::string& name) {
        for (int i = 0; i < 20; ++i) game.device.Key("Backspace"), game.Run(0.02);
        game.device.Type(name);
        game.Run(0.2);
    }

private:
    void UnlockFloors() {
        auto& player = game.Player();
        player.CheatSetAllCompleteTutorial();
        player.SetPlayedTutorial(true);
        player.SetSelectStage(FLOOR);
        player.SetStageClear();
        game.page->GoPlayIdleMode();
        game.Run(1);
    }
};
