// Chooses where the test player walks. At each decision it extrapolates all dangers, estimates the risk of 16
// directions for the next 0.8 s, and takes the lowest. When safe, it collects drops and stays close enough to
// monsters to attack them.
#pragma once
#include <unordered_map>
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/drops/BaseDropItem.h"
#include "game/battle/drops/DropItemManager.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/attacks/MonsterWeaponAction.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"

// Call Look before each decision: it records the hero and all dangers, and the other public
// methods work on that record alone or with the battle it points to. The battle and the colliders
// are not owned, so the record must not be used after they are gone.
class CarefulPlayer {
public:
    void Look(Brisel::InGameManager& battle, double now) {
        _battle = &battle;
        _hero = PositionOf(_battle->heroManager->heroController->Owner());
        _dangers.clear();
        // The old positions are taken out and the map is refilled by AddDanger, so objects that
        // have disappeared are forgotten. At the first look the old map is empty and all speeds
        // are zero.
        const auto before = std::exchange(_lastPositions, {});
        const auto passed = static_cast<float>(now - std::exchange(_lastLook, now));
        for (const auto& monster : _battle->monsterManager->monsterList)
            if (!monster->IsDie())
                AddDanger(monster->bodyCollider->Owner(), before, passed).rush = RushOf(*monster);
        for (const auto& weapon : _battle->monsterManager->monsterWeaponList)
            if (weapon && weapon->IsActive()) AddDanger(*weapon, before, passed);
    }

    // Measures the gap between the edges, not the centres. A monster of radius 0.4 at a distance
    // of 1.5 counts, since 1.5 - 0.4 - 0.35 = 0.75.
    int CountNearby() const {
        int close = 0;
        for (const Danger& danger : _dangers) close += Distance(danger, _hero, 0) < 0.8f;
        return close;
    }

    // Returns a direction of length 1, or zero to stand still.
    Engine::Vector2 ChooseDirection() const {
        constexpr int WAYS = 16;
        const Engine::Vector2 preferred = PreferredDirection();
        Engine::Vector2 best;
        // Standing still is the choice to beat. The extra 0.05 favours moving when the risks are
        // about equal.
        float least = Risk({}) + 0.05f;
        for (int i = 0; i < WAYS; ++i) {
            const float turn = 2 * Engine::PI * static_cast<float>(i) / WAYS;
            const Engine::Vector2 direction{std::cos(turn), std::sin(turn)};
            // The preferred direction lowers the risk by up to 0.25, and the opposite one raises
            // it by as much. Going straight for a drop thus beats standing still while its risk is
            // less than 0.3 higher.
            const float risk =
                Risk(direction) - 0.25f * (direction.x * preferred.x + direction.y * preferred.y);
            if (risk < least) least = risk, best = direction;
        }
        return best;
    }

private:
    // Distance looks at rush first, then box, then radius. A zero rush means that there is none.
    struct Danger {
        Engine::Vector2 at, speed;
        float radius = 0;
        const Engine::BoxCollider* box = nullptr;  // area of an announced attack; replaces the radius
        Engine::Vector2 rush;                      // the rest of its way, from the warning on
    };
    using Positions = std::unordered_map<const Engine::SceneObject*, Engine::Vector2>;
    static constexpr bool EVEN_INACTIVE = Engine::SceneObject::EVEN_INACTIVE;

    static Engine::Vector2 PositionOf(const Engine::SceneObject& object) {
        return object.transform.Position().XY();
    }

    // The speed comes from the last two looks: 0.3 moved in 0.1 s gives 3 per second. It stays
    // zero for a new object or if no time has passed, which also avoids a division by zero. The
    // returned reference is valid only until the next call, which may move the vector's content.
    Danger& AddDanger(const Engine::SceneObject& object, const Positions& before, float passed) {
        Danger danger{.at = PositionOf(object)};
        const auto last = before.find(&object);
        if (last != before.end() && passed > 0) danger.speed = (danger.at - last->second) / passed;
        _lastPositions[&object] = danger.at;
        // Colliders that are switched off count too, so an attack is seen before its area becomes
        // active. The largest circle sets the radius.
        for (const auto* circle : object.GetAllBelow<Engine::CircleCollider>(EVEN_INACTIVE))
            danger.radius = std::max(danger.radius, circle->Radius());
        for (const auto* box : object.GetAllBelow<Engine::BoxCollider>(EVEN_INACTIVE)) danger.box = box;
        return _dangers.emplace_back(danger);
    }

