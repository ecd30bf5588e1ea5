/*
 * Checks the progress bar and the rating bar through their markup components. The ProgressBar
 * fixture builds a slider with a label, and its Run plays an animation to the end and hands back
 * the task's result. Cases then compare that result, the value of the bar and the label text.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "extras/widgets/bars/ProgressBarController.h"
#include "extras/widgets/bars/RatingBarController.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Widgets;
using testing::ElementsAre;

namespace {
struct ProgressBar : testing::Test {
    // The engine is declared first because root and bar refer to objects inside it.
    Play play;
    SceneObject& root = play.Make(
        R"(<Object><Slider max="100"/><ProgressBarController/><Object name="Label"><Text/></Object></Object>)");
    ProgressBarController& bar = root.Need<ProgressBarController>();
    std::string Label() const { return root.Find("Label")->Need<Text>().GetText(); }
    float Run(Task<float> task) {
        // NAN equals nothing, so a task that hasn't ended after 0.4 seconds fails the comparison.
        float result = NAN;
        play.app.Run([&result, task]() -> Task<> { result = co_await task; });
        play.Run(0.4);
        return result;
    }
};
}  // namespace

TEST_F(ProgressBar, FormatsLabelByFormatterType) {
    struct Case {
        FormatterType type;
        float max, value;
        const char *format, *label;
    };
    // Percent and Ratio cut the fraction: 2 of 3 is 66.7 and shows 66%. A maximum of 0 gives 0%
    // instead of a division by zero. Custom formats group thousands, and {1} is the maximum.
    for (const Case& c :
         {Case{FormatterType::Percent, 3, 2, "", "66%"}, Case{FormatterType::Percent, 0, 0, "", "0%"},
          Case{FormatterType::Ratio, 500, 234.7f, "", "234 / 500"},
          Case{FormatterType::None, 100, 50, "{0}%", "50%"},
          Case{FormatterType::Custom, 9999, 1234, "Lv. {0}", "Lv. 1,234"},
          Case{FormatterType::CustomRatio, 8, 2.5f, "{0} of {1}", "2.5 of 8"}}) {
        bar.SetInitializedValue(c.type, c.max, c.value, c.format);
        EXPECT_EQ(Label(), c.label);
    }
    bar.SetValueLabelFormat("");
    bar.SetDisplayFormat(FormatterType::None);
    // The list must hold exactly this error, so the cases above may not have logged one either.
    EXPECT_THAT(play.Errors(),
                ElementsAre(testing::EndsWith(
                    " : Attempts to create a delegate using an unacceptable FormatterType (None)")));
}

TEST_F(ProgressBar, AnimatesToNewValueAndReturnsExcess) {
    bar.SetInitializedValue(100, 80);
    // 80 + 30 is 10 over the maximum, and that excess is returned. Below the maximum the result is
    // negative: 50 + 5 - 100 is -45.
    EXPECT_EQ(Run(bar.IncreaseProduction(30)), 10);
    EXPECT_EQ(bar.Value(), 100);
    bar.SetValue(50);
    EXPECT_EQ(Run(bar.IncreaseProduction(5)), -45);
    EXPECT_EQ(bar.Value(), 55);
    bar.SetValue(0);
    // A decrease that begins at 0 counts down from the full bar, 100 - 30. The next one goes from
    // 70 to -20, so the bar stops at 0 and -20 is reported.
    EXPECT_EQ(Run(bar.DecreaseProduction(-30)), 70);
    EXPECT_EQ(bar.Value(), 70);
    float left = 0;
    bar.coDecreaseProduction(-90, 1, [&](float result) { left = result; });
    play.Run(0.15);
    EXPECT_EQ(left, -20);
    EXPECT_EQ(bar.Value(), 0);
    auto& whole = play.Make("<Object><Slider max='10' isWhole='true'/><ProgressBarController/></Object>")
                      .Need<ProgressBarController>();
    // The result keeps its fraction, 2.4 - 10, even though the slider holds whole numbers.
    EXPECT_FLOAT_EQ(Run(whole.IncreaseProduction(2.4f)), -7.6f);
}

TEST_F(ProgressBar, FollowsLatestOfConcurrentAnimations) {
    bar.SetInitializedValue(100, 50);
    const auto up = bar.IncreaseProduction(30);
    play.Run(0.1);
    float left = 0;
    // The new animation starts from the value reached so far, not from the goal of 80, and the
    // older task has to finish rather than wait for ever.
    bar.coDecreaseProduction(-20, 0.1f, [&](float result) { left = result; });
    const float start = bar.Value();
    play.Run(0.05);
    EXPECT_TRUE(up.IsDone());
    play.Run(1);
    EXPECT_GT(start, 50);
    EXPECT_EQ(bar.Value(), start - 20);
    EXPECT_EQ(left, start - 20);
}

TEST(RatingBar, LightsAsManyStarsAsItsValue) {
    Play play;
    SceneObject& root =
        play.Make(R"(<Object size="500 100"><RatingBarController _cellTemplate="Star" _checkMarkName="Mark"/>
        <Object name="Star" active="false"><Object name="Mark"/></Object></Object>)");
    root.Need<RatingBarController>().SetValue(3);
    std::string lit;
    // The template is inactive and therefore left out, so the string shows just the cells made
    // from it.
    for (const auto& cell : root.Children())
        if (cell->IsActive()) lit += cell->Find("Mark")->IsActive() ? "*" : ".";
    EXPECT_EQ(lit, "***..");
}
