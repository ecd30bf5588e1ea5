/*
 * Counts down frame by frame while the image empties, then reports the end and, if so configured,
 * submits just as a click does.
 */
#include "extras/game/behaviours/SubmitButton.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Brisel::Behaviours {
ENGINE_COMPONENT(SubmitButton)

void SubmitButton::StartTimer() {
    _remaining = autoSubmitTime;
    _isCounting = true;
}

void SubmitButton::OnFrame() {
    if (!_isCounting) return;
    // Checked before the division below, so a timer started with 0 seconds ends here.
    if (_remaining <= 0) return OnTimeOver();
    _remaining -= static_cast<float>(Engine::App().time.frameLength);
    autoSubmitTimeImage->fillAmount = std::max(0.0f, _remaining / autoSubmitTime);
}

void SubmitButton::OnTimeOver() {
    // Stopped before the callbacks, so that onTimeOver can start a new countdown.
    StopTimer();
    if (onTimeOver) onTimeOver();
    if (isSubmitDuringTimeOver) OnClick();
}

void SubmitButton::OnClick() {
    StopTimer();
    onSubmit.Emit();
}
}  // namespace Brisel::Behaviours
