// What the device remembers of the player besides his progress: choices, and things that happen only once.
// What lives only while the game runs stands in RunState.
#pragma once

namespace ZantorSDK {
class IAuthenticationRepository;
}

namespace Brisel::Helper {
class DataHelper {
public:
    // ---- hidden from curious eyes
    static bool IsCheat();  // the developer's panels are open
    static void SetIsCheat(bool isOn);
    static bool ResetRewardSelectableEquipment_For_v0_1_8();  // old offers have been cleaned up
    static void SetResetRewardSelectableEquipment_For_v0_1_8(bool isDone);
    static bool ResetGiftBox_For_v0_1_9();
    static void SetResetGiftBox_For_v0_1_9(bool isDone);
    static bool IsShowedManualModeJoystickMoveNotify();
    static void SetIsShowedManualModeJoystickMoveNotify(bool isShown);

    // ---- plain
    static int HeroIndex();
    static void SetHeroIndex(int index);
    static int IsAgree();  // to the terms: 0 or 1
    static void SetIsAgree(int agreed);
    static int LanguageIndex();  // GameDefine::eLanguage; -1: none has been chosen
    static void SetLanguageIndex(int index);
    static bool IsKorean();
    static bool IsJapanese();

    static ZantorSDK::IAuthenticationRepository& AuthenticationRepository();  // his account and session

    static void RestartGame();  // from the beginning, without asking again what was asked at the start
};
}  // namespace Brisel::Helper
