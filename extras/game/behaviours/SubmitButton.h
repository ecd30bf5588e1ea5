// Button that can click itself after a timeout; an image shows the remaining time.
#pragma once
#include "engine/ui/controls/Button.h"

namespace Brisel::Behaviours {
class SubmitButton : public Engine::Component {
public:
    Engine::ControlEvent<> onSubmit;
    std::function<void()> onTimeOver;

    void StartTimer();
    void StopTimer() { _isCounting = false; }
    void OnTimeOver();
    void OnClick();

    void OnFrame() override;

private:
    Engine::Ref<Engine::Image> autoSubmitTimeImage;
    float autoSubmitTime = 0, _remaining = 0;  // seconds
    bool isSubmitDuringTimeOver = true, _isCounting = false;

    BOOST_DESCRIBE_CLASS(SubmitButton, (Engine::Component), (onSubmit, StartTimer, StopTimer, OnClick), (),
                         (autoSubmitTimeImage, autoSubmitTime, isSubmitDuringTimeOver))
};
}  // namespace Brisel::Behaviours