    static Engine::Vector2 RushOf(const Brisel::MonsterController& monster) {
        const auto& action = monster.Owner().Need<Brisel::MonsterWeaponAction>();
        return action.IsRushing() ? action.RushTarget() - PositionOf(monster.Owner()) : Engine::Vector2();
    }

    // Distance between the hero and the danger after so many seconds. A rush endangers its whole way at once.
    static float Distance(const Danger& danger, Engine::Vector2 hero, float seconds) {
        constexpr float OWN_RADIUS = 0.35f;
        if (danger.rush != Engine::Vector2()) {
            const Engine::Vector2 nearest = Engine::NearestOnSegment(hero, danger.at, danger.rush);
            return (nearest - hero).Length() - danger.radius - OWN_RADIUS;
        }
        const Engine::Vector2 moved = danger.speed * seconds;
        if (!danger.box) return (danger.at + moved - hero).Length() - danger.radius - OWN_RADIUS;
        // Moving the hero back by the danger's movement gives the same relative position as moving
        // the box forward. In the box's own space, its rotation no longer matters.
        const Engine::Vector2 in = danger.box->GetTransform().ToLocal(Engine::Vector3(hero - moved, 0)).XY();
        const Engine::Vector2 half = danger.box->Size() / 2;
        // Negative inside the box. With half sizes 1 and 0.5 and the hero at (1.5, 0.2), the
        // larger excess is 0.5, which leaves 0.15. Off a corner this is less than the true
        // distance, so it errs towards caution.
        return std::max(std::abs(in.x) - half.x, std::abs(in.y) - half.y) - OWN_RADIUS;
    }

    float Risk(Engine::Vector2 direction) const {
        constexpr float SPEED = 2.4f, SAFE_GROUND = 7.8f, COMFORT = 0.9f;
        float risk = 0;
        // Three moments are added up, so a danger crossed on the way counts even if the end point
        // is clear.
        for (const float seconds : {0.2f, 0.5f, 0.8f}) {
            const Engine::Vector2 there = _hero + direction * (SPEED * seconds);
            const float out = there.Length() / SAFE_GROUND;  // at the edge, the hero is soon cornered
            // Halfway to the edge this adds 0.075, but from the edge on at least 3, which is more
            // than touching one danger costs.
            risk += out < 1 ? 0.3f * out * out : 3 * out;
            for (const Danger& danger : _dangers) {
                const float distance = Distance(danger, there, seconds);
                // A touch costs 1.5. A gap of 0.4 costs 0.125, and from 0.9 on there is no cost.
                if (distance < COMFORT)
                    risk += distance < 0 ? 1.5f : (COMFORT - distance) * (COMFORT - distance) * 0.5f;
            }
        }
        return risk;
    }

    // Direction to a drop nearby, otherwise to the nearest monster.
    Engine::Vector2 PreferredDirection() const {
        Engine::Vector2 preferred;
        // Only drops closer than 5 count, and any of them goes before a monster, however near. An
        // unchanged 5 means that none was found.
        float best = 5;
        for (const auto& item : _battle->dropItemManager->dropItemList) {
            const Engine::Vector2 direction = PositionOf(item->Owner()) - _hero;
            if (direction.Length() < best) best = direction.Length(), preferred = direction;
        }
        if (best < 5) return preferred.Normalized();
        best = 100;
        for (const auto& monster : _battle->monsterManager->monsterList) {
            const Engine::Vector2 direction = PositionOf(monster->Owner()) - _hero;
            if (direction.Length() < best) best = direction.Length(), preferred = direction;
        }
        return preferred.Normalized();
    }

    Brisel::InGameManager* _battle = nullptr;
    std::vector<Danger> _dangers;
    // The pointers serve only as keys and are never followed, so entries of destroyed objects do
    // no harm until the next look.
    Positions _lastPositions;
    Engine::Vector2 _hero;
    double _lastLook = 0;
};
