// All that the player has, as his models hold it now.
#pragma once
#include "engine/base/Json.h"
#include "tests/journeys/RandomDeeds.h"

struct AllBelongings {
    std::vector<std::pair<std::string, std::string>> sections;  // by the slots of the backend
    RandomDeeds::Purse money{};

    static AllBelongings Now() {
        using Engine::ToJson;
        auto& player = Engine::App().project.Resolve<Brisel::ViewModel::PlayerViewModel>();
        auto& shop = Engine::App().project.Resolve<Brisel::ViewModel::ShopViewModel>();
        auto& equipment = Engine::App().project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
        AllBelongings all;
        all.sections = {
            {"StageData", ToJson(player.stageData)},
            {"PlayerData", ToJson(player.playerData)},
            {"GrowthData", ToJson(player.GrowthValues())},
            {"TodayTimeStampData", ToJson(shop.todayTimeStamp)},
            {"ShopAdData", ToJson(shop.adCoolDownTimeList)},
            {"PurchaseData", shop.IsNoAds ? R"({"isNoAds":true})" : R"({"isNoAds":false})"},
            {"AttendancePassData", ToJson(shop.attendancePassData)},
            {"HeroData", ToJson(equipment.HeroList())},
            {"HeroEquipmentData", ToJson(equipment.HeroEquipmentList())},
            {"StageEquipmentData", ToJson(equipment.StageEquipmentList())},
            {"SelectableStageEquipmentListData", ToJson(equipment.SelectableStageEquipmentList())},
            {"GiftBoxData", ToJson(player.giftBoxDataList)},
            {"TutorialData", ToJson(player.tutorialData)}};
        for (std::size_t i = 0; i < all.money.size(); ++i)
            all.money[i] = player.GetCurrency(RandomDeeds::MONEY[i]);
        return all;
    }
};
