/*
 * Plays small motions on scene objects and figures and checks which events fire, which state is
 * current and what the objects look like after a number of frames. The fixture writes the motion
 * files to a temporary folder and starts an application on it; Make then builds an object whose
 * Animator drives its children Arm and Lamp, while an EventRecorder beside it logs the event
 * calls. Times in the motions turn into frames at 60 per second, so an event at 0.1 is due in the
 * sixth frame. The last test only parses faulty files and reads the errors.
 */
#include <gmock/gmock.h>
#include "engine/animation/Animator.h"
#include "engine/animation/FigureFollower.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "tests/Play.h"
#include "tests/ResourceFiles.h"

using namespace Engine;
using testing::ElementsAre;

namespace {
// The macro also describes the enumerators to Boost, so the text "AtkOn" in an event's argument
// can be turned into the value by its name.
BOOST_DEFINE_ENUM_CLASS(Shot, AtkOn, AtkOff)

// Records the calls of animation events.
struct EventRecorder : Component {
    // In order of the calls. The tests keep a reference to it and never clear it, so the expected
    // lists grow from step to step.
    std::vector<std::string> lines;
    void Ring() { lines.emplace_back("ring"); }
    void OnShot(Shot shot) { lines.emplace_back(shot == Shot::AtkOn ? "on" : "off"); }
    void End() { lines.emplace_back("end"); }
    // Events name their methods in text, so a method has to be listed here to be found.
    BOOST_DESCRIBE_CLASS(EventRecorder, (Component), (Ring, OnShot, End), (), ())
};
ENGINE_COMPONENT(EventRecorder)

constexpr const char* MOTION = R"(<Motion>
    <Clip name="Idle" length="1" loop="true"><Event at="0.5" name="Ring"/></Clip>
    <Clip name="2004/Attack" length="0.3">
        <Event at="0.1" name="OnShot" argument="AtkOn"/>
        <Event at="0.3" name="OnShot" argument="AtkOff"/>
    </Clip>
    <Clip name="Slide" length="0.4">
        <Track of="Arm" at="0: 0 0; 0.4: 8 0 Linear" turn="90" opacity="0: 1; 0.4: 0"/>
        <Track of="Lamp" on="0: false; 0.2: true"/>
        <Event at="0.4" name="End"/>
    </Clip>
    <Clip name="Sway" length="1" loop="true"><Track of="Arm" at="0: 0 0; 0.5: 4 0 Linear"/></Clip>
    <State name="Attack" clip="2004/Attack" next="Idle"/>
    <State name="Splash0" clip="Slide" trigger="Splash" when="Group 0"/>
    <State name="Splash1" clip="Sway" trigger="Splash" when="Group 1"/>
</Motion>)";

// Pivots are in pixels of the drawing with y downwards, and ground is the point that lands on the
// object's position. With 100 pixels to a unit, the Hand at 90 50 is 40 right of the ground point
// and 50 above it, that is 0.4 and 0.5 units.
constexpr const char* FIGURE = R"(<Figure drawing="100" ground="50 100">
    <Piece name="Body" pivot="50 80"/>
    <Piece name="Arm" pivot="60 50" parent="Body"/>
    <Piece name="Hand" pivot="90 50" parent="Arm"/>
    <Clip name="Stand" length="1" loop="true"/>
    <Clip name="Raise" length="0.2"><Track of="Arm" turn="0: 0; 0.1: 90"/><Track of="All" at="10 0"/></Clip>
</Figure>)";

// The files must be declared before the application: they have to exist when it starts on their
// folder, and members are destroyed in reverse order, so the folder outlives it.
struct AnimatorTest : testing::Test {
    ResourceFiles files{{"Motion.xml", MOTION}, {"Figure.xml", FIGURE}};
    Play play{files.folder};
    // Attributes go into the Animator's tag and inside becomes its content. The Arm stands at 1 2
    // rather than at the origin, so that a test can tell an offset from an absolute position.
    SceneObject& Make(const std::string& attributes = "", const std::string& inside = "") {
        return play.Make("<Object name='Show'><EventRecorder/><Animator motion='Motion' " + attributes + ">" +
                         inside +
                         "</Animator><Object name='Arm' position='1 2'/><Object name='Lamp'/></Object>");
    }
};
}  // namespace

