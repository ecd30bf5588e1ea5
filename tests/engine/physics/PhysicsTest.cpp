/*
 * Tests the 2D physics through whole scenes: objects are built from short texts, frames are run,
 * and then positions or reported contacts are compared. The contact tests use recorder components
 * that write into one log shared by the app, so the order of calls across objects is checked as
 * well. The body tests look at where solid circles end up after impulses, pushes and changes made
 * by code. Outline overlap is also tested alone, without a scene.
 */
#include <gmock/gmock.h>
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/templates/ComponentType.h"
#include "tests/Play.h"
using namespace Engine;

namespace {
// Records the contacts of all components in one text: "+hero" for enter, "=hero" for stay, "-hero" for exit.
struct ContactLog {
    std::string text;
};
// Writes its owner's name, the sign and the other object's name. The entry is written before
// onEnter runs, so it is there even if the handler throws or parks an object.
class ContactRecorder : public Component {
public:
    std::function<void(const Contact&)> onEnter;
    void OnContactEnter(const Contact& contact) override {
        Write('+', contact);
        if (onEnter) onEnter(contact);
    }
    void OnContactExit(const Contact& contact) override { Write('-', contact); }

protected:
    void Write(char sign, const Contact& contact) {
        // In a contact, own must be the collider on the recorder's side and other the one on the
        // side of object, whichever of the two was made first.
        EXPECT_EQ(&contact.own.Owner(), &Owner());
        EXPECT_EQ(&contact.other.Owner(), &contact.object);
        App().Get<ContactLog>().text += Owner().Name() + sign + contact.object.Name() + " ";
    }
    BOOST_DESCRIBE_CLASS(ContactRecorder, (Component), (), (), ())
};
// A separate class, so that staying contacts fill the log only in tests that ask for them.
class StayRecorder : public ContactRecorder {
public:
    void OnContactStay(const Contact& contact) override { Write('=', contact); }
    BOOST_DESCRIBE_CLASS(StayRecorder, (ContactRecorder), (), (), ())
};
ENGINE_COMPONENT(ContactRecorder)
ENGINE_COMPONENT(StayRecorder)

struct Contacts : testing::Test {
    Play play;
    std::string Step(int count = 1) {
        play.Frames(count);
        return Read();
    }
    // Empties the log while reading it, so an expectation covers just what happened since the last
    // one.
    std::string Read() { return std::exchange(play.app.Get<ContactLog>().text, ""); }
    // Makes a trigger circle with the default radius of 0.5, so two of them touch up to a distance
    // of 1: they meet at 0.9 but not at 1.1.
    SceneObject& Circle(const std::string& name, const std::string& place,
                        const std::string& recorder = "ContactRecorder") {
        return play.Make("<Object name='" + name + "' position='" + place +
                         "'><CircleCollider trigger='true'/><" + recorder + "/></Object>");
    }
};
}  // namespace

TEST_F(Contacts, CallOnContactStayInEveryStepUntilTheyEnd) {
    Circle("a", "0 0", "StayRecorder");
    SceneObject& b = Circle("b", "0.9 0");
    EXPECT_EQ(Step(), "a+b b+a ");
    // Two steps give two entries. Only "a" appears, because "b" has the recorder without
    // OnContactStay.
    EXPECT_EQ(Step(2), "a=b a=b ");
    b.transform.SetPosition({1.1f, 0});
    // The exit comes in the first of the two steps and is not repeated in the second.
    EXPECT_EQ(Step(2), "a-b b-a ");
}

TEST_F(Contacts, EndImmediatelyWhenDisabledAndBeginAgainWhenEnabled) {
    SceneObject& a = Circle("a", "0 0");
    SceneObject& b = Circle("b", "0 0");
    // Three ways to switch "b" off and on. An unparked object is not active yet, so the pool case
    // must activate it as well.
    const std::pair<const char*, std::function<void(bool)>> switches[] = {
        {"collider", [&](bool on) { b.Need<Collider>().SetEnabled(on); }},
        {"object", [&](bool on) { b.SetActive(on); }},
        {"pool", [&](bool on) { on ? (b.Unpark(), b.SetActive(true)) : b.Park(); }},
    };
    for (const auto& [what, set] : switches) {
        EXPECT_EQ(Step(), "a+b b+a ") << what;
        set(false);
        // Read without a step shows that the exits are called inside the switch itself, on both
        // sides.
        EXPECT_EQ(Read(), "a-b b-a ") << what;
        EXPECT_EQ(Step(), "") << what;
        set(true);
        // Switching on reports nothing by itself. The contact begins in the following step, which
        // the next round of the loop checks.
        EXPECT_EQ(Read(), "") << what;
    }
    // Starts the contact again, so that Destroy has one to end.
    Step();
    b.Destroy();
    EXPECT_EQ(Step(), "a-b b-a ");
    EXPECT_FALSE(a.IsDestroyed());
}

