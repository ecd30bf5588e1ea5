/*
 * Runs a crowd fight in a Box2D world where hero, monsters, bullets and drops are circles on
 * bodies. Each step sets velocities and timers from the positions that the last step left, then
 * lets the world move, and at last applies the bullet hits. BeginContact runs inside the world
 * step, so it just counts, sets a flag or queues a pair in _hits, and HandleHits changes the
 * bodies afterwards. Bodies are created once and reused: beaten monsters and collected drops get a
 * new place, and spent bullets wait disabled in _spareBullets.
 */
#include "PlainFight.h"
#include <algorithm>

namespace Crowd {
namespace {
b2Vec2 Toward(b2Vec2 from, b2Vec2 to, float length) {
    b2Vec2 way = to - from;
    way.Normalize();
    return length * way;
}

b2Vec2 OnCircle(float radius, float angle) { return {radius * std::cos(angle), radius * std::sin(angle)}; }
}  // namespace

// The hero must come first, because PlaceFarAway and PlaceInField read its position. Bodies and
// _spareBullets keep pointers to the entities, so the vectors get their final size here and must
// not grow later.
PlainFight::PlainFight() : _monsters(MONSTERS), _weapons(WEAPONS), _bullets(2 * WEAPONS), _drops(DROPS) {
    _world.SetContactListener(this);
    _hero = MakeBody(b2_kinematicBody, nullptr);
    AddCircle(*_hero, HERO_RADIUS, HERO, MONSTER | MONSTER_TOUCH);
    _pickUp = MakeBody(b2_dynamicBody, nullptr);
    _pickUp->SetSleepingAllowed(false);
    AddCircle(*_pickUp, PICK_UP_RADIUS, PICK_UP, DROP);

    for (Entity& monster : _monsters) {
        monster.body = MakeBody(b2_dynamicBody, &monster);
        AddCircle(*monster.body, MONSTER_RADIUS, MONSTER, MONSTER | HERO | BULLET);
        AddCircle(*monster.body, TOUCH_RADIUS, MONSTER_TOUCH, HERO);
        PlaceFarAway(monster);
    }
    // Spreads the first shots over one interval: with 70 steps per shot and 7 weapons, the counts
    // would start at 0, 10, 20 and so on up to 60.
    for (int i = 0; i < WEAPONS; ++i) _weapons[i].count = i * STEPS_PER_SHOT / WEAPONS;
    for (Entity& bullet : _bullets) {
        bullet.body = MakeBody(b2_kinematicBody, &bullet);
        AddCircle(*bullet.body, BULLET_RADIUS, BULLET, MONSTER);
        Remove(bullet);
    }
    for (Entity& drop : _drops) {
        drop.body = MakeBody(b2_staticBody, &drop);
        AddCircle(*drop.body, DROP_RADIUS, DROP, PICK_UP);
        PlaceInField(drop);
    }
}

b2Body* PlainFight::MakeBody(b2BodyType type, void* entity) {
    b2BodyDef definition;
    definition.type = type;
    definition.fixedRotation = true;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(entity);
    return _world.CreateBody(&definition);
}

// Box2D lets two circles meet only if each mask contains the other's category, so a new pair must
// be entered on both sides.
void PlainFight::AddCircle(b2Body& body, float radius, Category category, int partners) {
    b2CircleShape circle;
    circle.m_radius = radius;
    b2FixtureDef definition;
    definition.shape = &circle;
    definition.friction = 0;
    definition.isSensor = category != MONSTER && category != HERO;
    definition.density = definition.isSensor ? 0 : 1;
    definition.filter.categoryBits = category;
    definition.filter.maskBits = static_cast<uint16>(partners);
    body.CreateFixture(&definition);
}

void PlainFight::Step() {
    MoveHero();
    MoveMonsters();
    Shoot();
    MoveBullets();
    MoveDrops();
    _world.Step(STEP, 8, 3);
    HandleHits();
}

// Box2D does not allow changes to bodies in this callback.
void PlainFight::BeginContact(b2Contact* contact) {
    b2Fixture *a = contact->GetFixtureA(), *b = contact->GetFixtureB();
    // Puts the lower category first, so that one switch covers both orders: monster (1) and bullet
    // (8) arrive as first and second either way. The hero and the pick-up area have null entities,
    // which no case dereferences.
    if (a->GetFilterData().categoryBits > b->GetFilterData().categoryBits) std::swap(a, b);
    Entity* first = reinterpret_cast<Entity*>(a->GetBody()->GetUserData().pointer);
    Entity* second = reinterpret_cast<Entity*>(b->GetBody()->GetUserData().pointer);
    switch (b->GetFilterData().categoryBits) {
        case MONSTER_TOUCH:
            ++counts.touches;
            break;
        case BULLET:
            _hits.emplace_back(second, first);
            break;
        case PICK_UP:
            first->isMoving = true;
            break;
    }
}

void PlainFight::HandleHits() {
    for (const auto& [bullet, monster] : _hits) {
        if (!bullet->isMoving) continue;  // has already hit another monster
        Remove(*bullet);
        if (--monster->count > 0) continue;
        ++counts.kills;
        PlaceFarAway(*monster);
    }
    _hits.clear();
}

void PlainFight::PlaceFarAway(Entity& monster) {
    monster.count = HITS;
    monster.body->SetTransform(_hero->GetPosition() + OnCircle(RETURN_DISTANCE, Chance(-b2_pi, b2_pi)), 0);
}

void PlainFight::PlaceInField(Entity& drop) {
    b2Vec2 place;
    // A drop that still touched the pick-up area would keep its old contact, and without a new
    // BeginContact it would never start to move.
    do {
        place = {Chance(-FIELD_WIDTH / 2, FIELD_WIDTH / 2), Chance(-FIELD_HEIGHT / 2, FIELD_HEIGHT / 2)};
    } while (b2Distance(place, _hero->GetPosition()) < PICK_UP_RADIUS + DROP_RADIUS);
    drop.isMoving = false;
    drop.body->SetTransform(place, 0);
}

// Needs at least one monster. At equal distances the earlier one wins.
const PlainFight::Entity& PlainFight::NearestMonster(b2Vec2 place) const {
    const Entity* nearest = nullptr;
    float distance = b2_maxFloat;
    for (const Entity& monster : _monsters) {
        const float each = b2DistanceSquared(monster.body->GetPosition(), place);
        if (each >= distance) continue;
        distance = each;
        nearest = &monster;
    }
    return *nearest;
}

void PlainFight::MoveHero() {
    const b2Vec2 place = _hero->GetPosition(), target = NearestMonster(place).body->GetPosition();
    const float way = std::min(HERO_SPEED * STEP, b2Distance(place, target));
    const b2Vec2 corner{FIELD_WIDTH / 2, FIELD_HEIGHT / 2};
    const b2Vec2 next = b2Clamp(place + Toward(place, target, way), -corner, corner);
    // The velocity that covers the way in exactly one step, so the world step ends at the clamped
    // place. The pick-up area aims from its own position, which corrects any drift from the hero.
    _hero->SetLinearVelocity(1 / STEP * (next - place));
    _pickUp->SetLinearVelocity(1 / STEP * (next - _pickUp->GetPosition()));
}

void PlainFight::MoveMonsters() {
    for (Entity& monster : _monsters)
        monster.body->SetLinearVelocity(
            Toward(monster.body->GetPosition(), _hero->GetPosition(), MONSTER_SPEED));
}

void PlainFight::Shoot() {
    for (int i = 0; i < WEAPONS; ++i) {
        const float angle = 2 * b2_pi * static_cast<float>(i) / WEAPONS;
        const b2Vec2 place = _hero->GetPosition() + OnCircle(WEAPON_DISTANCE, angle);
        const Entity& target = NearestMonster(place);
        if (_weapons[i].count-- > 0) continue;
        // The shot uses up one step itself: with 3 steps per shot the count goes 2, 1, 0, and the
        // third step after this one fires again.
        _weapons[i].count = STEPS_PER_SHOT - 1;
        Fire(place, target.body->GetPosition());
    }
}

// Needs a spare bullet. Two per weapon suffice while a bullet flies for fewer steps than two shots
// are apart. The body is enabled last, so that it enters the world at its new place.
void PlainFight::Fire(b2Vec2 place, b2Vec2 target) {
    Entity& bullet = *_spareBullets.back();
    _spareBullets.pop_back();
    bullet.count = BULLET_STEPS;
    bullet.isMoving = true;
    bullet.body->SetTransform(place, 0);
    bullet.body->SetLinearVelocity(Toward(place, target, BULLET_SPEED));
    bullet.body->SetEnabled(true);
}

// Call it once per flight, or the bullet would be in the pool twice; callers check isMoving first.
void PlainFight::Remove(Entity& bullet) {
    bullet.isMoving = false;
    bullet.body->SetEnabled(false);
    _spareBullets.push_back(&bullet);
}

void PlainFight::MoveBullets() {
    for (Entity& bullet : _bullets)
        if (bullet.isMoving && bullet.count-- == 0) Remove(bullet);
}

void PlainFight::MoveDrops() {
    for (Entity& drop : _drops) {
        if (!drop.isMoving) continue;
        const b2Vec2 place = drop.body->GetPosition(), hero = _hero->GetPosition();
        // The limit keeps a drop from jumping past the hero.
        const float way = std::min(DROP_SPEED * STEP, b2Distance(place, hero));
        drop.body->SetTransform(place + Toward(place, hero, way), 0);
        if (b2Distance(drop.body->GetPosition(), hero) > PICKED_UP_WITHIN) continue;
        ++counts.pickups;
        PlaceInField(drop);
    }
}
}  // namespace Crowd
