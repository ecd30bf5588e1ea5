// The complete progress of a player, as held by the models, by the device's storage or by the backend.
#pragma once
#include "engine/base/Json.h"
#include "game/boot/ZantorSaveBackend.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/player/saves/ServerItemId.h"
#include "tests/journeys/RandomActions.h"

// The three factories fill the same shape, so that the progress held in one place can be compared
// with that in another. Sections are compared by position as well as by text. Now and OnBackend
// share one list of slots, since OnBackend starts from a copy of Now. Stored lists the slots by
// enum value instead, so its result lines up with that of another Stored.
struct PlayerSnapshot {
    std::vector<std::pair<std::string, std::string>> sections;  // by backend slot
    // Amounts stand at the index that their currency has in RandomActions::CURRENCIES.
    RandomActions::Amounts money{};

    // Writes the live view models as JSON. The texts are compared literally, so a section that is
    // spelt by hand, such as PurchaseData, has to match the stored text character for character.
    static PlayerSnapshot Now() {
        using Engine::ToJson;
        auto& player = Engine::App().project.Resolve<Brisel::ViewModel::PlayerViewModel>();
        auto& shop = Engine::App().project.Resolve<Brisel::ViewModel::ShopViewModel>();
        auto& equipment = Engine::App().project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
        PlayerSnapshot all;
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
            all.money[i] = player.GetCurrency(RandomActions::CURRENCIES[i]);
        return all;
    }

    // Waits for all uploads, then reads the backend. Pickups that are still only on the device are added.
    static PlayerSnapshot OnBackend() {
        auto& app = Engine::App();
        // Frames run during the wait. After 100 real seconds it gives up and reads what the
        // backend has by then.
        for (double end = Engine::RealSeconds() + 100;
             Brisel::KX_ServerDataManager::Instance().IsUploading() && Engine::RealSeconds() < end;)
            app.RunFrame();
        // The models supply the slot names and the fallback texts. A slot for which the backend
        // returns no data keeps the model's text and so shows no difference from the models.
        PlayerSnapshot there = Now();
        there.money = {};
        bool isOver = false;
        // The task writes to locals through references, so this function must not return before
        // isOver is set.
        app.Run([&]() -> Engine::Task<> {
            Brisel::ZantorSaveBackend backend;
            for (auto& [slot, text] : there.sections)
                text = (co_await backend.LoadStorage(slot)).data.value_or(text);
            const auto items = co_await backend.RetrieveItems();
            for (std::size_t i = 0; i < there.money.size(); ++i)
                there.money[i] = static_cast<int>(
                    Brisel::AmountOf(items.totals, Brisel::ServerItemId::Of(RandomActions::CURRENCIES[i])));
            isOver = true;
        });
        while (!isOver) app.RunFrame();
        auto& player = app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
        // Without this, coins picked up but not yet sent would look like a loss.
        for (std::size_t i = 0; i < there.money.size(); ++i)
            there.money[i] += player.GetCurrencyForTempItemList(RandomActions::CURRENCIES[i]);
        return there;
    }
    // Reads every section exactly as stored. The money comes from the models.
    static PlayerSnapshot Stored() {
        constexpr double LONGEST = 10;  // seconds
        // The loop casts 0 to SLOTS - 1 to the enum, so the enumerators have to be consecutive and
        // start at zero.
        constexpr std::size_t SLOTS =
            boost::mp11::mp_size<boost::describe::describe_enumerators<Brisel::ServerStorageId>>::value;
        // Shared with the task, because the wait below may give up while the task is still
        // loading.
        const auto all = std::make_shared<PlayerSnapshot>();
        all->money = Now().money;
        Engine::App().Run([all]() -> Engine::Task<> {
            for (std::size_t slot = 0; slot < SLOTS; ++slot) {
                const auto id = static_cast<Brisel::ServerStorageId>(slot);
                const auto found = co_await Brisel::KX_ServerDataManager::Instance().LoadStorageAsync(id);
                // A question mark stands for a slot that failed to load, an empty text for one
                // that loaded without data, so the two never look alike.
                all->sections.emplace_back(Engine::ToText(id),
                                           found.isLoaded ? found.data.value_or("") : "?");
            }
        });
        // If time runs out, the result has fewer sections, which DifferenceTo reports.
        const double end = Engine::RealSeconds() + LONGEST;
        while (all->sections.size() < SLOTS && Engine::RealSeconds() < end) Engine::App().RunFrame();
        return *all;
    }

    // Describes the differences; empty if there are none.
    std::string DifferenceTo(const PlayerSnapshot& other) const {
        std::string found;
        if (money != other.money)
            found = "money " + Engine::ToJson(money) + " or " + Engine::ToJson(other.money) + " ";
        // Runs to the end of the longer list, so a section missing on either side counts. For
        // example, 13 sections against 11 add "a section less" twice.
        for (std::size_t i = 0; i < std::max(sections.size(), other.sections.size()); ++i)
            if (i >= sections.size() || i >= other.sections.size())
                found += "a section less ";
            else if (sections[i] != other.sections[i])
                found +=
                    sections[i].first + ": " + sections[i].second + " or " + other.sections[i].second + " ";
        return found;
    }
};