TEST_F(Contacts, FollowColliderChangesInNextStep) {
    SceneObject& a = Circle("a", "0 0");
    SceneObject& b = Circle("b", "2 0");
    auto& circle = a.Need<CircleCollider>();
    // The radii now add up to 1.6 + 0.5 = 2.1, more than the distance of 2.
    circle.SetRadius(1.6f);
    EXPECT_EQ(Step(), "a+b b+a ");
    circle.SetRadius(0);
    EXPECT_EQ(Step(), "a-b b-a ");
    b.transform.SetPosition({0.4f, 0});  // a circle with radius 0 has contacts too
    EXPECT_EQ(Step(), "a+b b+a ");
    circle.SetTrigger(false);
    EXPECT_EQ(Step(), "");  // still a trigger and a solid
    b.Need<Collider>().SetTrigger(false);
    EXPECT_EQ(Step(), "a-b b-a ");  // solids are not reported
    b.Need<Collider>().SetTrigger(true);
    // The tag changes after the object was made, and the handler must see the new one.
    b.SetTag("Poison");
    a.Need<ContactRecorder>().onEnter = [](const Contact& contact) {
        EXPECT_EQ(contact.object.Tag(), "Poison");
    };
    EXPECT_EQ(Step(), "a+b b+a ");
}

TEST_F(Contacts, AllowHandlersToParkAndSpawnObjects) {
    // "one" at 0.1 and "two" at 0.95 are both within reach of the bullet, but 1.05 apart from each
    // other, so they have no contact of their own.
    SceneObject& bullet = Circle("bullet", "0 0");
    SceneObject& one = Circle("one", "0.1 0");
    Circle("two", "-0.95 0");  // touches only the bullet
    bullet.Need<ContactRecorder>().onEnter = [&](const Contact& contact) {
        contact.object.Park();
        bullet.Park();
        // At the origin it would touch "two" at a distance of 0.95. The new position must count
        // before contacts are looked for, or the next step would report them.
        Circle("late", "0 0").transform.SetPosition({5, 5});  // moved before it has contacts
    };
    // "one" got no OnContactEnter, so it gets no OnContactExit. "two" is not hit by the parked bullet.
    EXPECT_EQ(Step(), "bullet+one bullet-one ");
    EXPECT_TRUE(one.IsParked());
    EXPECT_EQ(Step(), "");
}

TEST_F(Contacts, EndOnBothSidesIfHandlerParksOneObject) {
    SceneObject& aura = Circle("aura", "0 0");
    SceneObject& monster = Circle("monster", "0 0");
    monster.Need<ContactRecorder>().onEnter = [&](const Contact&) {
        monster.Park();
    };  // called after the aura's OnContactEnter
    // Both sides had their enter call before the monster was parked, so both get an exit, even
    // though the aura itself stays active.
    EXPECT_EQ(Step(), "aura+monster monster+aura aura-monster monster-aura ");
    EXPECT_TRUE(aura.IsActive());
}

TEST_F(Contacts, CallOtherHandlersAfterAnException) {
    // The exception must stop neither the call to "b" nor the step. It ends up among the errors of
    // the app.
    Circle("a", "0 0").Need<ContactRecorder>().onEnter = [](const Contact&) {
        throw std::runtime_error("broken spring");
    };
    Circle("b", "0 0");
    EXPECT_EQ(Step(), "a+b b+a ");
    EXPECT_THAT(play.Errors(), testing::ElementsAre("broken spring"));
}

