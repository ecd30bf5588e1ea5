// A progress bar whose label shows its value. It can animate to a new value and return the excess.
// The bars of Brisel are images with a fill amount.
#pragma once
#include "engine/core/Application.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/Text.h"

namespace VelmorGames::Widgets {
// Custom: a format with the value. CustomRatio: a format with value and maximum.
BOOST_DEFINE_ENUM_CLASS(FormatterType, None, Custom, Percent, Ratio, CustomRatio)

class ProgressBarController : public Engine::Component {
public:
    float Value() const { return _slider->Value(); }
    void SetValue(float value) { _slider->SetValue(value); }
    float MaxValue() const { return _slider->Max(); }
    FormatterType GetFormatterType() const { return _formatterType; }

    void SetDisplayFormat(FormatterType formatterType);
    void ChangeDisplayFormat(FormatterType formatterType);  // also updates the label
    void SetValueLabelFormat(const std::string& format) { _customFormatter = format; }
    void OnValueChangedSlider(float value);

    void SetInitializedValue(FormatterType formatterType, float max, float current,
                             const std::string& formatString);
    void SetInitializedValue(FormatterType formatterType, float max, float current);
    void SetInitializedValue(float max, float value);
    void SetInitializedValue(float max) { _slider->SetRange(_slider->Min(), max); }
    bool IsProgressCompleted() const { return Value() >= MaxValue(); }

    // Completes with the amount beyond the maximum; negative if the bar did not fill.
    Engine::Task<float> IncreaseProduction(float increaseAmount);
    // Takes a negative amount. An empty bar starts from full.
    Engine::Task<float> DecreaseProduction(float decreaseAmount);
    // The same with a speed and a callback; they end with the component.
    void coIncreaseProduction(float increaseAmount, float progressSpeed, std::function<void(float)> callback);
    void coDecreaseProduction(float decreaseAmount, float progressSpeed, std::function<void(float)> callback);

    void OnCreate() override;

private:
    using Display = std::string (ProgressBarController::*)(float) const;
    struct Run {
        float start, target, result;
        int number;
        float progress = 0;
    };
    std::string CustomFormat(float value) const;
    std::string DefaultFormatPercent(float value) const;
    std::string DefaultFormatRatio(float value) const;
    Run Begin(float amount, bool grows);
    bool Advance(Run& run, float speed);  // returns false if it has finished or been replaced
    Engine::Task<float> Finish(Run run);
    void StartRun(Run run, float speed, std::function<void(float)> callback);

    Engine::Ref<Engine::Slider> _slider;    // default: on the same object
    Engine::Ref<Engine::Text> _valueLabel;  // default: the first one on this object or below
    FormatterType _formatterType = FormatterType::None;
    std::string _customFormatter = "{0}%";
    Display _textDisplay = nullptr;
    int _runs = 0;  // number of animations so far; only the latest moves the bar

    BOOST_DESCRIBE_CLASS(ProgressBarController, (Engine::Component), (), (),
                         (_slider, _valueLabel, _formatterType, _customFormatter))
};
}  // namespace VelmorGames::Widgets
