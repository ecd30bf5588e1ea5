// Buys on as long as a finger rests on the button of a row: after half a second, twenty times a second. Whatever
// takes the row out of sight ends it, too.
#pragma once
#include "engine/core/Component.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class PlayerGrowthCellView;

class PlayerGrowthButton : public Engine::Component {
public:
    void Init(PlayerGrowthCellView& view);
    void SetEnable();
    void SetDisable() { _isDown = false; }

    void OnPointerDown(Engine::PointerEvent& event) override;
    void OnPointerUp(Engine::PointerEvent& event) override;
    void OnDisable() override { SetDisable(); }
    void OnStep() override;

private:
    Engine::Ref<PlayerGrowthCellView> _view;
    bool _isDown = false;       // and there is something to buy
    bool _isFirstDown = false;  // it has not repeated yet
    StepTimer _flowDownTime;
    float _firstDownWait = 0.5f, _autoTouchDelay = 0.05f;  // seconds

    BOOST_DESCRIBE_CLASS(PlayerGrowthButton, (Engine::Component), (), (), (_firstDownWait, _autoTouchDelay))
};
}  // namespace Brisel
