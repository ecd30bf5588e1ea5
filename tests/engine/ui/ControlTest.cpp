/*
 * Drives buttons, sliders, text inputs and toggles as a player would, with taps, touches and keys
 * sent through the scripted device. Screen builds a canvas around the control under test, and
 * events either call the Till on its root by name or a subscribed function. Input takes effect
 * only as frames run, so each action is followed by Run or Frames before its result is checked.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/TextInput.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/Image.h"
#include "tests/Play.h"

using namespace Engine;
using testing::ElementsAre;

namespace {
// Adds up prices, so a sum shows which handlers ran and how often. Add is described because
// templates bind to it by name.
class Till : public Component {
public:
    int sum = 0;
    void Add(int price) { sum += price; }
    BOOST_DESCRIBE_CLASS(Till, (Component), (Add), (), ())
};
ENGINE_COMPONENT(Till)
constexpr Vector2 CENTER{540, 960};

// The Till sits on the root, above the content, and a binding such as Till.Add(3) in a child finds
// it there. Objects without a position lie in the middle, where CENTER hits them.
SceneObject& Screen(Play& play, const std::string& content) {
    return play.Make("<Object><Canvas/><CanvasScaler/><Till/>" + content + "</Object>");
}
}  // namespace

TEST(Button, CallsTemplateMethodsBeforeSubscribers) {
    Play play;
    SceneObject& root =
        Screen(play, R"xml(<Object name="Buy" size="200 100"><Image/><Button onClick="Till.Add(3)"/></Object>
                                        <Object name="Listener"><Till/></Object>)xml");
    auto& button = root.Find("Buy")->Need<Button>();
    auto &till = root.Need<Till>(), &listener = root.Find("Listener")->Need<Till>();
    // The first tap calls Add(3) before this function, so the listener sees 3. The listener then
    // destroys itself, and the function it adds for the till must wait for the next click.
    button.onClick.Subscribe(listener, [&] {
        listener.Add(till.sum);
        listener.Owner().Destroy();
        // Subscribers may be added and destroyed during the event.
        button.onClick.Subscribe(till, [&] { till.Add(100); });
    });
    play.device.Tap(CENTER);
    // The tap is still being held after 0.04 s; it ends during the next 0.1 s.
    play.Run(0.04);
    EXPECT_EQ(button.State(), ControlState::Pressed);
    play.Run(0.1);
    EXPECT_EQ(till.sum, 3);
    play.device.Tap(CENTER);
    play.Run(0.1);
    // 3 from the first tap, 3 more from the second and 100 from the function added in between.
    EXPECT_EQ(till.sum, 106);
}

TEST(Button, PlaysItsSoundOnlyIfClickHasEffect) {
    Play play;
    std::vector<std::string> heard;
    // Replaces the function that plays button sounds, so the test can record the names without any
    // sound system.
    play.app.Get<Button::Sounds>().play = [&](const std::string& sound) { heard.push_back(sound); };
    const char* buttons[] = {"<Button onClick='Till.Add(1)'/>",
                             "<Button onClick='Till.Add(1)' sound='till_open'/>",
                             "<Button onClick='Till.Add(1)' sound='None'/>", "<Button/>",
                             "<Button onClick='Till.Add(1)' interactable='false'/>"};
    // Of the five buttons, the first two report a sound. The others are silent because the sound
    // is None, the click has no handler, or the button is not interactable.
    for (const std::string button : buttons) {
        SceneObject& root = Screen(play, "<Object size='200 100'><Image/>" + button + "</Object>");
        play.device.Tap(CENTER);
        play.Run(0.7);
        // The old screen has to be gone before the next tap, as its button lies in the same place.
        root.Destroy();
        play.Frames(1);
    }
    EXPECT_THAT(heard, ElementsAre("", "till_open"));
}

TEST(Button, FadesToStateColourEvenWhilePaused) {
    Play play;
    // Almost stops scaled time, so the fade can proceed only if it uses real time.
    play.app.time.scale = 0.00001;
    SceneObject& root = Screen(play, R"(<Object name="B" size="200 100"><Image color="#FF0000"/>
                                        <Button><colors disabled="#808080" fadeDuration="0.2"/></Button></Object>)");
    auto& image = root.Find("B")->Need<Image>();
    root.Find("B")->Need<Button>().SetInteractable(false);
    play.Run(0.1);
    // Half of the 0.2 s fade has passed, so the tint is halfway from 1 to 0.5.
    EXPECT_NEAR(image.Tint().g, 0.75f, 0.02f);
    play.Run(0.15);
    EXPECT_NEAR(image.Tint().g, 0.5f, 0.01f);
    // The state colour is kept apart from the image's own colour, which must stay red.
    EXPECT_EQ(image.color, (Color{1, 0, 0, 1}));
}

TEST(Slider, ReportsOnlyActualChanges) {
    Play play;
    SceneObject& root =
        Screen(play, R"(<Object name="S" size="400 40"><Image/><Slider max="10" fill="Fill" handle="Knob"/>
        <Object name="Fill" anchors="0 0 0 1" size="0 0" pivot="0 0.5"/><Object name="Knob" size="40 40"/></Object>)");
    auto& slider = root.Find("S")->Need<Slider>();
    const Transform& fill = root.Find("Fill")->transform;
    std::vector<float> values;
    slider.onValueChanged.Subscribe(slider, [&](float value) { values.push_back(value); });
    slider.SetValue(25);
    slider.SetValue(30);  // no event: both values are limited to 10
    // A value that is not a number is ignored and causes no event.
    slider.SetValue(NAN);
    // The smaller range limits the value from 10 to 4, which is a change and is reported. Widening
    // it again leaves the value at 4, without an event.
    slider.SetRange(0, 4);
    slider.SetRange(0, 10);
    play.Frames(1);
    // 4 of 10 on a width of 400 is 160.
    EXPECT_FLOAT_EQ(fill.Size().x, 160);
    slider.SetValue(0.1f);
    play.Frames(1);
    // By its value the fill would be 0.1 / 10 * 400 = 4 wide.
    EXPECT_FLOAT_EQ(fill.Size().x, 40);  // never shorter than it is high
    play.device.Touch(TouchPhase::Began, CENTER);
    play.Frames(1);
    // Four pixels of 400 are a hundredth of the range, so the value goes from 5 to 5.1.
    play.device.Touch(TouchPhase::Moved, CENTER + Vector2{4, 0});
    play.Frames(1);
    // The finger is now far above the slider, but the drag goes on and only x counts: 5 + 100 /
    // 400 * 10 = 7.5.
    play.device.Touch(TouchPhase::Moved, CENTER + Vector2{100, 300});
    play.Frames(1);
    play.device.Touch(TouchPhase::Moved, CENTER + Vector2{900, 0});
    play.device.Touch(TouchPhase::Ended, CENTER);
    play.Frames(1);
    EXPECT_THAT(values, ElementsAre(10, 4, 0.1f, 5, testing::FloatEq(5.1f), 7.5f, 10, 5));
    slider.SetInteractable(false);
    play.device.Tap(CENTER + Vector2{100, 0});
    play.Run(0.1);
    EXPECT_EQ(slider.Value(), 5);
}

TEST(Button, IsClickedByEnterKeyUnlessCovered) {
    Play play;
    SceneObject& root = Screen(play, R"xml(
        <Object name="Buy" size="200 100"><Image/><Button onClick="Till.Add(3)"/></Object>
        <Object name="Notice" size="900 900" active="false"><Image/></Object>)xml");
    // The tap selects the button, so that the key has a target, and already adds 3. The first sum
    // is therefore 6.
    play.device.Tap(CENTER);
    std::vector<int> sums;
    for (const bool isCovered : {false, true, false}) {
        root.Find("Notice")->SetActive(isCovered);
        play.device.Key("Return");
        play.Run(0.1);
        sums.push_back(root.Need<Till>().sum);
    }
    EXPECT_THAT(sums, ElementsAre(6, 6, 9));
}

TEST(TextInput, EditsSingleLineUpToMaximumLength) {
    Play play;
    SceneObject& root = Screen(play, R"(<Object name="Name" size="400 80"><Image/>
        <TextInput label="Label" placeholder="Hint" longest="8"/>
        <Object name="Label"><Text/></Object><Object name="Hint"><Text text="Your name"/></Object></Object>)");
    auto& input = root.Find("Name")->Need<TextInput>();
    std::vector<std::string> heard;
    input.onValueChanged.Subscribe(input, [&](const std::string& text) { heard.push_back(text); });
    input.onSubmit.Subscribe(input, [&](const std::string& text) { heard.push_back("! " + text); });
    // The input has not been tapped yet, so typed text must not reach it.
    play.device.Type("unheard");
    play.Frames(1);
    EXPECT_TRUE(root.Find("Hint")->IsActive());
    // Line breaks, tabs and other control characters are dropped, which leaves "Tiktok".
    input.SetText("Tik\n\ttok\x01");
    play.device.Tap(CENTER);
    play.Run(0.1);
    // Removes the k at the end and puts the cursor between "Tik" and "to".
    for (const char* key : {"Backspace", "Left", "Left"}) play.device.Key(key);
    play.device.Type("e\xCC\x81");  // an e and its accent are one letter
    play.device.Key("Backspace");
    // The text is inserted at the cursor and the whole is then cut to 8 letters: "Tik<b>longto"
    // becomes "Tik<b>lo", so the end of the old text is lost.
    play.device.Type("<b>long");
    play.device.Key("Return");
    // Return has ended the input, so this must not change the text.
    play.device.Type("late");
    play.Frames(2);
    EXPECT_THAT(heard, ElementsAre("Tiktok", "Tikto", "Tike\xCC\x81to", "Tikto", "Tik<b>lo", "! Tik<b>lo"));
    EXPECT_EQ(root.Find("Label")->Need<Text>().GetText(), "Tik<b>lo");
    // With rich text on, typed tags could be interpreted instead of shown.
    EXPECT_FALSE(root.Find("Label")->Need<Text>().rich);
    EXPECT_FALSE(root.Find("Hint")->IsActive());
}

TEST(Toggle, ShowsItsMarkOnlyWhileOn) {
    Play play;
    SceneObject& root =
        Screen(play, R"(<Object name="T" size="90 90"><Image/><Toggle mark="Mark" isOn="true"/>
                                        <Object name="Mark"><Image/></Object></Object>)");
    auto& toggle = root.Find("T")->Need<Toggle>();
    auto& mark = root.Find("Mark")->Need<Image>();
    EXPECT_TRUE(mark.IsEnabled());
    play.device.Tap(CENTER);
    play.Run(0.1);
    EXPECT_FALSE(toggle.IsToggledOn());
    // The toggle switches the Image of its mark, so the test reads the component's state and not
    // the object's.
    EXPECT_FALSE(mark.IsEnabled());
}
