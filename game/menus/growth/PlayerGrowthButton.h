// Repeats the purchase while the button is held: after half a second, twenty times a second. Stops if the row
// is hidden.
#pragma once
#include "engine/core/Component.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class PlayerGrowthCellView;

class PlayerGrowthButton : public Engine::Component {
public:
    void Init(PlayerGrowthCellView& view);
    void SetEnable();  // repeats the upgrade while the button is held
    void SetDisable() { _isDown = false; }

    void OnPointerDown(Engine::PointerEvent& event) override;
    void OnPointerUp(Engine::PointerEvent& event) override;
    void OnDisable() override { SetDisable(); }
    void OnStep() override;

private:
    Engine::Ref<PlayerGrowthCellView> _view;
    bool _isDown = false;       // held, and an upgrade can be bought
    bool _isFirstDown = false;  // not repeated yet
    StepTimer _flowDownTime;
    float _firstDownWait = 0.5f, _autoTouchDelay = 0.05f;  // seconds

    BOOST_DESCRIBE_CLASS(PlayerGrowthButton, (Engine::Component), (), (), (_firstDownWait, _autoTouchDelay))
};
}  // namespace Brisel
