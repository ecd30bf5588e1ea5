/*
 * Connects two volume sliders and a vibration button to the stored configuration and to the
 * running services. OnCreate subscribes to the sliders, Init shows the stored values, and a change
 * goes both to ConfigHelper and to the service concerned. The change handlers do not call Save, so
 * the owner of these settings has to.
 */
#include "game/popups/GameSettingController.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Slider.h"
#include "game/services/AudioHelper.h"
#include "game/services/ConfigHelper.h"
#include "game/services/VibrationHelper.h"

namespace Brisel {
using Helper::AudioHelper;
ENGINE_COMPONENT(GameSettingController)

void GameSettingController::OnCreate() {
    sfxSlider->onValueChanged.Subscribe(*this, [this](float value) { SfxSlider_ValueChanged(value); });
    musicSlider->onValueChanged.Subscribe(*this, [this](float value) { MusicSlider_ValueChanged(value); });
}

void GameSettingController::Init() {
    sfxSlider->SetValue(ConfigHelper::SfxVolume());
    musicSlider->SetValue(ConfigHelper::MusicVolume());
    SetBtnVibrate();
}

void GameSettingController::SetBtnVibrate() {
    // Both objects follow the same setting in opposite ways, so one of them is active at a time.
    vibrateOnObj->SetActive(ConfigHelper::Vibration());
    vibrateOffObj->SetActive(!ConfigHelper::Vibration());
}

void GameSettingController::SfxSlider_ValueChanged(float value) {
    // Both calls are needed: the first keeps the value for Save, the second applies it to the
    // sound effects at once.
    ConfigHelper::SetSfxVolume(value);
    AudioHelper::SetFxVolume(value);
}

void GameSettingController::MusicSlider_ValueChanged(float value) {
    ConfigHelper::SetMusicVolume(value);
    AudioHelper::SetBgmVolume(value);
}

void GameSettingController::OnClick_Vibrate() {
    // Flips the stored value: if vibration was on, false is stored and the "off" object appears.
    const bool isOn = !ConfigHelper::Vibration();
    ConfigHelper::SetVibration(isOn);
    SetBtnVibrate();
    auto& vibration = Engine::App().Get<Helper::VibrationHelper>();
    // The service is switched before the sample is played, so that turning vibration on can be
    // felt at once; turning it off plays none.
    vibration.SetActive(isOn);
    if (isOn) vibration.PlayPopup();
}

void GameSettingController::Save() { ConfigHelper::Save(); }
}  // namespace Brisel