// The second Play comes at 0.1 s, so the first run never reaches its "off". The restarted clip
// gives "on" after 6 frames and "off" after 12 more, at 0.3 s, where the state moves on to its
// next one, Idle. The last 90 frames are 1.5 s of a loop of 1 s, which rings at 0.5 and 1.5. An
// unknown clip has length 0.
TEST_F(AnimatorTest, CallsMethodsAtTimesOfClipEvents) {
    SceneObject& object = Make("start='none'");
    Animator& animator = object.Need<Animator>();
    const auto& lines = object.Need<EventRecorder>().lines;
    EXPECT_FLOAT_EQ(animator.ClipLength("2004/Attack"), 0.3f);
    EXPECT_EQ(animator.ClipLength("2005/Attack"), 0);

    animator.Play("Attack");
    play.Frames(5);
    EXPECT_THAT(lines, ElementsAre());
    play.Frames(1);
    EXPECT_THAT(lines, ElementsAre("on"));
    animator.Play("Attack");  // restarts it
    play.Frames(6);
    EXPECT_THAT(lines, ElementsAre("on", "on"));
    play.Frames(12);
    EXPECT_THAT(lines, ElementsAre("on", "on", "off"));
    EXPECT_EQ(animator.StateName(), "Idle");
    play.Frames(30 + 60);
    EXPECT_THAT(lines, ElementsAre("on", "on", "off", "ring", "ring"));
}

// Two states share the trigger Splash and their conditions decide. Group has not been set at the
// first trigger and counts as 0. Unknown triggers and an empty state name change nothing and stay
// silent, whereas an unknown state name gives one warning.
TEST_F(AnimatorTest, SelectsStateByTriggerAndInteger) {
    Animator& animator = Make().Need<Animator>();
    EXPECT_EQ(animator.StateName(), "Idle");  // the first clip
    animator.SetTrigger("Splash");
    EXPECT_EQ(animator.StateName(), "Splash0");
    animator.SetInteger("Group", 1);
    animator.SetTrigger("Splash");
    EXPECT_EQ(animator.StateName(), "Splash1");
    animator.SetTrigger("Idle");  // every clip has a trigger with its name
    EXPECT_EQ(animator.StateName(), "Idle");
    animator.SetTrigger("Unknown");
    animator.Play("");
    EXPECT_EQ(animator.StateName(), "Idle");
    EXPECT_TRUE(play.device.RecordedCalls(RecordedCall::WARNING).empty());
    animator.Play("Unknown");
    EXPECT_EQ(play.device.RecordedCalls(RecordedCall::WARNING).size(), 1);
}

// Track positions are added to the place the object had before: after 6 of 24 frames the Arm is at
// 1 + 8 / 4 = 3, and its y is still 2. Lamp is off until 0.2 s.
TEST_F(AnimatorTest, AnimatesSceneObjectsAndRestoresThem) {
    SceneObject& object = Make("start='Slide'");
    SceneObject &arm = *object.Find("Arm"), &lamp = *object.Find("Lamp");
    play.Frames(6);
    EXPECT_FALSE(lamp.IsActive());
    EXPECT_NEAR(arm.transform.LocalPosition().x, 3, 1e-4);
    EXPECT_NEAR(arm.transform.LocalPosition().y, 2, 1e-4);
    EXPECT_NEAR(arm.transform.LocalEulerAngles().z, 90, 1e-3);
    play.Frames(40);
    EXPECT_TRUE(lamp.IsActive());
    EXPECT_NEAR(arm.transform.LocalPosition().x, 9, 1e-4);  // stops at the last frame
    // Sway has no turn track, so the 90 degrees left by Slide must be gone. Its last key is at
    // 0.5, and from there the loop leads back to the first key: at 0.75 the offset is 2, which
    // gives x = 3.
    object.Need<Animator>().Play("Sway");
    play.Frames(45);  // three quarters of the loop: half-way back
    EXPECT_NEAR(arm.transform.LocalPosition().x, 3, 1e-3);
    EXPECT_NEAR(arm.transform.LocalEulerAngles().z, 0, 1e-3);
}

