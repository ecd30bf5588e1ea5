// Settings and one-time flags that are stored on this device and are not part of the save. State that is
// never stored is in RunState.
#pragma once

namespace ZantorSDK {
class IAuthenticationRepository;
}

namespace Brisel::Helper {
class DataHelper {
public:
    // ---- stored encrypted
    static bool IsCheat();  // developer panels are enabled
    static void SetIsCheat(bool isOn);
    static bool ResetRewardSelectableEquipment_For_v0_1_8();  // old workshop offers were removed
    static void SetResetRewardSelectableEquipment_For_v0_1_8(bool isDone);
    static bool ResetGiftBox_For_v0_1_9();  // old gift boxes were replaced
    static void SetResetGiftBox_For_v0_1_9(bool isDone);
    static bool IsShowedManualModeJoystickMoveNotify();
    static void SetIsShowedManualModeJoystickMoveNotify(bool isShown);

    // ---- plain
    static int HeroIndex();
    static void SetHeroIndex(int index);
    static int IsAgree();  // agreed to the terms: 0 or 1
    static void SetIsAgree(int agreed);
    static int LanguageIndex();  // GameDefine::eLanguage; -1: not chosen yet
    static void SetLanguageIndex(int index);
    static bool IsKorean();
    static bool IsJapanese();

    static ZantorSDK::IAuthenticationRepository& AuthenticationRepository();  // account and session

    static void RestartGame();  // soft restart: loads the title and the save again
};
}  // namespace Brisel::Helper
