// The load for which the engine is designed: a hero with seven weapons walks through 80 monsters that surround
// it, and picks up 300 drops. Implemented like the game: objects from templates, components with step and
// contact callbacks, a pool of bullets. Prints the time of a step with callbacks, physics and contacts.
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Template.h"
#include "Measurement.h"
using namespace Engine;

namespace {
// Rules of the fight. Lengths are in units, speeds in units per second.
constexpr float STEP = 0.02f;
constexpr float FIELD_WIDTH = 10, FIELD_HEIGHT = 18;  // centred on the origin
// The templates below repeat the radii as plain numbers: PICK_UP_RADIUS is the 1.5 of PickUp, and
// DROP_RADIUS the 0.2 of Drop. Change them together, or drops may be placed within reach of the
// hero.
constexpr float HERO_SPEED = 2, PICK_UP_RADIUS = 1.5f;
constexpr int MONSTERS = 80, HITS = 3;  // a monster is defeated after three hits and returns far away
constexpr float MONSTER_SPEED = 1.5f, RETURN_DISTANCE = 8;
// With steps of 0.02 s, a weapon shoots every half second, and seven weapons make 14 shots a
// second.
constexpr int WEAPONS = 7, STEPS_PER_SHOT = 25;
constexpr float WEAPON_DISTANCE = 0.8f;
// A bullet moves 10 * 0.02 = 0.2 units in a step, so it reaches 5 units in its 25 steps.
constexpr float BULLET_SPEED = 10;
constexpr int BULLET_STEPS = 25;
constexpr int DROPS = 300;
constexpr float DROP_RADIUS = 0.2f, DROP_SPEED = 10, PICKED_UP_WITHIN = 0.35f;

// The pairs name the layers that meet. Drops are paired with PickUp alone, so the 1.5 circle of
// the child attracts them and not the hero's body.
const char* const HERO = R"(
<Object name="Hero">
    <CollisionPairs pairs="Monster Monster | Monster Hero | MonsterTouch Hero | Bullet Monster | Drop PickUp"/>
    <RigidBody kinematic="true"/>
    <CircleCollider layer="Hero" radius="0.35"/>
    <Hero/>
    <Object name="PickUp"><CircleCollider layer="PickUp" trigger="true" radius="1.5"/></Object>
</Object>)";
const char* const WEAPON = R"(
<Object name="Weapon"><Weapon/><SpriteRenderer size="1 1" order="3"/></Object>)";
// The solid circle keeps bodies apart; the slightly larger trigger on the child reports touches of
// the hero to MonsterTouch.
const char* const MONSTER = R"(
<Object name="Monster">
    <RigidBody/>
    <CircleCollider layer="Monster" radius="0.35"/>
    <Monster/>
    <SpriteRenderer size="1 1" order="1"/>
    <Object name="Touch"><CircleCollider layer="MonsterTouch" trigger="true" radius="0.4"/><MonsterTouch/></Object>
</Object>)";
const char* const BULLET = R"(
<Object name="Bullet"><CircleCollider layer="Bullet" trigger="true" radius="0.15"/><Bullet/>
    <SpriteRenderer size="1 1" order="2"/></Object>)";
const char* const DROP = R"(
<Object name="Drop"><CircleCollider layer="Drop" trigger="true" radius="0.2"/><Drop/>
    <SpriteRenderer size="1 1"/></Object>)";

Vector2 OnCircle(float radius, float degrees) {
    return {radius * std::cos(degrees * RADIANS), radius * std::sin(degrees * RADIANS)};
}

// Goes at most way units and never past the target. If both places are equal, the first branch
// also avoids a division by zero.
Vector2 MoveTowards(Vector2 from, Vector2 to, float way) {
    const float distance = Distance(from, to);
    return distance <= way ? to : from + (to - from) * (way / distance);
}

class Monster;

// State shared by all objects of the fight.
struct Field {
    int kills = 0, touches = 0, pickups = 0;
    Ref<SceneObject> hero;
    std::vector<Ref<Monster>> monsters;
    // Must stay alive during the fight, since TakeBullet copies it whenever no spare bullet is
    // left.
    std::unique_ptr<Template> bullet;
    // Parked bullets, ready for reuse. A bullet may be in here only once, or two shots would share
    // it.
    std::vector<Ref<SceneObject>> spareBullets;

    Vector2 HeroPlace() const { return hero->transform.Position().XY(); }
    Monster* NearestMonster(Vector2 place) const;
    SceneObject& TakeBullet();
    void ReturnBullet(SceneObject& used);
};
Field& TheField() { return App().Get<Field>(); }

