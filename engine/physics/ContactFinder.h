// Finds the colliders that touch after every simulation step and notifies their components. Contacts between
// two solids are left to the simulation.
//
// Colliders are grouped by layer and by trigger or solid, with centres and radii in separate arrays. Each
// step compares all groups that can touch, first by bounding circle, then exactly. For the few hundred moving
// colliders of a fight this is faster than updating a search tree. The result is compared with the last step:
// a new pair enters, a known one stays, a missing one exits.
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
    void Remove(Collider& collider);      // calls OnContactExit for its contacts
    void Regroup(Collider& collider);     // call when it has become a trigger or a solid
    void Invalidate(Collider& collider);  // call when its size or shape has changed

    void UpdateSolids();  // call before the simulation: updates changed shapes of bodies
    void Update();        // call after the simulation
    bool CanTouch(const Collider& a, const Collider& b) const;  // by their layers

private:
    struct Member {
        Collider* collider;
        const Transform* transform;
        unsigned version;  // of the transform when x, y and radius were computed; 0: outdated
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
        std::size_t notified[2] = {0, 0};  // number of components on each side that got OnContactEnter
        bool isApart = false;              // not found in this step
        bool isOver = false;               // OnContactExit has been called
    };

    void AddToGroup(Collider& collider);
    void RemoveFromGroup(Collider& collider);
    template <class F>
    void Refresh(Group& group, const F& changed);
    void Search(const Group& group, const Group& other);
    void CheckOutlines(Collider& a, Collider& b);
    void CompareWithLastStep();
    void NotifyAll();
    void NotifyEnter(Touch& touch, int side);
    void NotifyStay(Touch& touch, int side);
    void NotifyExit(Touch& touch, int side);
    void End(Touch& touch);

    CollisionLayers& _layers;
    std::vector<Group> _groups;
    std::vector<Touch> _touches, _found, _before;  // sorted by pair
    unsigned _lastNumber = 0;
};
}  // namespace Engine
