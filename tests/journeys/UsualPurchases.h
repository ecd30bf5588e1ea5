// Spends the player's gold and coins at home as most players would: what is cheapest of growth, boxes, and the
// better thing of each kind.
#pragma once
#include <limits>
#include "engine/core/Application.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/AllTables.h"
#include "game/tables/CellParser.h"
#include "game/tables/TableExtension.h"
#include "packages/utility/Util.h"

class UsualPurchases {
public:
    UsualPurchases()
        : _player(Engine::App().project.Resolve<Brisel::ViewModel::PlayerViewModel>()),
          _equipment(Engine::App().project.Resolve<Brisel::ViewModel::EquipmentViewModel>()) {}
    void Make() {
        OpenBoxes();
        Grow();
    }

private:
    using Util = VelmorGames::Utility::Util;
    using CurrencyType = MasterData::CurrencyType;
    using Thing = MasterData::HeroEquipmentTable;

    // Whatever is cheapest, as long as there is gold.
    void Grow() {
        using namespace MasterData::Extension;
        for (;;) {
            const MasterData::PlayerGrowthTable* cheapest = nullptr;
            int least = std::numeric_limits<int>::max();
            for (const auto* stat : TableExtension::GetPlayerGrowthTableList()) {
                const auto& values =
                    TableExtension::GetPlayerGrowthValueTableListFromAbility(stat->AbilityType);
                const int level = _player.GetPlayerGrowthLevel(stat->AbilityType);
                if (level >= _player.GetMaxLevel(values, _player.stageData.ReachedMaxStage)) continue;
                const int price = _player.GetGrowthCostForNext(*stat, values, level, 1);
                if (price >= 1 && price < least) least = price, cheapest = stat;
            }
            if (!cheapest || !_player.IsEnoughCurrency(CurrencyType::Gold, least))
                return _player.SaveGrowthData();
            _player.SubCurrency(CurrencyType::Gold, least);
            _player.AddPlayerGrowthLevel(cheapest->AbilityType, 1);
        }
    }

    void OpenBoxes() {
        using namespace MasterData::Extension;
        const MasterData::Shop& box = *TableExtension::GetShopTable(MasterData::ShopId::BoxNormal);
        const int price = box.BoxCosts.back();
        const auto weights = MasterData::CellParser::ParsingList<int>(box.GachaRate);
        while (_player.IsEnoughCurrency(CurrencyType::Coin, price)) {
            _player.SubCurrency(CurrencyType::Coin, price);
            const int grade = Util::RandomPercentageList(weights) + 1;
            Wear(*Util::Choice(TableExtension::GetHeroEquipmentTableListFromGrade(grade)));
        }
    }

    // The better one of each kind. Three alike become one of the next grade.
    void Wear(const Thing& thing) {
        using namespace MasterData::Extension;
        std::vector<std::string> alike;
        for (const auto& held : _equipment.HeroEquipmentList())
            if (held.EquipmentIndex == thing.EquipmentIndex && !held.IsEquip) alike.push_back(*held.UniqueID);
        const auto* merge = TableExtension::GetHeroEquipmentMergeTableFromGrade(thing.Grade);
        if (thing.Mergable && merge && std::ssize(alike) + 1 >= merge->NeedAmount) {
            for (const std::string& uid : alike) _equipment.RemoveHeroEquipmentModelData(uid);
            return Wear(*TableExtension::GetHeroEquipmentTable(thing.EquipmentLocalIndex, thing.Grade + 1));
        }
        const std::string uid = *_equipment.AddHeroEquipmentModelData(thing.EquipmentIndex, false).UniqueID;
        const auto* worn = _equipment.GetHeroEquipmentEquippedModelData(thing.EquipmentType);
        if (!worn || worn->Grade < thing.Grade)
            _equipment.SetEquipHeroEquipmentModelData(thing.EquipmentType, uid);
    }

    Brisel::ViewModel::PlayerViewModel& _player;
    Brisel::ViewModel::EquipmentViewModel& _equipment;
};
