// Leads from one floor to the next as most players do: takes the boss boxes, looks at the results, and shops.
// After a defeat it revives while that is free, otherwise it returns to idle play, one floor lower. It reads
// the screens and presses their buttons.
#pragma once
#include "game/items/EquipmentIconCellView.h"
#include "game/player/equipment/StageOffers.h"
#include "game/popups/TutorialManager.h"
#include "game/run/PendingViews.h"
#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"
#include "packages/navigation/SingleNavigation.h"
#include "tests/journeys/StageGame.h"

class ScreenDriver {
public:
    explicit ScreenDriver(StageGame& game) : _game(game) {}

    static std::string Top() { return Game::Top(); }
    bool IsOnTheField() const { return Top() == "GamePage"; }

    // Plays until the floor is won or lost, then continues to idle play. Returns false if that takes too
    // long.
    bool PlayFloor(double longest) {
        while (_game.page->GetGameMode() != GameMode::Auto) {
            if (!_game.PlayUntil([&] { return !IsOnTheField(); }, longest) || !ReturnToField()) return false;
        }
        return true;
    }

    // Passes all screens until the field is visible.
    bool ReturnToField() {
        for (int presses = 0; presses < 60; ++presses) {
            _game.Run(0.4);
            if (IsOnTheField() && !IsScreenPending()) return true;
            PressNext();
        }
        return false;
    }
    // Presses the button that leads on from the current screen.
    void PressNext() {
        if (IsInTutorial())
            FollowTutorial();
        else
            PressNext(Top());
    }

    static bool IsInTutorial() { return Brisel::TutorialManager::Instance().isActiveTutorial; }
    // Presses what the tutorial highlights.
    void FollowTutorial() {
        PressIfThere({"OffLineRewardPopup/Ok", "TutorialPopup/ContentsOpen/Ok", "TutorialPopup/GiftBoxGold",
                      "TutorialPopup/Target", "TutorialPopup/ScreenNext",
                      "ShopGachaResultPopup/TapToContinue"});
    }

    // Starts the next floor from idle play.
    void Climb() { _game.Press(_game.Find("nextStageButton") ? "nextStageButton" : "Climb"); }

    // Opens the workshop from idle play, shops, and returns.
    void VisitWorkshop() {
        PressAndWait("Workshop", 1);
        Shop();
        PressAndWait("stageShopIdleButton", 0.6);
    }
    // Buys, merges and sells in the open workshop.
    void Shop() {
        for (int round = 0; round <= MOST_NEW_OFFERS; ++round) {
            for (int card = 0; card < CARDS; ++card) ConsiderOffer(card);
            MergeEqualWeapons();
            if (!IsNewOfferWorthIt()) return;
            PressAndWait("ResetItem", 0.7);
        }
    }

    void PressAndWait(const std::string& button, double seconds = 0.4) {
        _game.Press(button);
        _game.Run(seconds);
    }
    // Opens the details of an owned weapon or relic.
    void PressIcon(const std::string& uid) {
        for (const auto* cell :
             _game.app.scenes.Find("StageClearWeaponArea")->GetAllBelow<Brisel::EquipmentIconCellView>())
            if (cell->UID() == uid) _game.device.Tap(_game.CentreOf(cell->ItemObject()));
        _game.Run(0.5);
    }

private:
    using EquipmentType = MasterData::EquipmentType;
    using CurrencyType = MasterData::CurrencyType;
    static constexpr int CARDS = 4, MOST_NEW_OFFERS = 3;
    static constexpr int COMMON_COST = 40;  // of an item that justifies paying for new offers

    // The results or the workshop are about to open.
    bool IsScreenPending() const {
        using Brisel::Helper::PendingView, Brisel::Helper::PendingViews;
        return _game.page->GetStatus() == eInGameStatus::Result ||
               PendingViews::Get().Has(PendingView::StageClearRewardPopup);
    }