// Monsters are never destroyed: a defeated one is moved and gets new hits. So Field::monsters
// keeps its 80 entries throughout.
class Monster : public Component {
public:
    void OnCreate() override {
        _body = &Owner().Need<RigidBody>();
        Respawn();
    }
    void OnStep() override {
        const Vector2 way = TheField().HeroPlace() - GetTransform().Position().XY();
        // Sets only the velocity and leaves the movement to the physics, which handles the
        // collisions in the crowd.
        _body->SetVelocity(way.Normalized() * MONSTER_SPEED);
    }
    void TakeHit() {
        // Starting from 3, the first two hits leave 2 and 1 and return; the third reaches 0 and
        // counts as a kill.
        if (--_hits > 0) return;
        ++TheField().kills;
        Respawn();
    }

private:
    // Needs Field::hero, so the hero must be placed before the first monster. The new place may
    // lie outside the field: with the hero at the origin and an angle of 0, it is (8, 0), while
    // the field ends at x = 5.
    void Respawn() {
        _hits = HITS;
        GetTransform().SetPosition(TheField().HeroPlace() +
                                   OnCircle(RETURN_DISTANCE, App().random.Range(0.0f, 360.0f)));
    }
    Ref<RigidBody> _body;
    int _hits = 0;
    BOOST_DESCRIBE_CLASS(Monster, (Component), (), (), ())
};

class MonsterTouch : public Component {
public:
    void OnContactEnter(const Contact&) override { ++TheField().touches; }
    BOOST_DESCRIBE_CLASS(MonsterTouch, (Component), (), (), ())
};

// Walks towards the nearest monster, 0.04 units a step. It uses the target without a null check,
// as Weapon does, so the monsters must exist before the first step.
class Hero : public Component {
public:
    void OnCreate() override { _body = &Owner().Need<RigidBody>(); }
    void OnStep() override {
        const Vector2 place = GetTransform().Position().XY();
        const Monster* target = TheField().NearestMonster(place);
        const Vector2 next = MoveTowards(place, target->GetTransform().Position().XY(), HERO_SPEED * STEP);
        const Vector2 corner{FIELD_WIDTH / 2, FIELD_HEIGHT / 2};
        // Monsters may stand outside the field, so following them could lead the hero out; the
        // clamp keeps its centre inside.
        _body->MovePosition(Rect{-corner, corner}.Clamp(next));
    }

private:
    Ref<RigidBody> _body;
    BOOST_DESCRIBE_CLASS(Hero, (Component), (), (), ())
};

class Bullet : public Component {
public:
    // Sets everything that a flight changes, because the bullet may come from the pool with the
    // values of its last flight.
    void Fly(Vector2 from, Vector2 to) {
        GetTransform().SetPosition(from);
        _way = (to - from).Normalized() * (BULLET_SPEED * STEP);
        _stepsLeft = BULLET_STEPS;
    }
    void OnStep() override {
        // The test precedes the decrement: after Fly, 25 steps move the bullet and the 26th
        // returns it.
        if (_stepsLeft-- == 0) return TheField().ReturnBullet(Owner());
        GetTransform().SetPosition(GetTransform().Position() + _way);
    }
    void OnContactEnter(const Contact& contact) override {
        // The collider on the layer Monster sits on the object that also has the Monster
        // component, so Need finds it there.
        contact.object.Need<Monster>().TakeHit();
        TheField().ReturnBullet(Owner());
    }

private:
    Vector3 _way;
    int _stepsLeft = 0;
    BOOST_DESCRIBE_CLASS(Bullet, (Component), (), (), ())
};

class Weapon : public Component {
public:
    void Wait(int steps) { _wait = steps; }
    void OnStep() override {
        const Vector2 place = GetTransform().Position().XY();
        const Monster* target = TheField().NearestMonster(place);  // a weapon aims in every step
        // A shot sets 24, the next 24 steps count down and return, and the 25th finds 0 and
        // shoots.
        if (_wait-- > 0) return;
        _wait = STEPS_PER_SHOT - 1;
        TheField().TakeBullet().Need<Bullet>().Fly(place, target->GetTransform().Position().XY());
    }

private:
    int _wait = 0;
    BOOST_DESCRIBE_CLASS(Weapon, (Component), (), (), ())
};

