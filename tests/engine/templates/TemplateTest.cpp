/*
 * Parses XML templates into objects and checks the fields, references, event bindings and
 * rectangles that result, as well as the messages for faulty input. The components declared here
 * describe their members through Boost.Describe and are registered with ENGINE_COMPONENT, which
 * lets the XML address them by name. The fixture binds a Lens that each Window asks for, so a
 * Window can be created in its application but not in a fresh one.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "tests/Play.h"
using namespace Engine;

namespace {
struct Lens {
    int depth = 0;
};
// The names of the values are part of the template format: side='Right' is matched against them.
BOOST_DEFINE_ENUM_CLASS(Side, Left, Right)

struct Pattern {
    float from = 0;
    Ref<SceneObject> muzzle;
    BOOST_DESCRIBE_CLASS(Pattern, (), (from, muzzle), (), ())
};

class Label : public Component {
public:
    int size = 10;
    BOOST_DESCRIBE_CLASS(Label, (Component), (size), (), ())
};
// Label is described as its base, so a Ref<Label> can also point to an object that has just a
// BigLabel, and size can be set on it.
class BigLabel : public Label {
public:
    Color color;
    BOOST_DESCRIBE_CLASS(BigLabel, (Label), (color), (), ())
};
class Window : public Component {
public:
    std::string log;
    // The handlers write to log, so a test can read which ones ran, in what order and with which
    // argument.
    void OnClickClose() { log += "closed"; }
    void OnClickTab(int tab) { log += "tab" + std::to_string(tab); }
    double speed = 0;
    Side side = Side::Left;
    std::vector<Ref<Label>> labels;
    std::vector<Vector2> corners;
    std::vector<Pattern> pattern;
    Ref<Label> title;
    // Left out of the described members, because it is filled from the project's bindings under
    // this name and not from XML.
    Inject<Lens> lens{"UICamera"};
    // The handlers are described next to the fields, so that onClick='Window.OnClickTab(3)' can
    // find them by name.
    BOOST_DESCRIBE_CLASS(Window, (Component),
                         (speed, side, labels, corners, pattern, title, OnClickClose, OnClickTab), (), ())
};
class Knob : public Component {
public:
    EventBinding onClick;
    BOOST_DESCRIBE_CLASS(Knob, (Component), (onClick), (), ())
};
ENGINE_COMPONENT(Label)
ENGINE_COMPONENT(BigLabel)
ENGINE_COMPONENT(Window)
ENGINE_COMPONENT(Knob)

struct Templates : testing::Test {
    Play play;
    Lens lens{2};
    Templates() { play.app.project.Bind(lens, "UICamera"); }
    // Returns the message of the exception, or an empty string if the XML was accepted, which then
    // matches no expected message.
    std::string Failure(const std::string& xml) {
        try {
            Template::Parse(play.app.resources, xml, "Window.xml");
            return "";
        } catch (const std::exception& error) {
            return error.what();
        }
    }
};
}  // namespace

TEST_F(Templates, KeepReferencesWithinEachCopy) {
    const auto source = Template::Parse(play.app.resources, R"(<Object name='Box'>
        <Window speed='1.5' side='Right' labels='A B' title='B' corners='1 2 | 3 4'>
            <pattern from='50' muzzle='A'/> <pattern from='0' muzzle='B'/>
        </Window>
        <Object name='A'><Label size='20'/></Object>
        <Object name='B'><BigLabel size='30' color='#FF000080'/></Object></Object>)",
                                        "Window.xml");
    auto& one = play.app.Place(source->Copy()).Need<Window>();
    // This copies an object that is already placed, not the template, so both ways of copying are
    // covered.
    auto& two = play.app.Place(one.Owner().Copy()).Need<Window>();
    for (Window* window : {&one, &two}) {
        EXPECT_EQ(window->speed, 1.5);
        EXPECT_EQ(window->side, Side::Right);
        EXPECT_EQ(window->lens->depth, 2);
        EXPECT_EQ(window->corners[1], Vector2(3, 4));
        ASSERT_EQ(window->labels.size(), 2u);
        // The names in labels keep their order, so the second is 'B', the object that title refers
        // to.
        EXPECT_EQ(window->title.Get(), window->labels[1].Get());
        // The search starts at the window's own object. A reference that still led to the source
        // or to the other copy would fail here.
        EXPECT_EQ(&window->title->Owner(), window->Owner().Find("B"));
        EXPECT_EQ(window->pattern[1].muzzle.Get(), window->Owner().Find("B"));
    }
    // The alpha 80 is hexadecimal: 128 / 255 is about 0.5.
    EXPECT_NEAR(two.title->Owner().Need<BigLabel>().color.a, 0.5, 0.01);
}

TEST_F(Templates, ReportErrorsWithFileAndLine) {
    // Line breaks are placed before the faulty element so that the expected line differs from 1
    // where it matters. Bindings of onClick are checked here as well, so a wrong method name fails
    // when parsing and not at the first click.
    const std::pair<const char*, const char*> cases[] = {
        {"<Object>\n<Window sped='1'/></Object>", "Window.xml:2: Window has no field sped"},
        {"<Object>\n\n<Window title='C'/></Object>", "Window.xml:3: no (anonymous namespace)::Label on 'C'"},
        {"<Object><Window side='Up'/></Object>",
         "Window.xml:1: 'Up' is not a value of (anonymous namespace)::Side"},
        {"<Object><Window speed='fast'/></Object>", "Window.xml:1: 'fast' is not a number"},
        {"<Object><Windov/></Object>", "Window.xml:1: no component Windov"},
        {"<Object>\n<Object template='View/Nothing'/></Object>", "Window.xml:2: no template 'View/Nothing'"},
        {"<Object><Knob onClick='Window.OnClickClose'/></Object>",
         "Window.xml:1: no Window for 'Window.OnClickClose'"},
        {"<Object><Window/><Knob onClick='Window.Open'/></Object>",
         "Window.xml:1: Window has no method Open for 'Window.Open'"},
        {"<Object colour='red'/>", "Window.xml:1: an Object has no colour"},
        {"<Object>\n<Window></Object>", "Window.xml:2: Start-end tags mismatch"},
    };
    for (const auto& [xml, message] : cases) EXPECT_EQ(Failure(xml), message);
}

TEST_F(Templates, BindControlsToMethodsWithOneFixedArgument) {
    SceneObject& object = play.Make(R"(<Object><Window/>
        <Object name='Close'><Knob onClick='Window.OnClickClose'/></Object>
        <Object name='Tab'><Knob onClick='Window.OnClickTab(3)'/></Object></Object>)");
    object.Find("Close")->Need<Knob>().onClick();
    object.Find("Tab")->Need<Knob>().onClick();
    EXPECT_EQ(object.Need<Window>().log, "closedtab3");
    Knob& tab = object.Find("Tab")->Need<Knob>();
    // Moves the knob out of the object that is about to be destroyed. Otherwise it would go down
    // together with its target and could not be clicked afterwards.
    tab.Owner().SetParent(play.app.scenes.Current().root);
    object.Destroy();
    play.Frames(1);
    tab.onClick();  // does nothing after its target is destroyed
}

TEST_F(Templates, ThrowIfInjectedServiceIsMissing) {
    Play other;
    // The binding made by the fixture belongs to another application, so this one has no Lens to
    // offer.
    EXPECT_THROW(other.Make("<Object><Window/></Object>"), std::logic_error);
}

TEST_F(Templates, PlaceRectanglesByAnchors) {
    SceneObject& panel = play.Make(R"(<Object size='400 200' pivot='0.5 0.5'>
        <Object name='Corner' anchors='1 1 1 1' pivot='1 1' size='50 50' at='-10 -20'/>
        <Object name='Bar' anchors='0 0 1 0' pivot='0.5 0' size='-40 30'/>
        <Object name='Figure' position='5 6'/></Object>)");
    SceneObject& corner = *panel.Find("Corner");
    SceneObject& bar = *panel.Find("Bar");
    // The panel reaches from (-200, -100) to (200, 100). The corner hangs on (200, 100), and its
    // offset of (-10, -20) leads to (190, 80).
    EXPECT_EQ(corner.transform.Position(), Vector3(190, 80));
    // Between two different anchors the size is added to their distance: 400 - 40 = 360. The
    // height has a single anchor and stays 30.
    EXPECT_EQ(bar.transform.Size(), Vector2(360, 30));
    EXPECT_EQ(bar.transform.Position(), Vector3(0, -100));
    EXPECT_FALSE(panel.Find("Figure")->transform.IsRect());
    panel.transform.SetSize({800, 400});
    EXPECT_EQ(corner.transform.Position(), Vector3(390, 180));
    EXPECT_EQ(bar.transform.Size(), Vector2(760, 30));
    corner.transform.SetPosition({0, 0});
    // The anchor is now at (400, 200), so the position (0, 0) lies (-400, -200) away from it.
    EXPECT_EQ(corner.transform.AnchoredPosition(), Vector2(-400, -200));
}
