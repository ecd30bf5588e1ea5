// The attendance pass: one reward a day for two weeks, and a second one for owners of the premium track.
// Missed rewards can be claimed later; one button claims all that are due.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class AttendancePassController;
class AttendancePassListArea;

class AttendancePassPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnClick_GetAll();
    void OnClick_Purchase();
    void OfferPremium();         // called when a locked reward was clicked
    void ResultGetPassReward();  // shows the rewards that were just claimed

    // ---- for developers
    void OnClick_CheatNextDay();
    void OnClick_CheatSetEndTime();
    void OnClick_CheatReset();
    void OnClick_CheatPurchaseAttendancePassPremium();
    void OnClick_CheatCancelAttendancePassPremium();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;
    void OnFrame() override;

private:
    bool IsPremium() const;
    bool IsRemainTime() const;
    void RefreshInfo();
    void CheckRemainTime();
    void PurchaseItem();
    void CheatPremium(bool isOwned, const char* done, const char* notNeeded);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::Button> btnGetAll, btnPurchase;
    Engine::Ref<Engine::Text> textTime, textPremiumPrice;
    Engine::Ref<Engine::SceneObject> premiumLockObj, cheatObj;
    Engine::Ref<AttendancePassListArea> passListArea;
    Engine::Ref<AttendancePassController> _attendancePassController;  // the button that opened it
    const MasterData::Shop* _shopTableData = nullptr;                 // the premium track
    double _nextCheck = 0;                                            // real seconds
    int _today = 0;

    BOOST_DESCRIBE_CLASS(
        AttendancePassPopupController, (PopupController),
        (OnClick_GetAll, OnClick_Purchase, OnClick_CheatNextDay, OnClick_CheatSetEndTime, OnClick_CheatReset,
         OnClick_CheatPurchaseAttendancePassPremium, OnClick_CheatCancelAttendancePassPremium),
        (), (btnGetAll, btnPurchase, textTime, textPremiumPrice, premiumLockObj, cheatObj, passListArea))
};
}  // namespace Brisel
