// The fight in plain C++ on Box2D, without an engine: the baseline for the other version. Areas that only
// report contacts are sensors, as Box2D recommends.
#pragma once
#include <box2d/box2d.h>
#include <random>
#include <vector>
#include "Fight.h"

namespace Crowd {
class PlainFight : public Fight, b2ContactListener {
public:
    PlainFight();
    void Step() override;

private:
    enum Category : uint16 { MONSTER = 1, HERO = 2, MONSTER_TOUCH = 4, BULLET = 8, DROP = 16, PICK_UP = 32 };
    struct Entity {
        b2Body* body = nullptr;
        int count = 0;  // hits left, steps left to fly, steps until the next shot
        bool isMoving = false;
    };

    b2Body* MakeBody(b2BodyType type, void* entity);
    void AddCircle(b2Body& body, float radius, Category category, int partners);
    void BeginContact(b2Contact* contact) override;
    void PlaceFarAway(Entity& monster);
    void PlaceInField(Entity& drop);
    const Entity& NearestMonster(b2Vec2 place) const;
    void MoveHero();
    void MoveMonsters();
    void MoveBullets();
    void MoveDrops();
    void Shoot();
    void Fire(b2Vec2 place, b2Vec2 target);
    void Remove(Entity& bullet);
    void HandleHits();
    float Chance(float from, float to) { return std::uniform_real_distribution<float>(from, to)(_chance); }

    std::mt19937 _chance{1};
    b2World _world{{0, 0}};
    b2Body* _hero;
    b2Body* _pickUp;  // separate, since Box2D reports no contacts between a kinematic body and resting ones
    std::vector<Entity> _monsters, _weapons, _bullets, _drops;
    std::vector<Entity*> _spareBullets;
    std::vector<std::pair<Entity*, Entity*>> _hits;  // bullet, monster
};
}  // namespace Crowd