// Rest has no tracks, so the old sprite and fill can come back only from what was kept when Empty
// changed them.
TEST_F(AnimatorTest, RestoresPictureAndFillBeforeNextClip) {
    const ResourceFiles pictures{{"Art/atlas.tsv", "pages\t0\n"}, {"Motion.xml", R"(<Motion>
        <Clip name="Empty" length="0.1"><Track of="." look="none" fill="0"/></Clip>
        <Clip name="Rest" length="0.1"/></Motion>)"}};
    // A second application beside the fixture's, because this test needs its own Motion.xml. The
    // folder is declared first and so outlives it.
    Play game(pictures.folder);
    SceneObject& object =
        game.Make("<Object><Image fillAmount='0.5'/><Animator motion='Motion' start='none'/></Object>");
    auto& image = object.Need<Image>();
    // Set before Empty plays, so that there is a picture to lose and the same pointer to compare
    // with later.
    const auto sprite = image.sprite = std::make_shared<Sprite>();
    object.Need<Animator>().Play("Empty");
    game.Frames(2);
    EXPECT_EQ(image.sprite, nullptr);
    EXPECT_EQ(image.fillAmount, 0);
    object.Need<Animator>().Play("Rest");
    game.Frames(2);
    EXPECT_EQ(image.sprite, sprite);
    EXPECT_EQ(image.fillAmount, 0.5f);
}

// One event reaches three receivers in a fixed order: the subscriber, the method bound in the
// template, then the component's method with the event's name. Running 0.45 s passes the event at
// 0.4 s once.
TEST_F(AnimatorTest, NotifiesSubscribersAndBoundMethods) {
    SceneObject& object = Make("start='none'", "<events name='End' call='EventRecorder.Ring'/>");
    Animator& animator = object.Need<Animator>();
    EventRecorder& recorder = object.Need<EventRecorder>();
    animator.OnEvent(recorder, [&](const std::string& name) { recorder.lines.push_back("heard " + name); });
    animator.Play("Slide");
    play.Run(0.45);
    EXPECT_THAT(recorder.lines, ElementsAre("heard End", "ring", "end"));
}

// Idle rings at 0.5 s. Had the clip gone on from 0.4 s after the pause, it would ring within the
// next 0.4 s; the silence shows that it starts again from 0. A state chosen while the object is
// inactive is kept and plays from its start once the object is active.
TEST_F(AnimatorTest, StopsWhileInactiveAndRestarts) {
    SceneObject& object = Make("start='Idle'");
    EventRecorder& recorder = object.Need<EventRecorder>();
    play.Run(0.4);
    object.SetActive(false);
    play.Run(1);
    EXPECT_TRUE(recorder.lines.empty());
    object.SetActive(true);
    play.Run(0.4);
    EXPECT_TRUE(recorder.lines.empty());
    play.Run(0.1);
    EXPECT_THAT(recorder.lines, ElementsAre("ring"));
    object.SetActive(false);
    object.Need<Animator>().Play("Attack");  // while inactive
    object.SetActive(true);
    play.Run(0.1);
    EXPECT_EQ(recorder.lines.back(), "on");
}

// Raise turns the Arm by 90 degrees about its pivot, 10 right of the ground point and 50 above it.
// The Hand, 30 to the right of that pivot, swings to 30 above it, at 10 80, and the track of "All"
// shifts it to 20 80. The Muzzle has to take over both the position and the turn.
TEST_F(AnimatorTest, PosesFiguresAndMovesFollowers) {
    SceneObject& object = play.Make(R"(<Object name="Figure" position="5 0">
        <Figure plan="Figure"/><Animator/>
        <Object name="Muzzle"><FigureFollower figure="Figure" piece="Hand"/></Object></Object>)");
    Figure& figure = object.Need<Figure>();
    // Turns drawing units relative to the ground point into world units; the 5 is the object's own
    // position.
    const auto at = [&](float x, float y) { return Vector3(5 + x / 100, y / 100); };
    const auto near = [](Vector3 a, Vector3 b) { return Distance(a, b) < 1e-4f; };
    EXPECT_TRUE(near(figure.FindPiece("Hand")->at, at(40, 50)));
    object.Need<Animator>().Play("Raise");
    play.Run(0.2);
    EXPECT_TRUE(near(figure.FindPiece("Hand")->at, at(20, 80)));  // 30 above the arm, all moved by 10
    const Transform& muzzle = object.Find("Muzzle")->transform;
    EXPECT_TRUE(near(muzzle.Position(), at(20, 80)));
    EXPECT_NEAR(muzzle.EulerAngles().z, 90, 1e-2);
    // Half a turn about y mirrors the figure, so x goes from 20 to -20. The piece is read without
    // running a frame, so its position must follow the object at once.
    object.transform.SetLocalEulerAngles({0, 180, 0});
    EXPECT_TRUE(near(figure.FindPiece("Hand")->at, at(-20, 80)));
    EXPECT_FALSE(figure.SetSlotColor("Eyes", {}));
    EXPECT_TRUE(figure.SetSlotColor("Arm", {}));
}

// Each text has one mistake, such as a key at 2 s in a clip of 1 s. The message must tell both the
// reason and the file. A State without a clip attribute looks for a clip of its own name, hence
// "no clip 'A'".
TEST_F(AnimatorTest, ReportsErrorsInMotionFiles) {
    struct {
        std::string inside, message;
    } cases[] = {{"<Clip name='A' length='1'><Track of='X' at='0: 1 1; 2: 1 1'/></Clip>", "after the end"},
                 {"<Clip name='A' length='1'><Track of='X' size='1'/></Clip>", "no size"},
                 {"<Clip name='A' length='1'><Track of='X' turn='0: 4 Fast'/></Clip>", "Fast"},
                 {"<Clip name='A' length='1'><Track of='X' turn='0:'/></Clip>", "'' is not a number"},
                 {"<State name='A'/>", "no clip 'A'"},
                 {"<Clip name='A' length='1'/><State name='A' next='B'/>", "no state 'B'"}};
    for (const auto& c : cases) {
        try {
            Motion::Parse(play.app.resources, "<Motion>\n" + c.inside + "</Motion>", "File.xml");
            // Reached only if Parse accepts the faulty text.
            ADD_FAILURE() << c.inside;
        } catch (const std::exception& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(c.message));
            EXPECT_THAT(error.what(), testing::HasSubstr("File.xml"));
        }
    }
}
