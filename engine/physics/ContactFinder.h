// Finds out after every simulation which colliders touch, and tells their components. Solids among themselves
// are left to the simulation.
//
// Colliders of one layer are kept together, triggers and solids apart, with their centres and radii in plain
// columns. A step compares all pairs of groups that may meet, which for the few hundred colliders of a fight
// costs less than keeping a search tree true under things that all move, and looks closely only at those that
// are near. What it found is set against what was known: a new pair enters, a known one stays, a missing one
// leaves.
#pragma once
#include <cstdint>
#include "engine/core/Transform.h"
#include "engine/physics/Outline.h"

namespace Engine {
class Collider;
class CollisionLayers;

class ContactFinder {
public:
    explicit ContactFinder(CollisionLayers& layers);

    void Add(Collider& collider);
    void Remove(Collider& collider);       // delivers its exits
    void Regroup(Collider& collider);      // it has become a trigger or a solid
    void LookAgainAt(Collider& collider);  // it has changed its measures

    void FitSolids();  // before the simulation: bodies get the shapes that code has changed
    void Update();     // after it
    std::vector<Collider*> FindInCircle(Vector2 center, float radius) const;
    bool MayMeet(const Collider& a, const Collider& b) const;  // by their layers

private:
    struct Member {
        Collider* collider;
        const Transform* transform;
        unsigned version;  // of the transform when the columns were written
    };
    struct Group {
        unsigned layer;
        bool areTriggers;
        std::vector<Member> members;
        std::vector<float> x, y, radius;
        bool IsNear(std::size_t i, const Group& other, std::size_t j) const;
    };
    struct Touch {
        std::uint64_t pair;  // both numbers, the older collider first
        Collider* sides[2];
        std::size_t told[2] = {0, 0};  // how many components of each side have heard that it began
        bool isApart = false;
        bool isOver = false;
    };

    void Enter(Collider& collider);
    void Leave(Collider& collider);
    template <class F>
    void Refresh(Group& group, const F& changed);
    void Search(const Group& group, const Group& other);
    void CheckClosely(Collider& a, Collider& b);
    void CompareWithLastStep();
    void TellAll();
    void TellEnter(Touch& touch, int side);
    void TellStay(Touch& touch, int side);
    void TellExit(Touch& touch, int side);
    void End(Touch& touch);

    CollisionLayers& _layers;
    std::vector<Group> _groups;
    std::vector<Touch> _touches, _found, _before;  // by pair
    unsigned _lastNumber = 0;
};
}  // namespace Engine
