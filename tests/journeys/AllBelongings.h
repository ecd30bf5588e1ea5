// All that the player has, as his models hold it now, or as the backend does.
#pragma once
#include <gtest/gtest.h>
#include "engine/base/Json.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "tests/journeys/RandomDeeds.h"

// A snapshot to compare with another one. Now() holds the models as JSON, Stored() the raw text of
// the backend's slots. Equality also depends on the order of the sections, which is fixed within
// each of the two.
struct AllBelongings {
    std::vector<std::pair<std::string, std::string>> sections;  // by the slots of the backend
    RandomDeeds::Purse money{};

    static AllBelongings Now() {
        using Engine::ToJson;
        auto& player = Engine::App().project.Resolve<Brisel::ViewModel::PlayerViewModel>();
        auto& shop = Engine::App().project.Resolve<Brisel::ViewModel::ShopViewModel>();
        auto& equipment = Engine::App().project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
        AllBelongings all;
        // These are copies as text, so later play does not change a snapshot. The purchases are
        // written by hand from their single flag.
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
        // The place in the purse decides the currency: money[i] belongs to MONEY[i].
        for (std::size_t i = 0; i < all.money.size(); ++i)
            all.money[i] = player.GetCurrency(RandomDeeds::MONEY[i]);
        return all;
    }

    // Every section to the last byte. The money is what he sees.
    static AllBelongings Stored() {
        constexpr double LONGEST = 10;  // seconds
        // Counted from the enum itself, so a new slot is included without a change here. The cast
        // below needs its values to run from 0 without gaps.
        constexpr std::size_t SLOTS =
            boost::mp11::mp_size<boost::describe::describe_enumerators<Brisel::ServerStorageId>>::value;
        // Shared with the task, which may still be loading when the time below runs out.
        const auto all = std::make_shared<AllBelongings>();
        all->money = Now().money;
        Engine::App().Run([all]() -> Engine::Task<> {
            for (std::size_t slot = 0; slot < SLOTS; ++slot) {
                const auto id = static_cast<Brisel::ServerStorageId>(slot);
                // One slot is awaited before the next is asked for, which keeps the sections in
                // the order of the enum.
                const auto found = co_await Brisel::KX_ServerDataManager::Instance().LoadStorage(id);
                EXPECT_TRUE(found.answered);
                // A slot without data is kept as an empty text. The number of sections thus
                // reaches SLOTS even if the backend did not answer, and the check above reports
                // that.
                all->sections.emplace_back(Engine::ToText(id), found.data.value_or(""));
            }
        });
        // Real time, because the frames below drive the task and a missing answer must not hold up
        // the test forever.
        const double end = Engine::RealSeconds() + LONGEST;
        while (all->sections.size() < SLOTS && Engine::RealSeconds() < end) Engine::App().RunFrame();
        EXPECT_EQ(all->sections.size(), SLOTS);
        return *all;
    }

    friend bool operator==(const AllBelongings&, const AllBelongings&) = default;
    // GoogleTest calls this when a comparison fails, and each section gets its own line.
    friend void PrintTo(const AllBelongings& all, std::ostream* out) {
        *out << testing::PrintToString(all.money);
        for (const auto& [name, text] : all.sections) *out << '\n' << name << ' ' << text;
    }
};
