// Rules of the fight for both versions. Lengths are in units, speeds in units per second. A hero with seven
// weapons walks through 80 monsters that surround it, and picks up drops.
#pragma once
#include <cmath>

namespace Crowd {
constexpr float STEP = 0.02f;
constexpr float FIELD_WIDTH = 10, FIELD_HEIGHT = 18;  // centred on the origin

constexpr float HERO_RADIUS = 0.35f, HERO_SPEED = 2, PICK_UP_RADIUS = 1.5f;

constexpr int MONSTERS = 80, HITS = 3;  // a monster is defeated after three hits and returns far away
constexpr float MONSTER_RADIUS = 0.35f, MONSTER_SPEED = 1.5f, TOUCH_RADIUS = 0.4f, RETURN_DISTANCE = 8;

constexpr int WEAPONS = 7, STEPS_PER_SHOT = 25;
constexpr float WEAPON_DISTANCE = 0.8f;
constexpr float BULLET_RADIUS = 0.15f, BULLET_SPEED = 10;
constexpr int BULLET_STEPS = 25;

constexpr int DROPS = 300;
constexpr float DROP_RADIUS = 0.2f, DROP_SPEED = 10, PICKED_UP_WITHIN = 0.35f;

struct Counts {
    int kills = 0, touches = 0, pickups = 0;
};

class Fight {
public:
    virtual ~Fight() = default;
    virtual void Step() = 0;
    Counts counts;
};
}  // namespace Crowd
