// Simulates a player who evades the attacks of a boss. In each step it estimates the danger of the next
// second in all directions and moves where it is lowest. It knows only what is visible on the screen, but
// reacts faster than any player; CarefulPlayer.h reacts like one and plays whole floors.
#pragma once
#include <set>
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/monsters/attacks/MonsterAttackRangeCollider.h"
#include "game/battle/monsters/attacks/MonsterMovingSliceDelay.h"
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "tests/game/battle/monsters/Arena.h"

// Step observes the arena, compares the danger of staying with that of moving in each direction,
// and then places the hero one step further. It does not advance the arena, so the caller runs one
// frame between calls; otherwise the speeds, which come from the change of place since the last
// call divided by STEP, are wrong.
class Dodger {
public:
    explicit Dodger(Arena& arena) : _arena(arena) {}

    void Step() {
        ObserveScreen();
        const Vector2 here = _arena.HeroPlace();
        Vector2 best;
        // Staying is the first candidate. A direction must be strictly less dangerous to replace
        // it, so the hero stays where he is on a tie.
        float least = Danger(here, {});
        for (int i = 0; i < DIRECTIONS; ++i) {
            // The directions are 360 / 16 = 22.5 degrees apart; i = 4 gives 90 degrees.
            const float angle = 360.0f / DIRECTIONS * static_cast<float>(i) * Engine::RADIANS;
            const Vector2 velocity = Vector2{std::cos(angle), std::sin(angle)} * SPEED;
            const float danger = Danger(here, velocity);
            if (danger >= least) continue;
            least = danger;
            best = velocity;
        }
        // One step covers 2.4 / 60 = 0.04 units.
        _arena.PlaceHero(FIELD.Clamp(here + best * STEP));
    }

private:
    using Vector2 = Engine::Vector2;
    static constexpr int DIRECTIONS = 16;
    static constexpr float SPEED = 2.4f, STEP = 1 / 60.0f, BODY = 0.5f;  // of the hero
    static constexpr float FIGHTING_DISTANCE = 3.2f;
    static constexpr Engine::Rect FIELD{{-5.8f, -5.8f}, {5.8f, 5.8f}};

    struct Round {  // bullets, monsters
        Vector2 at, speed;
        float radius;
    };
    struct Area {               // marked areas on the floor
        // It reaches from the middle to one end; it is zero for circles, whose line shrinks to a
        // point.
        Vector2 middle, along;  // its half length
        float radius;           // around that line
    };

    void ObserveScreen() {
        _rounds.clear();
        _areas.clear();
        std::map<const void*, Vector2> places;
        // Something seen for the first time has no earlier place and counts as resting. A move of
        // 0.05 since the last step gives a speed of 3 per second.
        const auto see = [&](const void* who, Vector2 at, float radius) {
            const auto before = _places.find(who);
            _rounds.push_back(
                {at, before == _places.end() ? Vector2() : (at - before->second) / STEP, radius});
            places[who] = at;
        };
        for (const auto& monster : _arena.monsters->monsterList) {
            if (monster->IsDie()) continue;
            const float radius =
                static_cast<Engine::CircleCollider&>(*monster->bodyCollider->collider).Radius();
            see(monster.Get(), Arena::CentreOf(*monster), radius);
            // The area starts at the monster's centre and ends 6 units ahead in the direction of
            // the mark: the middle is 3 units away and the half length is 3. It is as wide as the
            // body.
            if (const auto* mark = monster->Owner().FindChild("RushMark"); mark->IsActive())
                _areas.push_back({Arena::CentreOf(*monster) + mark->transform.Right().XY() * 3,
                                  mark->transform.Right().XY() * 3, radius});
            if (monster->IsMonsterBoss()) _boss = Arena::CentreOf(*monster);
        }
        for (const auto& weapon : _arena.monsters->monsterWeaponList) {
            const Vector2 at = weapon->transform.Position().XY();
            if (weapon->Get<Brisel::BaseProjectile>()) {
                see(weapon.Get(), at, 0.22f);
                continue;
            }
            // The search includes inactive objects so that an area counts before its collider is
            // switched on.
            auto& box =
                *weapon->GetBelow<Brisel::MonsterAttackRangeCollider>(Engine::SceneObject::EVEN_INACTIVE);
            if (const auto* circle = box.Owner().Get<Engine::CircleCollider>()) {
                _areas.push_back({at, {}, circle->Radius()});
                continue;
            }
            const Vector2 size = box.Owner().Need<Engine::BoxCollider>().Size();
            const Vector2 along = weapon->transform.Right().XY();
            Vector2 middle = at;
            if (weapon->Get<Brisel::MonsterMovingSliceDelay>()) {
                // The weapon moves, but try_emplace keeps the place where it was first seen. So
                // the middle of the area stays fixed instead of running ahead of the weapon.
                const auto start = _starts.try_emplace(weapon.Get(), at).first->second;
                middle = start + along * MOVING_SLICE_DISTANCE;
            }
            // The area has round ends, so it is longer than the box: a size of 4 by 1 gives a half
            // length of 2 and a radius of 0.5, which reaches 0.5 beyond each end.
            _areas.push_back({middle, along * (size.x / 2), size.y / 2});
        }
        // A parked weapon loses its start, so that it gets a new one if the same object appears
        // again.
        std::erase_if(_starts, [](const auto& one) { return one.first->IsParked(); });
        _places = std::move(places);
    }

    float Danger(Vector2 here, Vector2 velocity) const {
        const Vector2 there = here + velocity;
        // Prefer the fighting distance and the centre of the field, where the hero cannot be cornered.
        float danger =
            std::abs(Distance(there, _boss) - FIGHTING_DISTANCE) * 0.02f + there.LengthSquared() * 0.01f;
        // Ten samples, from 0.05 to 0.95 s. Bullets and monsters are assumed to keep their speed,
        // and later contacts weigh less: 1.15 at the first sample, 0.25 at the last.
        for (float time = 0.05f; time < 1; time += 0.1f) {
            const Vector2 me = FIELD.Clamp(here + velocity * time);
            for (const Round& round : _rounds)
                danger +=
                    ContactDanger(Distance(me, round.at + round.speed * time) - round.radius) * (1.2f - time);
            // Areas count only from the sample at 0.55 s, so the hero may still cross one if he
            // leaves it in time.
            if (time > 0.5f)
                for (const Area& area : _areas)
                    danger += ContactDanger(Distance(me, Nearest(area, me)) - area.radius);
        }
        return danger;
    }
    // The danger of something at this distance.
    static float ContactDanger(float distance) {
        // The gap between both edges. A distance of 0.4 means an overlap of 0.1 and gives 10.5;
        // 0.6 leaves 0.1 and gives 0.6; from 0.8 on there is no danger. Deeper overlaps cost more,
        // so that the hero finds the shortest way out.
        const float room = distance - BODY;
        return room <= 0 ? 10 - room * 5 : room < 0.3f ? (0.3f - room) * 3 : 0;
    }
    static Vector2 Nearest(const Area& area, Vector2 me) {
        return Engine::NearestOnSegment(me, area.middle - area.along, area.along * 2);
    }

    static constexpr float MOVING_SLICE_DISTANCE = 4.6f;
    Arena& _arena;
    std::vector<Round> _rounds;
    std::vector<Area> _areas;
    // Places in the previous step. The map is replaced as a whole, which forgets whatever has
    // disappeared.
    std::map<const void*, Vector2> _places;
    std::map<const Engine::SceneObject*, Vector2> _starts;
    Vector2 _boss;
};