TEST_F(Contacts, HappenOnlyBetweenPairedLayers) {
    play.Make("<Object><CollisionPairs pairs='Drop PickUp | Monster Hero'/></Object>");
    // The five objects lie on the same spot, so layers alone decide who meets. Hero finds no
    // Monster here. "Other" and the empty layer appear in no pair and still meet each other; the
    // object without a name explains the gaps in the expected text.
    for (const char* layer : {"Drop", "PickUp", "Hero", "Other", ""})
        play.Make("<Object name='" + std::string(layer) + "'><CircleCollider trigger='true' layer='" + layer +
                  "'/><ContactRecorder/></Object>");
    EXPECT_EQ(Step(), "Drop+PickUp PickUp+Drop Other+ +Other ");
}

TEST_F(Contacts, IgnoreCollidersOfSameBody) {
    // The child "range" has no body of its own and belongs to the hero's, so the two overlapping
    // circles ignore each other. "a" at distance 2 is within 3 + 0.5 of the range, but beyond 0.5
    // + 0.5 of the hero.
    play.Make(R"(<Object name='hero'><RigidBody/><CircleCollider trigger='true'/><ContactRecorder/>
        <Object name='range'><CircleCollider trigger='true' radius='3'/><ContactRecorder/></Object></Object>)");
    Circle("a", "2 0");
    EXPECT_EQ(Step(), "range+a a+range ");
}

// A blade 4 long and 0.2 high, its handle at the origin, against a point.
TEST_F(Contacts, UseScaledRotatedAndMirroredShapes) {
    // The offset moves the centre to 2 0, so the box covers x from 0 to 4 and y from -0.1 to 0.1.
    // That is why 3.9 0 hits and 3.9 0.2 misses.
    const std::string box = "<BoxCollider trigger='true' size='4 0.2' offset='2 0'/>";
    // An L-shape that is not convex: 3.5 2 lies in its upright arm, 1 2 in its bounding box but
    // outside the shape.
    const std::string hook = "<PolygonCollider trigger='true' corners='0 0 | 4 0 | 4 3 | 3 3 | 3 1 | 0 1'/>";
    // The turn gives degrees around x, y and z. The z turn acts first, then 180 around y mirrors
    // x: with "0 180 30" the blade points along -0.87 0.5, and 3.9 along it is about -3.4 1.95. A
    // scale of 2 1 stretches the blade to 8, so 7.9 is still on it.
    struct {
        std::string shape, turn, scale, point;
        bool meets;
    } cases[] = {
        {box, "0 0 0", "1 1", "3.9 0", true},     {box, "0 0 0", "1 1", "3.9 0.2", false},
        {box, "0 180 0", "1 1", "-3.9 0", true},  {box, "0 180 0", "1 1", "3.9 0", false},
        {box, "0 0 90", "1 1", "0 3.9", true},    {box, "0 180 90", "1 1", "0 3.9", true},
        {box, "0 0 0", "2 1", "7.9 0", true},     {box, "0 180 30", "1 1", "-3.4 1.95", true},
        {hook, "0 0 0", "1 1", "3.5 2", true},    {hook, "0 0 0", "1 1", "1 2", false},
        {hook, "0 180 0", "1 1", "-3.5 2", true}, {hook, "0 0 0", "1 -1", "3.5 -2", true},
    };
    for (const auto& each : cases) {
        SceneObject& blade = play.Make("<Object name='blade' rotation='" + each.turn + "' scale='" +
                                       each.scale + "'>" + each.shape + "</Object>");
        SceneObject& point =
            play.Make("<Object name='p' position='" + each.point +
                      "'><CircleCollider trigger='true' radius='0'/><ContactRecorder/></Object>");
        // Just the point has a recorder, so a hit gives a single entry.
        EXPECT_EQ(Step(), each.meets ? "p+blade " : "") << each.shape << each.turn << " " << each.point;
        blade.Destroy();
        point.Destroy();
        // Lets the destroyed objects go and drops what their ending contact wrote, so the next
        // case starts with an empty log.
        Step();
    }
}

