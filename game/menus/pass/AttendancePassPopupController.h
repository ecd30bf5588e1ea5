// The stamp card: two weeks with a stamp a day, and a second one for those who bought the premium track. What
// was missed can be taken later; one button takes all that is due.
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
    void OfferPremium();         // a stamp behind the lock was touched
    void ResultGetPassReward();  // pays out what was just taken, and shows it

    // ---- of the developer's panel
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
    void CheatPremium(bool value, const char* done, const char* notNeeded);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::Button> btnGetAll, btnPurchase;
    Engine::Ref<Engine::Text> textTime, textPremiumPrice;
    Engine::Ref<Engine::SceneObject> premiumLockObj, cheatObj;
    Engine::Ref<AttendancePassListArea> passListArea;
    Engine::Ref<AttendancePassController> _attendancePassController;  // the button that opened it
    const MasterData::Shop* _shopTableData = nullptr;                 // the premium track
    double _nextLook = 0;                                             // real seconds
    int _today = 0;

    BOOST_DESCRIBE_CLASS(
        AttendancePassPopupController, (PopupController),
        (OnClick_GetAll, OnClick_Purchase, OnClick_CheatNextDay, OnClick_CheatSetEndTime, OnClick_CheatReset,
         OnClick_CheatPurchaseAttendancePassPremium, OnClick_CheatCancelAttendancePassPremium),
        (), (btnGetAll, btnPurchase, textTime, textPremiumPrice, premiumLockObj, cheatObj, passListArea))
};
}  // namespace Brisel