class Drop : public Component {
public:
    void OnCreate() override { PutElsewhere(); }
    void OnContactEnter(const Contact&) override { SetEnabled(_isFlying = true); }
    void OnStep() override {
        // A drop lies still until the PickUp circle touches it. It then flies 0.2 units a step
        // towards the hero: from a first contact at 1.7 units, it takes seven steps to a hero who
        // stands still.
        if (!_isFlying) return;
        const Vector2 hero = TheField().HeroPlace();
        const Vector2 place = MoveTowards(GetTransform().Position().XY(), hero, DROP_SPEED * STEP);
        GetTransform().SetPosition(place);
        if (Distance(place, hero) > PICKED_UP_WITHIN) return;
        ++TheField().pickups;
        PutElsewhere();
    }

private:
    void PutElsewhere() {
        Random& random = App().random;
        Vector2 place;
        // Draws again while the place is within 1.7 units of the hero, the sum of both radii.
        // Otherwise the drop would overlap the PickUp circle from the start.
        do {
            place = {random.Range(-FIELD_WIDTH / 2, FIELD_WIDTH / 2),
                     random.Range(-FIELD_HEIGHT / 2, FIELD_HEIGHT / 2)};
        } while (Distance(place, TheField().HeroPlace()) < PICK_UP_RADIUS + DROP_RADIUS);
        _isFlying = false;
        GetTransform().SetPosition(place);
    }
    bool _isFlying = false;
    BOOST_DESCRIBE_CLASS(Drop, (Component), (), (), ())
};

ENGINE_COMPONENT(Monster)
ENGINE_COMPONENT(MonsterTouch)
ENGINE_COMPONENT(Hero)
ENGINE_COMPONENT(Bullet)
ENGINE_COMPONENT(Weapon)
ENGINE_COMPONENT(Drop)

Monster* Field::NearestMonster(Vector2 place) const {
    // Compares squared distances, which order the same way without a square root. An empty list
    // gives null. The hero and the seven weapons each search all 80 monsters, so this runs eight
    // times a step.
    Monster* nearest = nullptr;
    float distance = INFINITY;
    for (const Ref<Monster>& monster : monsters) {
        const float each = (monster->GetTransform().Position().XY() - place).LengthSquared();
        if (each >= distance) continue;
        distance = each;
        nearest = monster.Get();
    }
    return nearest;
}

SceneObject& Field::TakeBullet() {
    if (spareBullets.empty()) return App().Place(bullet->Copy());
    // The reference must be taken before pop_back removes the entry. The bullet still has its old
    // position and direction, so the caller has to call Fly.
    SceneObject& reused = *spareBullets.back();
    spareBullets.pop_back();
    reused.Unpark();
    reused.SetActive(true);
    return reused;
}

void Field::ReturnBullet(SceneObject& used) {
    // Ignores a bullet that is already parked, so a second call for the same flight cannot put it
    // into the pool twice.
    if (used.IsParked()) return;
    used.Park();
    spareBullets.push_back(&used);
}
class Fight {
public:
    Fight() : _app(_device, {.stepLength = STEP}) {
        const auto read = [&](const char* xml) { return Template::Parse(_app.resources, xml, "crowd"); };
        Field& field = _app.Get<Field>();
        // The bullet template and the hero come first, because monsters and drops read the hero's
        // place when they are created.
        field.bullet = read(BULLET);
        SceneObject& hero = _app.Place(read(HERO)->Copy());
        field.hero = &hero;

        const auto monster = read(MONSTER), weapon = read(WEAPON), drop = read(DROP);
        for (int i = 0; i < MONSTERS; ++i)
            field.monsters.push_back(&_app.Place(monster->Copy()).Need<Monster>());
        for (int i = 0; i < WEAPONS; ++i) {
            // Weapons are children of the hero and move along with it, on a circle around it.
            SceneObject& made = _app.Place(weapon->Copy(), &hero);
            made.transform.SetLocalPosition(
                OnCircle(WEAPON_DISTANCE, 360.0f * static_cast<float>(i) / WEAPONS));
            // Spreads the first shots over the 25 steps so that the weapons do not all shoot in
            // the same one: the waits are 0, 3, 7, 10, 14, 17 and 21.
            made.Need<Weapon>().Wait(i * STEPS_PER_SHOT / WEAPONS);
        }
        for (int i = 0; i < DROPS; ++i) _app.Place(drop->Copy());
    }
    void Step() { _app.RunFrame(); }

private:
    // Declared before the application, which uses it and therefore has to be destroyed first.
    ScriptedDevice _device;
    Application _app;
};
}  // namespace

int main() {
    constexpr int WARM_UP = 500, STEPS = 3000;
    Fight fight;
    // 500 steps are 10 seconds of the fight. A monster needs little more than 5 to cover the 8
    // units to the hero, so the crowd has gathered and the pool has bullets when the measurement
    // begins.
    for (int i = 0; i < WARM_UP; ++i) fight.Step();
    Field& field = TheField();
    // Restarts the counts, so that they cover the same 3000 steps as the times and allocations.
    field.kills = field.touches = field.pickups = 0;
    Measurement::Steps steps;
    steps.Run(STEPS, [&] { fight.Step(); });
    fmt::print("{} kills={} touches={} pickups={} allocations={}\n", steps.Summary(), field.kills,
               field.touches, field.pickups, steps.Allocations());
}