TEST(Outlines, OverlapIfSidesCrossOrOneContainsTheOther) {
    const auto box = [](float x, float y, float width, float height) {
        Outline outline;
        const Vector2 corners[] = {{x, y}, {x + width, y}, {x + width, y + height}, {x, y + height}};
        outline.SetCorners({}, corners);
        return outline;
    };
    const Outline big = box(0, 0, 4, 4);
    EXPECT_TRUE(Overlap(big, big));
    // A box inside another crosses none of its sides, so containment has to be found separately,
    // and in both orders of the arguments.
    EXPECT_TRUE(Overlap(big, box(1, 1, 1, 1)));
    EXPECT_TRUE(Overlap(box(1, 1, 1, 1), big));
    EXPECT_TRUE(Overlap(big, box(-1, 1, 6, 1)));  // crosses without a corner inside
    EXPECT_FALSE(Overlap(big, box(4.1f, 0, 1, 1)));
    // A box without size is a point, and a point inside still overlaps.
    EXPECT_TRUE(Overlap(box(1, 1, 0, 0), big));
    // An outline without corners is a circle. Its centre is 0.5 from the side at x = 4, less than
    // its radius of 0.6.
    EXPECT_TRUE(Overlap(Outline{{4.5f, 2}, 0.6f, {}}, big));
    // The nearest point is the corner 4 4, at a distance of about 0.71. Comparing x and y
    // separately would give 0.5 for each and report a false hit.
    EXPECT_FALSE(Overlap(Outline{{4.5f, 4.5f}, 0.6f, {}}, big));
}

namespace {
struct Bodies : testing::Test {
    Play play;
    // Makes a solid circle of radius 0.5, so two balls that push each other apart end up at a
    // distance of about 1. The fields are further attributes for the body.
    RigidBody& Ball(const std::string& place, const std::string& fields = "") {
        return play
            .Make("<Object position='" + place + "'><RigidBody " + fields + "/><CircleCollider/></Object>")
            .Need<RigidBody>();
    }
    static float X(const RigidBody& body) { return body.GetTransform().Position().x; }
};
}  // namespace

TEST_F(Bodies, MoveWithoutGravityOrDamping) {
    RigidBody& ball = Ball("0 0", "mass='2'");
    // An impulse of 6 on a mass of 2 gives a speed of 3, so after one second the ball is at 3.
    ball.AddImpulse({6, 0});
    play.Run(1);
    EXPECT_NEAR(X(ball), 3, 1e-3);
    EXPECT_EQ(ball.GetTransform().Position().y, 0);
    ball.SetVelocity({});
    play.Run(1);
    EXPECT_NEAR(X(ball), 3, 1e-3);
}

TEST_F(Bodies, KeepMassWhenCollidersChange) {
    // The changes are applied to one ball in turn and add up. The mass must stay 2 throughout,
    // even with a trigger, a larger circle or no enabled collider.
    const std::pair<const char*, std::function<void(Collider&)>> changes[] = {
        {"trigger", [](Collider& collider) { collider.SetTrigger(true); }},
        {"solid again", [](Collider& collider) { collider.SetTrigger(false); }},
        {"larger", [](Collider& collider) { static_cast<CircleCollider&>(collider).SetRadius(2); }},
        {"off", [](Collider& collider) { collider.SetEnabled(false); }},
    };
    RigidBody& ball = Ball("0 0", "mass='2'");
    for (const auto& [what, change] : changes) {
        play.Frames(1);
        change(ball.Owner().Need<Collider>());
        // Gives the changed collider a step to take effect before the impulse, which then alters
        // the velocity at once: 6 / 2 = 3.
        play.Frames(1);
        ball.SetVelocity({});
        ball.AddImpulse({6, 0});
        EXPECT_EQ(ball.Velocity().x, 3) << what;
    }
}

TEST_F(Bodies, ReachMovePositionInOneStepAndPushOthers) {
    RigidBody& mover = Ball("0 0");
    RigidBody& pushed = Ball("1.05 0");
    mover.MovePosition({0, 0.5f});
    play.Frames(1);
    EXPECT_NEAR(mover.GetTransform().Position().y, 0.5, 1e-4);
    // The target holds for a single step. Further frames must not carry the body beyond it.
    play.Frames(5);
    EXPECT_NEAR(mover.GetTransform().Position().y, 0.5, 1e-4);
    // Thirty moves of 0.05 lead to x = 1.5, through the place where the other ball stood. It must
    // be pushed ahead, with a small overlap allowed.
    for (int i = 1; i <= 30; ++i) {
        mover.MovePosition({static_cast<float>(i) * 0.05f, 0});
        play.Frames(1);
    }
    EXPECT_GT(X(pushed), 1.5);
    EXPECT_GT(X(pushed) - X(mover), 0.9);
    // The moves leave no velocity behind that would let the mover drift on.
    EXPECT_EQ(mover.Velocity(), Vector2());
}

