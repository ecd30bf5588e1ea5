// Settings for volume and vibration. Changes apply at once; Save keeps them for the next start.
#pragma once
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"

namespace Brisel {
class GameSettingController : public Engine::Component {
public:
    void Init();  // shows the current settings
    void SetBtnVibrate();
    void SfxSlider_ValueChanged(float value);
    void MusicSlider_ValueChanged(float value);
    void OnClick_Vibrate();
    void Save();

    void OnCreate() override;

private:
    Engine::Ref<Engine::Slider> sfxSlider, musicSlider;
    Engine::Ref<Engine::SceneObject> vibrateOffObj, vibrateOnObj;

    BOOST_DESCRIBE_CLASS(GameSettingController, (Engine::Component), (OnClick_Vibrate), (),
                         (sfxSlider, musicSlider, vibrateOffObj, vibrateOnObj))
};
}  // namespace Brisel
