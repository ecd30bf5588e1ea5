/*
 * Reads and writes device settings through two stores: KX_PlayerPrefs holds the cheat flag and the
 * one-time flags, and the engine's preferences hold the hero index, the agreement and the
 * language. The getters read the store at each call, except IsCheat, which uses a copy in memory.
 * RestartGame changes no setting; it resets shared state and then loads the title scene.
 */
#include "game/player/DataHelper.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/tables/GameDefine.h"
#include "packages/utility/storage/KX_PlayerPrefs.h"
#include "packages/utility/Util.h"
#include "packages/zantor/session/ObscuredAuthenticationRepository.h"

namespace Brisel::Helper {
using namespace Define::GameDefine;

namespace {
constexpr const char* CHEAT = "KEY_IS_CHEAT";
// These names are storage keys. After a change of name, the flag that a device has already stored
// is no longer found.
constexpr const char* OFFERS_0_1_8 = "ResetRewardSelectableEquipment_For_v0_1_8";
constexpr const char* GIFT_BOX_0_1_9 = "ResetGiftBox_For_v0_1_9";
constexpr const char* JOYSTICK_HINT = "IsShowManualModeJoystickMoveNotify";

// Cached, because battle code reads it in every step and the preferences are slow.
struct CheatFlag {
    // Read once when the object is created; later changes come through SetIsCheat.
    bool isOn = KX_PlayerPrefs::GetBool(CHEAT);
};
Engine::Preferences& Plain() { return Engine::App().device.Preferences(); }
}  // namespace

bool DataHelper::IsCheat() { return Engine::App().Get<CheatFlag>().isOn; }
void DataHelper::SetIsCheat(bool isOn) {
    // Both copies must change: the cached one takes effect at once, the stored one survives the
    // end of the game.
    Engine::App().Get<CheatFlag>().isOn = isOn;
    KX_PlayerPrefs::SetBool(CHEAT, isOn);
}
bool DataHelper::ResetRewardSelectableEquipment_For_v0_1_8() { return KX_PlayerPrefs::GetBool(OFFERS_0_1_8); }
void DataHelper::SetResetRewardSelectableEquipment_For_v0_1_8(bool isDone) {
    KX_PlayerPrefs::SetBool(OFFERS_0_1_8, isDone);
}
bool DataHelper::ResetGiftBox_For_v0_1_9() { return KX_PlayerPrefs::GetBool(GIFT_BOX_0_1_9); }
void DataHelper::SetResetGiftBox_For_v0_1_9(bool isDone) { KX_PlayerPrefs::SetBool(GIFT_BOX_0_1_9, isDone); }
bool DataHelper::IsShowedManualModeJoystickMoveNotify() { return KX_PlayerPrefs::GetBool(JOYSTICK_HINT); }
void DataHelper::SetIsShowedManualModeJoystickMoveNotify(bool isShown) {
    KX_PlayerPrefs::SetBool(JOYSTICK_HINT, isShown);
}

int DataHelper::HeroIndex() { return Plain().GetInt("HeroIndex"); }
void DataHelper::SetHeroIndex(int index) { Plain().SetInt("HeroIndex", index); }
int DataHelper::IsAgree() { return Plain().GetInt(KEY_AGREE); }
void DataHelper::SetIsAgree(int agreed) { Plain().SetInt(KEY_AGREE, agreed); }
// The default of -1 keeps "not chosen" apart from a language with index 0.
int DataHelper::LanguageIndex() { return Plain().GetInt(KEY_LANGUAGE_INDEX, -1); }
void DataHelper::SetLanguageIndex(int index) { Plain().SetInt(KEY_LANGUAGE_INDEX, index); }
bool DataHelper::IsKorean() { return LanguageIndex() == static_cast<int>(eLanguage::Korean); }
bool DataHelper::IsJapanese() { return LanguageIndex() == static_cast<int>(eLanguage::Japanese); }

ZantorSDK::IAuthenticationRepository& DataHelper::AuthenticationRepository() {
    return Engine::App().Get<ZantorSDK::ObscuredAuthenticationRepository>();
}

void DataHelper::RestartGame() {
    // The game may be paused when the restart is requested, so time has to run again.
    VelmorGames::Utility::Util::ResumeTime();
    // Undo locks and muting here: the screens that set them are destroyed before they can.
    NavigationHelper::LockBackKeyProcess(false);
    SharedViews::SetNetworkProgress(false);
    RunState::Get().isQuietVolume = false;
    // Set before the scene change, so that it is in place when the title loads.
    RunState::Get().IsRestart = true;
    NavigationHelper::ChangeScene(Scene::Title, NavigationHelper::SpawnParam(), TransitionType::Fade);
}
}  // namespace Brisel::Helper
