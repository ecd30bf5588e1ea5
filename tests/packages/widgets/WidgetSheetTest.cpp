// Tests Widgets/Sheet, which shows all widgets, with the real pictures and fonts.
#include <gmock/gmock.h>
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/TextInput.h"
#include "packages/widgets/VNButton.h"
#include "packages/widgets/VNToggle.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Widgets;

namespace {
// Opens a template in an application of its own on a screen of any size. The device is declared
// before the application and so outlives it, also when Open replaces the application. The objects
// belong to the application: root and all references into it are valid only until the next Open.
struct WidgetSheet : testing::Test {
    ScriptedDevice device;
    std::unique_ptr<Application> app;
    SceneObject* root = nullptr;

    void Open(const std::string& name, Vector2 screen = {1080, 1920}) {
        // Set before the application is made, so that its first layout already has this size.
        device.screenSize = screen;
        app.reset();  // only one application can exist at a time
        app = std::make_unique<Application>(device);
        root = &app->Place(Template::Parse(app->resources,
                                           "<Object anchors='fill'><Canvas/><CanvasScaler/></Object>",
                                           "Sheet.xml")
                               ->Copy());
        app->Spawn(name, root);
        app->RunFor(0.1);
    }
    static Vector2 Middle(const SceneObject& object) {
        // Taken from the rectangle and not from the position, since an object's origin need not be
        // in its middle.
        return object.transform.ToWorld(object.transform.LocalRect().Center()).XY();
    }
    void Tap(const SceneObject& object, Vector2 offset = {}) {
        device.Tap(Middle(object) + offset);
        app->RunFor(0.6);  // until the cooldown of the buttons ends
    }
};
}  // namespace

TEST_F(WidgetSheet, ReactsToTouchAndTyping) {
    Open("Widgets/Sheet");
    const auto& weapons = root->Find("T1")->Need<VNToggle>();
    const auto& relics = root->Find("T2")->Need<VNToggle>();
    // Touches a label deep inside the toggle, so the touch has to find its way up to the control.
    Tap(*root->Find("T2/Off/Label"));
    EXPECT_TRUE(relics.IsToggledOn() && !weapons.IsToggledOn());
    EXPECT_EQ(root->Find("T2/Off")->Need<CanvasGroup>().opacity, 0);

    auto& slider = *root->Find("Right")->GetBelow<Slider>();
    // A tap left of the handle must move the value there, without dragging.
    Tap(*slider.handle, {-100, 0});
    EXPECT_LT(slider.Value(), 0.45f);

    int closed = 0;
    auto& close = root->Find("Popup/Close")->Need<VNButton>();
    close.onClick.Subscribe(close, [&] { ++closed; });
    Tap(close.Owner(), {55, 0});  // beside the icon, but inside the touch margin
    EXPECT_EQ(closed, 1);

    auto& input = *root->GetBelow<TextInput>();
    Tap(input.Owner());
    device.Type("Brisel");
    app->RunFor(0.1);
    EXPECT_EQ(input.label->GetText(), "Brisel");
    EXPECT_TRUE(input.caret->IsActive());
    // The caret stands behind the last letter, so its distance from the start is the width of the
    // text.
    EXPECT_NEAR(input.caret->transform.AnchoredPosition().x, input.label->PreferredSize().x, 1);
}

TEST_F(WidgetSheet, HasNoControlTooSmallToTouch) {
    Open("Widgets/Sheet");
    constexpr float SMALLEST = 96;
    for (Control* control : root->GetAllBelow<Control>()) {
        if (!control->IsInteractable()) continue;
        const Graphic& face = *control->targetGraphic;
        // The touch margin extends each side, so it counts twice: a face 80 wide with a margin of
        // 8 just reaches 96.
        const Vector2 size = face.GetTransform().Size() + Vector2{2, 2} * face.touchMargin;
        EXPECT_GE(std::min(size.x, size.y), SMALLEST) << control->Owner().Name();
    }
}

TEST_F(WidgetSheet, FitsOnEveryScreenSize) {
    // The usual shape, a taller one, a wide 3:4 tablet, and the usual shape at half the size.
    for (const Vector2 screen :
         {Vector2{1080, 1920}, Vector2{1080, 2400}, Vector2{1536, 2048}, Vector2{540, 960}}) {
        Open("Widgets/Sheet", screen);
        for (Control* control : root->GetAllBelow<Control>()) {
            // The corners are converted to screen positions, so the scaling of the canvas is
            // included.
            const Rect area = control->GetTransform().LocalRect();
            const Vector2 low = control->GetTransform().ToWorld(area.min).XY(),
                          high = control->GetTransform().ToWorld(area.max).XY();
            EXPECT_TRUE(low.x >= 0 && low.y >= 0 && high.x <= screen.x && high.y <= screen.y)
                << control->Owner().Name() << " on " << screen.x << " x " << screen.y;
        }
    }
}

TEST_F(WidgetSheet, LoadsAllTemplatesWithoutErrors) {
    Open("Widgets/Sheet");
    for (const std::string& file : app->resources.List("Widgets")) {
        // A file directly in Widgets has one slash in its name; more mean a subfolder.
        if (std::count(file.begin(), file.end(), '/') > 1)
            continue;  // parts of screens, with the game's components
        // A file that cannot be read counts as empty here and goes on to Spawn, where the failure
        // shows.
        if (app->resources.ReadFile(file).value_or("").find("Widgets/Items/") != std::string::npos)
            continue;  // built of such parts
        // Templates are named without their ending: the last four characters, ".xml", are cut off.
        EXPECT_NO_THROW(app->Spawn(file.substr(0, file.size() - 4), root)) << file;
    }
    // Also catches errors that are only logged and throw nothing.
    EXPECT_TRUE(device.RecordedCalls(ScriptedDevice::RecordedCall::ERROR).empty());
}
