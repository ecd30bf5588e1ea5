// For developers: gives things, money and box keys, and sets back what only time would.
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
    // ---- things, by the index that was typed or picked
    void OnChangeInput();
    void SetInputEquipmentIndex(int equipmentIndex);
    void OnClick_FindList_Hero_Equipment(int equipmentType);
    void OnClick_AddEquipment(int amount);
    void OnClick_CheatResetHeroEquipment();  // all that is not worn goes

    // ---- money and keys; 0 takes all of it away
    void OnClick_CheatAddGold(int add);
    void OnClick_CheatAddCoin(int add);
    void OnClick_CheatBoxKey(int boxType);

    // ---- what only time would set back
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
    const MasterData::HeroEquipmentTable* _thing = nullptr;  // of the index; null: none

    BOOST_DESCRIBE_CLASS(CheatGetEquipmentPopupController, (PopupController),
                         (OnChangeInput, OnClick_FindList_Hero_Equipment, OnClick_AddEquipment,
                          OnClick_CheatResetHeroEquipment, OnClick_CheatAddGold, OnClick_CheatAddCoin,
                          OnClick_CheatBoxKey, OnClick_CheatResetAd, OnClick_CheatResetGiftBox,
                          OnClick_CheatNoAds, OnClick_CheatResetAttendancePass),
                         (),
                         (inputField, textEquipmentType, textEquipmentName, textEquipmentGrade, toastMessage))
};
}  // namespace Brisel
