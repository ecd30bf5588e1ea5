// A bar with a label that always says what the bar shows. It can also run to a new value and tell what
// spilled over.
// For games to come: the bars of Brisel are images with a fill amount.
#pragma once
#include "engine/core/Application.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/Text.h"

namespace VelmorGames::Widgets {
// Custom: the value in a text of its own. CustomRatio: value and maximum in one.
BOOST_DEFINE_ENUM_CLASS(FormatterType, None, Custom, Percent, Ratio, CustomRatio)

class ProgressBarController : public Engine::Component {
public:
    float Value() const { return _slider->Value(); }
    void SetValue(float value) { _slider->SetValue(value); }
    float MaxValue() const { return _slider->Max(); }
    FormatterType GetFormatterType() const { return _formatterType; }

    void SetDisplayFormat(FormatterType formatterType);
    void ChangeDisplayFormat(FormatterType formatterType);  // and writes the label anew
    void SetValueLabelFormat(const std::string& format) { _customFormatter = format; }
    void OnValueChangedSlider(float value);

    void SetInitializedValue(FormatterType formatterType, float max, float current,
                             const std::string& formatString);
    void SetInitializedValue(FormatterType formatterType, float max, float current);
    void SetInitializedValue(float max, float value);
    void SetInitializedValue(float max) { _slider->SetRange(_slider->Min(), max); }
    bool IsProgressCompleted() const { return Value() >= MaxValue(); }

    // What went beyond the full bar; negative if it did not fill.
    Engine::Task<float> IncreaseProduction(float increaseAmount);
    // Ask with a negative amount. An empty bar starts again from full.
    Engine::Task<float> DecreaseProduction(float decreaseAmount);
    // The same at a speed of one's own, run by the component; the result goes to the callback.
    void coIncreaseProduction(float increaseAmount, float progressSpeed, std::function<void(float)> callback);
    void coDecreaseProduction(float decreaseAmount, float progressSpeed, std::function<void(float)> callback);

    void OnCreate() override;

private:
    using Display = std::string (ProgressBarController::*)(float) const;
    struct Run {
        float start, target, result;
        int number;
        float part = 0;
    };
    std::string CustomFormat(float value) const;
    std::string DefaultFormatPercent(float value) const;
    std::string DefaultFormatRatio(float value) const;
    Run Begin(float amount, bool grows);
    bool Advance(Run& run, float speed);  // false once it has arrived, or another one has begun
    Engine::Task<float> Finish(Run run);
    void StartRun(Run run, float speed, std::function<void(float)> callback);

    Engine::Ref<Engine::Slider> _slider;    // the one on the same object unless set
    Engine::Ref<Engine::Text> _valueLabel;  // the first one here or below unless set
    FormatterType _formatterType = FormatterType::None;
    std::string _customFormatter = "{0}%";
    Display _textDisplay = nullptr;
    int _runs = 0;  // so far; the latest one moves the bar

    BOOST_DESCRIBE_CLASS(ProgressBarController, (Engine::Component), (), (),
                         (_slider, _valueLabel, _formatterType, _customFormatter))
};
}  // namespace VelmorGames::Widgets
