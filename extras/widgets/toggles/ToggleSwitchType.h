// A switch with an on and an off picture, each with a label; one pair is visible.
// Brisel uses VNToggle instead.
#pragma once
#include "engine/core/Reactive.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace VelmorGames::Widgets {
class ToggleSwitchType : public Engine::Component {
public:
    void ChangeToggleValue(bool value);
    void SetState(bool value);
    Engine::Event<bool>& ToggleStateObservable() { return _state; }

    void OnCreate() override;

private:
    Engine::Ref<Engine::Toggle> _toggle;
    Engine::Ref<Engine::Image> _onImage, _offImage;
    Engine::Ref<Engine::Text> _onLabel, _offLabel;
    Engine::Event<bool> _state;

    BOOST_DESCRIBE_CLASS(ToggleSwitchType, (Engine::Component), (SetState), (),
                         (_toggle, _onImage, _offImage, _onLabel, _offLabel))
};
}  // namespace VelmorGames::Widgets
