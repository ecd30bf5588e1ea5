// Developer popup: gives equipment, money and box keys, and resets daily limits and purchases.
#pragma once
#include <string>
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class InGameManager;
class ToastMessageForIdle;

class CheatGetEquipmentPopupController : public VelmorGames::Navigation::PopupController {
public:
    // ---- equipment, by the index that was typed or selected
    void OnChangeInput();
    void SetInputEquipmentIndex(int equipmentIndex);
    void OnClick_FindList_Hero_Equipment(int equipmentType);
    void OnClick_AddEquipment(int amount);
    void OnClick_CheatResetHeroEquipment();  // removes everything that is not equipped

    // ---- money and keys; 0 sets the amount to 0
    void OnClick_CheatAddGold(int add);
    void OnClick_CheatAddCoin(int add);
    void OnClick_CheatBoxKey(int boxType);

    // ---- daily limits and purchases
    void OnClick_CheatResetAd();
    void OnClick_CheatResetGiftBox(bool isOnlyTimeReset);
    void OnClick_CheatNoAds(bool isNoAds);
    void OnClick_CheatResetAttendancePass();

private:
    void CheckEquipmentInfo();
    void AddMoney(MasterData::CurrencyType type, int add);
    void SendToastMessage(const std::string& info);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::TextInput> inputField;
    Engine::Ref<Engine::Text> textEquipmentType, textEquipmentName, textEquipmentGrade;
    Engine::Ref<ToastMessageForIdle> toastMessage;
    bool _isValidInput = false;
    const MasterData::HeroEquipmentTable* _item = nullptr;  // row of the typed index; null if there is none

    BOOST_DESCRIBE_CLASS(CheatGetEquipmentPopupController, (PopupController),
                         (OnChangeInput, OnClick_FindList_Hero_Equipment, OnClick_AddEquipment,
                          OnClick_CheatResetHeroEquipment, OnClick_CheatAddGold, OnClick_CheatAddCoin,
                          OnClick_CheatBoxKey, OnClick_CheatResetAd, OnClick_CheatResetGiftBox,
                          OnClick_CheatNoAds, OnClick_CheatResetAttendancePass),
                         (),
                         (inputField, textEquipmentType, textEquipmentName, textEquipmentGrade, toastMessage))
};
}  // namespace Brisel
