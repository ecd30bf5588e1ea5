// Spends keys, coins and gold in camp as most players do: opens boxes, equips the better item of each kind,
// merges three equal ones, and buys the cheapest growth. It presses the buttons of the menus.
#pragma once
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"
#include "tests/journeys/CampMenus.h"
#include "tests/journeys/StageGame.h"

// Works through a fixed round of camp spending, and finds out before each press what can still be
// done. MergeThree, EquipBetter and CheapestInReach look at the player's present state and yield
// one action or none, so Make and Grow repeat them until nothing is left. Boxes come first because
// their items feed the merges. Merging precedes equipping, since a worn copy no longer counts
// towards a merge. The round ends on Home.
class UsualPurchases {
public:
    explicit UsualPurchases(StageGame& game) : _game(game), _menus(game) {}
    void Make() {
        OpenBoxes();
        while (MergeThree())
            ;
        while (EquipBetter())
            ;
        Grow();
        _menus.Open("Home");
    }

private:
    using Item = Brisel::ViewModel::HeroEquipmentModelData;

    Brisel::ViewModel::EquipmentViewModel& Equipment() {
        return _game.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
    }

    // Opens each kind of box with its own keys, and spends coins only on the normal one.
    void OpenBoxes() {
        using MasterData::CurrencyType;
        const int price = MasterData::Extension::TableExtension::GetShopTable(MasterData::ShopId::BoxNormal)
                              ->BoxCosts.back();
        // Normal keys stand before coins, which use the same button: coins are touched only once
        // those keys have run out.
        const std::tuple<CurrencyType, int, const char*> boxes[] = {
            {CurrencyType::BoxKeySpecial, 1, "BoxSpecial/Front/Open1"},
            {CurrencyType::BoxKeyAdvance, 1, "BoxOther/Box2/Open2"},
            {CurrencyType::BoxKeyNormal, 1, "BoxOther/Box1/Open2"},
            {CurrencyType::Coin, price, "BoxOther/Box1/Open2"}};
        for (const auto& [money, amount, button] : boxes)
            while (_game.Player().IsEnoughCurrency(money, amount)) {
                _menus.Open("Shop");
                _menus.PressInShop(button);
                // Without this exception a press that opens nothing would spend nothing either,
                // and the loop would go on forever.
                if (!_menus.CloseBox()) throw std::logic_error(std::string("no box opens after ") + button);
            }
    }

    // Gathers unworn items by index until one group reaches NeedAmount: if that is 3, the third
    // copy triggers the merge. It returns at once, so it does not walk on through a list that the
    // merge may have changed.
    bool MergeThree() {
        using namespace MasterData::Extension;
        std::map<int, std::vector<std::string>> alike;
        for (const Item& item : Equipment().HeroEquipmentList()) {
            if (item.IsEquip) continue;
            const auto* merge = TableExtension::GetHeroEquipmentMergeTableFromGrade(item.Grade);
            auto& same = alike[item.EquipmentIndex];
            same.push_back(*item.UniqueID);
            if (!merge || !TableExtension::GetHeroEquipmentTable(item.EquipmentIndex)->Mergable ||
                std::ssize(same) < merge->NeedAmount)
                continue;
            _menus.Merge(std::vector(same));
            return true;
        }
        return false;
    }

    // Only a strictly higher grade replaces a worn item; an empty place takes any. With equal
    // grades allowed, two items could replace each other without end.
    bool EquipBetter() {
        for (const Item& item : Equipment().HeroEquipmentList()) {
            const auto* equipped = Equipment().GetHeroEquipmentEquippedModelData(item.EquipmentType);
            if (item.IsEquip || (equipped && equipped->Grade >= item.Grade)) continue;
            _menus.Equip(std::string(*item.UniqueID));
            return true;
        }
        return false;
    }

    void Grow() {
        while (const MasterData::PlayerGrowthTable* stat = CheapestInReach()) {
            _menus.Open("Growth");
            ListView& list = *_game.Find("Growth")->GetBelow<ListView>();
            const auto& stats = MasterData::Extension::TableExtension::GetPlayerGrowthTableList();
            // Finds the row by its address, since CheapestInReach takes its pointer from this same
            // list.
            const auto row = std::find(stats.begin(), stats.end(), stat) - stats.begin();
            list.JumpTo(static_cast<int>(row));
            // The cells are read only after the jump has had some frames to take effect.
            _game.Run(0.05);
            for (const CellView* cell : list.ActiveCells())
                if (cell->dataIndex == row)
                    _game.device.Tap(_game.CentreOf(cell->Owner().GetBelow<Button>()->Owner()));
            _game.Run(0.15);
        }
    }
    // Starting at gold + 1 lets a price equal to the gold pass: with 100 gold, 100 is accepted and
    // 101 is not. Of equal prices the first wins. Null ends Grow.
    const MasterData::PlayerGrowthTable* CheapestInReach() {
        using namespace MasterData::Extension;
        auto& player = _game.Player();
        const MasterData::PlayerGrowthTable* cheapest = nullptr;
        int least = player.Gold() + 1;
        for (const auto* stat : TableExtension::GetPlayerGrowthTableList()) {
            const auto& values = TableExtension::GetPlayerGrowthValueTableListFromAbility(stat->AbilityType);
            const int level = player.GetPlayerGrowthLevel(stat->AbilityType);
            if (level >= player.GetMaxLevel(values, player.stageData.ReachedMaxStage)) continue;
            const int price = player.GetGrowthCostForNext(*stat, values, level, 1);
            if (price >= 1 && price < least) least = price, cheapest = stat;
        }
        return cheapest;
    }

    // Must outlive this object, which only refers to it.
    StageGame& _game;
    CampMenus _menus;
};