    void PressNext(const std::string& screen) {
        if (screen == "GameOverAniPopup") return Revive();
        if (screen == "BossBoxOpenPopup") return PressIfThere({"Use", "Ok"});
        if (screen == "StageClearRewardPopup") {
            Shop();
            return PressIfThere({"stageShopIdleButton"});
        }
        if (screen == "NoAdsPurchaseGuidePopup")
            return PressIfThere({"Close"});  // its OK leads into the shop
        PressIfThere({"Ok", "Veil", "Blind", "Close", "Stay"});
    }
    void Revive() { PressIfThere({"FreeRevive", "ReturnIdle", "Ad"}); }
    void PressIfThere(std::initializer_list<const char*> buttons) {
        for (const char* button : buttons)
            if (_game.CanTouch(button)) return PressAndWait(button);
    }

    // ---- shopping

    int Money() const { return _game.Player().GPoint(); }
    int PriceNow(int cost) const {
        return Brisel::StageOffers::GetEquipmentCost(_game.Player().stageData.SelectStage, cost);
    }
    void Buy(int card) { PressAndWait("stageShopBuyButton_" + std::to_string(card), 0.8); }

    void ConsiderOffer(int card) {
        const auto offer =
            _game.Equipment().SelectableStageEquipmentList().at(static_cast<std::size_t>(card));
        if (offer.equipmentType == EquipmentType::StageRelic)
            return ConsiderRelic(card, offer.equipmentIndex);
        if (offer.equipmentType != EquipmentType::StageWeapon) return;
        using namespace MasterData::Extension;
        const auto& row = *TableExtension::GetStageEquipmentTable(offer.equipmentIndex);
        if (PriceNow(row.Cost) > Money()) return;
        const bool merges = _game.Equipment().CheckEnableMerge(row.EquipmentIndex, row.Grade, "none");
        if (_game.Equipment().IsEnableAddWeaponCount() || merges || SellWorseThan(row.Grade)) Buy(card);
    }

    // While weapon slots are free, buy a relic only if enough is left for a weapon.
    void ConsiderRelic(int card, int index) {
        const int price = PriceNow(MasterData::Extension::TableExtension::GetStageRelicTable(index)->Cost);
        if (Money() >= (_game.Equipment().IsEnableAddWeaponCount() ? price * 5 / 2 : price)) Buy(card);
    }

    bool SellWorseThan(int grade) {
        std::string worst;
        for (const auto* held : _game.Equipment().GetStageEquipmentList(EquipmentType::StageWeapon)) {
            const auto* row = _game.Equipment().GetStageEquipmentTableData(*held->UniqueID);
            if (row->Grade < grade) grade = row->Grade, worst = *held->UniqueID;
        }
        if (worst.empty()) return false;
        PressIcon(worst);
        PressAndWait("EquipmentInfoPopup/Sell", 0.5);
        return true;
    }

    // If all slots are taken, merges two equal weapons, which frees one.
    void MergeEqualWeapons() {
        if (_game.Equipment().IsEnableAddWeaponCount()) return;
        for (const auto* held : _game.Equipment().GetStageEquipmentList(EquipmentType::StageWeapon)) {
            const auto* row = _game.Equipment().GetStageEquipmentTableData(*held->UniqueID);
            if (!_game.Equipment().CheckEnableMerge(row->EquipmentIndex, row->Grade, *held->UniqueID))
                continue;
            PressIcon(*held->UniqueID);
            return PressAndWait("EquipmentInfoPopup/Merge", 0.5);
        }
    }

    bool IsNewOfferWorthIt() const {
        const auto& stage =
            MasterData::Extension::TableExtension::GetStageTable(_game.Player().stageData.SelectStage);
        const auto bought = static_cast<float>(_game.Player().playerData.StageRewardResetCount);
        const auto price =
            static_cast<float>(stage.ResetCostItem) * (1 + bought * stage.ResetCostItemRate / 100);
        return Money() >= static_cast<int>(price) + PriceNow(COMMON_COST);
    }

    StageGame& _game;
};
