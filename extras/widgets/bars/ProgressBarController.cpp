/*
 * Keeps a slider and its label in step: a handler on the slider's onValueChanged writes the label
 * in the chosen format. SetDisplayFormat picks a member function for this, except for CustomRatio,
 * which needs two arguments. An animation starts in Begin, which fixes start, target and result in
 * a Run. Advance then moves it step by step, from a coroutine (Finish) or a routine (StartRun).
 * Runs share the counter _runs, so a new one ends the one before it.
 */
#include "extras/widgets/bars/ProgressBarController.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(ProgressBarController)
using Engine::Format;

void ProgressBarController::OnCreate() {
    if (!_slider) _slider = Owner().Get<Engine::Slider>();
    if (!_valueLabel) _valueLabel = Owner().GetBelow<Engine::Text>(Engine::SceneObject::EVEN_INACTIVE);
    SetDisplayFormat(_formatterType);
    _slider->onValueChanged.Subscribe(*this, [this](float value) { OnValueChangedSlider(value); });
}

// ---- the label

void ProgressBarController::SetDisplayFormat(FormatterType formatterType) {
    _formatterType = formatterType;
    switch (formatterType) {
        case FormatterType::Percent:
            _textDisplay = &ProgressBarController::DefaultFormatPercent;
            break;
        case FormatterType::Ratio:
            _textDisplay = &ProgressBarController::DefaultFormatRatio;
            break;
        case FormatterType::Custom:
            _textDisplay = &ProgressBarController::CustomFormat;
            break;
        case FormatterType::CustomRatio:
            _textDisplay = nullptr;
            break;
        // None arrives here and uses _customFormatter: with its default, a value of 40 shows as
        // 40%. If that format is empty, _textDisplay keeps its earlier function.
        default:
            if (!_customFormatter.empty())
                _textDisplay = &ProgressBarController::CustomFormat;
            else
                Log::Error("ProgressBarController",
                           Format(" : Attempts to create a delegate using an unacceptable {0} ({1})",
                                  "FormatterType", formatterType));
    }
}

void ProgressBarController::ChangeDisplayFormat(FormatterType formatterType) {
    SetDisplayFormat(formatterType);
    OnValueChangedSlider(Value());
}

void ProgressBarController::OnValueChangedSlider(float value) {
    if (!_valueLabel) return;
    if (_formatterType == FormatterType::CustomRatio)
        _valueLabel->SetText(Format(_customFormatter, value, MaxValue()));
    else if (_formatterType < FormatterType::CustomRatio && _textDisplay)
        _valueLabel->SetText((this->*_textDisplay)(value));
}

std::string ProgressBarController::CustomFormat(float value) const {
    const std::string number = Format("{0:N0}", value);
    return _customFormatter.empty() ? number : Format(_customFormatter, number);
}

std::string ProgressBarController::DefaultFormatPercent(float value) const {
    // Rounds down, so 199 of 200 shows 99%, not 100%. A maximum of 0 shows 0% instead of dividing
    // by it.
    return Format("{0}%", MaxValue() > 0 ? Engine::Floor(value * 100 / MaxValue()) : 0);
}

std::string ProgressBarController::DefaultFormatRatio(float value) const {
    // Truncates first, because N0 alone would round 9.7 of 10 up to 10 / 10.
    return Format("{0:N0} / {1:N0}", Engine::Truncate(value), MaxValue());
}

void ProgressBarController::SetInitializedValue(FormatterType formatterType, float max, float current,
                                                const std::string& formatString) {
    // Must be stored first: the call below picks the formatter and writes the label with it.
    _customFormatter = formatString;
    SetInitializedValue(formatterType, max, current);
}

void ProgressBarController::SetInitializedValue(FormatterType formatterType, float max, float current) {
    SetInitializedValue(max);
    SetValue(current);
    ChangeDisplayFormat(formatterType);
}

void ProgressBarController::SetInitializedValue(float max, float value) {
    SetInitializedValue(max);
    SetValue(value);
    OnValueChangedSlider(Value());
}

// ---- animation to a new value

// An amount with the wrong sign is applied at once.
ProgressBarController::Run ProgressBarController::Begin(float amount, bool grows) {
    // A decrease from 0 counts from full: with a maximum of 100 and an amount of -30, the run goes
    // from 100 to 70.
    if (!grows && Value() == 0) SetValue(MaxValue());
    const float start = Value(), end = start + amount;
    // The target is clamped, the result is not: 80 + 50 with a maximum of 100 stops at 100 and
    // gives 30, while 80 + 10 gives -10. A decrease gives the unclamped end, so 20 - 50 gives -30.
    const Run run{start, std::clamp(end, _slider->Min(), MaxValue()), grows ? end - MaxValue() : end,
                  ++_runs};
    if (grows ? amount < 0 : amount > 0) SetValue(run.target);
    return run;
}

bool ProgressBarController::Advance(Run& run, float speed) {
    // A newer Begin has taken over the bar. The caller still delivers this run's result.
    if (run.number != _runs) return false;
    const bool grows = run.target > run.start;
    // A slider with integer steps may never reach the target exactly.
    if (run.progress >= 1 || (grows ? Value() >= run.target : Value() <= run.target)) {
        SetValue(run.target);
        return false;
    }
    run.progress += static_cast<float>(Engine::App().time.frameLength) * speed;
    // Counts from run.start, not from Value(), so rounding by the slider does not add up over the
    // frames.
    SetValue(run.progress >= 1 ? run.target : run.start + run.progress * (run.target - run.start));
    return true;
}

constexpr float TASK_SPEED = 3.5f, ROUTINE_SPEED = 15;  // full animations per second

Engine::Task<float> ProgressBarController::IncreaseProduction(float increaseAmount) {
    // Begin runs here, not in the coroutine, so an older run is replaced at the time of the call.
    return Finish(Begin(increaseAmount, true));
}

Engine::Task<float> ProgressBarController::DecreaseProduction(float decreaseAmount) {
    return Finish(Begin(decreaseAmount, false));
}

// Takes the run by value, so that the coroutine owns its progress across frames.
Engine::Task<float> ProgressBarController::Finish(Run run) {
    while (Advance(run, TASK_SPEED)) co_await Engine::NextFrame();
    co_return run.result;
}

void ProgressBarController::coIncreaseProduction(float increaseAmount, float progressSpeed,
                                                 std::function<void(float)> callback) {
    StartRun(Begin(increaseAmount, true), ROUTINE_SPEED * progressSpeed, std::move(callback));
}

void ProgressBarController::coDecreaseProduction(float decreaseAmount, float progressSpeed,
                                                 std::function<void(float)> callback) {
    StartRun(Begin(decreaseAmount, false), ROUTINE_SPEED * progressSpeed, std::move(callback));
}

void ProgressBarController::StartRun(Run run, float speed, std::function<void(float)> callback) {
    StartRoutine([this, run, speed, callback = std::move(callback)]() mutable {
        if (Advance(run, speed)) return true;
        if (callback) callback(run.result);
        return false;
    });
}
}  // namespace VelmorGames::Widgets