TEST_F(Bodies, FollowTransformsSetByCode) {
    RigidBody& ball = Ball("0 0");
    RigidBody& other = Ball("5 0");
    play.Frames(2);
    // The ball lands 0.3 to the right of the other and must be pushed further right. Sweeping it
    // there from 0 would leave it on the left. The physics works in x and y, so the z of 2 has to
    // survive.
    ball.GetTransform().SetPosition({5.3f, 0, 2});
    play.Frames(20);
    EXPECT_GT(X(ball) - X(other), 0.95);  // pushed apart where they met, not where the ball came from
    EXPECT_EQ(ball.GetTransform().Position().z, 2);
}

TEST_F(Bodies, ArePushedUnlessFrozenKinematicOrTrigger) {
    RigidBody& wall = Ball("0 0");
    RigidBody& ball = Ball("-2 0");
    // Sends the ball from -2 with speed 4 for one second, so it reaches 2 if nothing stops it and
    // touches a wall at 0 when it is at about -1.
    const auto strike = [&] {
        ball.GetTransform().SetPosition({-2, 0});
        ball.SetVelocity({4, 0});
        play.Run(1);
    };
    wall.SetFrozen(true);
    strike();
    EXPECT_EQ(X(wall), 0);
    EXPECT_LT(X(ball), -0.95);
    wall.SetFrozen(false);
    strike();
    EXPECT_GT(X(wall), 0.5);

    // The last strike moved the wall, so its place and velocity are reset before it becomes a
    // trigger that lets the ball through.
    wall.GetTransform().SetPosition({});
    wall.SetVelocity({});
    wall.Owner().Need<Collider>().SetTrigger(true);
    strike();
    EXPECT_EQ(X(wall), 0);
    EXPECT_NEAR(X(ball), 2, 1e-3);

    RigidBody& hero = Ball("10 0", "kinematic='true'");
    RigidBody& monster = Ball("12 0");
    // A kinematic body keeps its speed whatever it hits: 10 + 2 * 2 = 14. The monster is pushed
    // ahead of it to about 15.
    hero.SetVelocity({2, 0});
    play.Run(2);
    EXPECT_NEAR(X(hero), 14, 1e-3);
    EXPECT_GT(X(monster), 14.9);
}

TEST_F(Bodies, UseChangedColliderShapesAndStopWhenParked) {
    RigidBody& ball = Ball("0 0");
    RigidBody& other = Ball("2 0");
    play.Frames(1);
    ball.Owner().Need<CircleCollider>().SetRadius(1);
    // The scale multiplies the radius: 1 * 2 + 0.5 = 2.5 is the distance at which the two no
    // longer overlap.
    ball.GetTransform().SetLocalScale(Vector2(2, 2));
    play.Run(0.5);
    EXPECT_GT(X(other) - X(ball), 2.4);
    other.SetVelocity({5, 0});
    // Parking must clear the velocity of 5, or the ball would be at 22.5 half a second after its
    // return.
    other.Owner().Park();
    other.Owner().Unpark();
    other.GetTransform().SetPosition({20, 0});
    other.Owner().SetActive(true);
    play.Run(0.5);
    EXPECT_EQ(X(other), 20);
}

TEST(Physics, IsDeterministicForEqualSeeds) {
    const auto run = [](std::uint64_t seed) {
        Play play({.seed = seed});
        std::vector<RigidBody*> balls;
        for (int i = 0; i < 40; ++i) {
            SceneObject& ball = play.Make("<Object><RigidBody/><CircleCollider/></Object>");
            ball.transform.SetPosition(play.app.random.InsideUnitCircle() * 4);
            balls.push_back(&ball.Need<RigidBody>());
        }
        for (int step = 0; step < 200; ++step) {
            // Drives the balls towards the centre, where they crowd and collide, so that even a
            // small difference in the order of contacts could spread into the final state.
            for (RigidBody* ball : balls) ball->SetVelocity(-ball->GetTransform().Position().XY());
            play.Frames(1);
        }
        return play.app.StateHash();
    };
    EXPECT_EQ(run(3), run(3));
    // Another seed gives other starting places. Without this check, a hash that ignores the state
    // would pass too.
    EXPECT_NE(run(3), run(4));
}
