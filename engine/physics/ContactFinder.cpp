/*
 * Keeps colliders in groups of parallel columns and turns overlaps into enter, stay and exit
 * calls. Each collider stores its group and row, so it can be taken out without a search. In a
 * step, Refresh recomputes outlines whose transform version has changed, Search fills _found,
 * CompareWithLastStep merges it into _touches, and NotifyAll calls the handlers. Handlers can lead
 * back to Remove while _touches is being iterated, so touches are only marked as over there and
 * dropped in the next step.
 */
#include "engine/physics/ContactFinder.h"
#include "engine/core/Application.h"
#include "engine/physics/CollisionLayers.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ContactFinder::ContactFinder(CollisionLayers& layers) : _layers(layers) {
    // Avoid allocations in the first crowded moment of a fight.
    for (auto* list : {&_touches, &_found, &_before}) list->reserve(1024);
}

// ---- groups

void ContactFinder::Add(Collider& collider) {
    AddToGroup(collider);
    // Numbers rise from 1, so 0 can mean not added. A collider that is removed and added again
    // gets a new number, so its old touches are not taken for the new ones.
    collider._number = ++_lastNumber;
}

void ContactFinder::Remove(Collider& collider) {
    if (!std::exchange(collider._number, 0)) return;  // it was never added
    RemoveFromGroup(collider);
    for (std::size_t i = 0; i < _touches.size(); ++i)
        if (_touches[i].sides[0] == &collider || _touches[i].sides[1] == &collider) End(_touches[i]);
}

// The number stays the same, so touches that are found again simply continue. RemoveFromGroup goes
// by the stored group and row, so trigger can already have its new value.
void ContactFinder::Regroup(Collider& collider) {
    RemoveFromGroup(collider);
    AddToGroup(collider);
}

void ContactFinder::Invalidate(Collider& collider) {
    _groups[collider._group].members[collider._row].version = 0;
}

void ContactFinder::AddToGroup(Collider& collider) {
    const unsigned layer = _layers.NumberOf(collider.layer);
    const auto fits = [&](const Group& group) {
        return group.layer == layer && group.areTriggers == collider.trigger;
    };
    auto group = std::find_if(_groups.begin(), _groups.end(), fits);
    // The iterator is end() here, so this appends, and the group indexes stored in other colliders
    // stay valid.
    if (group == _groups.end()) group = _groups.insert(group, Group{layer, collider.trigger, {}, {}, {}, {}});
    collider._group = static_cast<unsigned>(group - _groups.begin());
    collider._row = static_cast<unsigned>(group->members.size());
    group->members.push_back({&collider, &collider.GetTransform(), 0});
    for (auto* column : {&group->x, &group->y, &group->radius}) column->push_back(0);
}

void ContactFinder::RemoveFromGroup(Collider& collider) {
    Group& group = _groups[collider._group];
    const auto takeOut = [row = collider._row](auto& column) {
        column[row] = column.back();
        column.pop_back();
    };
    // The last member fills the freed row: of rows 0 to 4, removing row 1 moves row 4 there. Its
    // stored row must change first, while back() still refers to it.
    group.members.back().collider->_row = collider._row;
    takeOut(group.members);
    takeOut(group.x);
    takeOut(group.y);
    takeOut(group.radius);
}

template <class F>
void ContactFinder::Refresh(Group& group, const F& changed) {
    for (std::size_t i = 0; i < group.members.size(); ++i) {
        Member& member = group.members[i];
        if (member.transform->Version() == member.version) continue;
        Outline& outline = member.collider->_outline;
        member.collider->ComputeOutline(member.transform->World(), outline);
        member.version = member.transform->Version();
        group.x[i] = outline.center.x;
        group.y[i] = outline.center.y;
        group.radius[i] = outline.radius;
        changed(*member.collider);
    }
}

void ContactFinder::UpdateSolids() {
    for (Group& group : _groups)
        if (!group.areTriggers)
            Refresh(group, [](Collider& solid) {
                if (solid._body) solid._body->UpdateShape(solid);
            });
}

// ---- search

void ContactFinder::Update() {
    // The simulation may have moved solids. Their fixtures are relative to the body and have moved
    // with it, so only the outlines are updated.
    for (Group& group : _groups) Refresh(group, [](Collider&) {});
    _found.clear();
    for (std::size_t i = 0; i < _groups.size(); ++i)
        for (std::size_t j = i; j < _groups.size(); ++j)
            if ((_groups[i].areTriggers || _groups[j].areTriggers) &&
                _layers.CanTouch(_groups[i].layer, _groups[j].layer))
                Search(_groups[i], _groups[j]);
    const auto older = [](const Touch& a, const Touch& b) { return a.pair < b.pair; };
    std::sort(_found.begin(), _found.end(), older);
    CompareWithLastStep();
    NotifyAll();
}

bool ContactFinder::Group::IsNear(std::size_t i, const Group& other, std::size_t j) const {
    const float dx = other.x[j] - x[i], dy = other.y[j] - y[i], reach = other.radius[j] + radius[i];
    return dx * dx + dy * dy <= reach * reach;
}

// Most colliders have no neighbours, so test a whole block at once: the compiler vectorises the inner loop.
void ContactFinder::Search(const Group& group, const Group& other) {
    constexpr std::size_t BLOCK = 16;
    // The larger group goes into the inner loop, where it fills more whole blocks: for 3 against
    // 100 colliders, each of the 3 tests 6 whole blocks and 4 single rows. Equal sizes are not
    // swapped, so the recursion ends.
    if (group.members.size() > other.members.size()) return Search(other, group);
    const std::size_t count = other.members.size();
    for (std::size_t i = 0; i < group.members.size(); ++i) {
        for (std::size_t first = &group == &other ? i + 1 : 0; first < count; first += BLOCK) {
            const std::size_t end = std::min(first + BLOCK, count);
            bool anyNear = end < first + BLOCK;  // an incomplete block is tested one by one
            if (!anyNear)
                for (std::size_t j = 0; j < BLOCK; ++j) anyNear |= group.IsNear(i, other, first + j);
            for (std::size_t j = first; anyNear && j < end; ++j)
                if (group.IsNear(i, other, j))
                    CheckOutlines(*group.members[i].collider, *other.members[j].collider);
        }
    }
}

void ContactFinder::CheckOutlines(Collider& a, Collider& b) {
    // Parts of one body do not touch each other. Two colliders without a body must not count as
    // parts of the same one.
    if (a._body && a._body == b._body) return;
    if (a._number > b._number) return CheckOutlines(b, a);
    // Colliders 2 and 5 give the key 2 * 2^32 + 5 whichever comes first in the search, so a pair
    // keeps its key from step to step.
    if (Overlap(a._outline, b._outline))
        _found.push_back({std::uint64_t(a._number) << 32 | b._number, {&a, &b}});
}

// Merges two sorted lists. Known pairs 3 and 7 and found pairs 5 and 7 give 3 (apart), 5 (new) and
// 7. For 7 the known touch is kept, because it holds the counts of notified components.
void ContactFinder::CompareWithLastStep() {
    _before.swap(_touches);
    _touches.clear();
    auto found = _found.begin();
    for (Touch& known : _before) {
        if (known.isOver) continue;
        while (found != _found.end() && found->pair < known.pair) _touches.push_back(*found++);
        known.isApart = found == _found.end() || found->pair != known.pair;
        if (!known.isApart) ++found;
        _touches.push_back(known);
    }
    _touches.insert(_touches.end(), found, _found.end());
}

// ---- notification

// Handlers may enable, disable, park and spawn objects. This can end touches, but new ones are found only in
// the next step.
void ContactFinder::NotifyAll() {
    for (Touch& touch : _touches) {
        if (touch.isApart) {
            End(touch);
            continue;
        }
        // Chosen once for both sides: NotifyEnter raises notified[0], so a choice made again for
        // side 1 would replace its OnContactEnter by OnContactStay.
        const auto notify = touch.notified[0] ? &ContactFinder::NotifyStay : &ContactFinder::NotifyEnter;
        for (int side = 0; side < 2 && !touch.isOver; ++side) (this->*notify)(touch, side);
    }
}

void ContactFinder::End(Touch& touch) {
    // Marked before the handlers run, so that a handler which removes a collider does not start a
    // second round of exits.
    if (std::exchange(touch.isOver, true)) return;
    for (int side = 0; side < 2; ++side) NotifyExit(touch, side);
}

template <class M>
static void Notify(Component& component, M method, Collider& own, Collider& other) {
    App().Guard([&] { (component.*method)(Contact{own, other, other.Owner()}); });
}

void ContactFinder::NotifyEnter(Touch& touch, int side) {
    Collider &own = *touch.sides[side], &other = *touch.sides[1 - side];
    const auto& components = own.Owner().Components();
    while (touch.notified[side] < components.size() && !touch.isOver) {
        // Counted before the call. If the second of three components ends the touch in its
        // handler, the count is already 2: NotifyExit reaches the first two, and the third is not
        // called at all.
        Component& component = *components[touch.notified[side]++];
        if (component.IsOn() && component.Type().Overrides(ComponentType::CONTACT))
            Notify(component, &Component::OnContactEnter, own, other);
    }
}

void ContactFinder::NotifyStay(Touch& touch, int side) {
    Collider &own = *touch.sides[side], &other = *touch.sides[1 - side];
    const auto& components = own.Owner().Components();
    for (std::size_t i = 0; i < components.size() && !touch.isOver; ++i)
        if (components[i]->Type().Overrides(ComponentType::CONTACT_STAY) && components[i]->IsOn())
            Notify(*components[i], &Component::OnContactStay, own, other);
}

// Every component that got OnContactEnter gets OnContactExit, even while it is being disabled.
void ContactFinder::NotifyExit(Touch& touch, int side) {
    Collider &own = *touch.sides[side], &other = *touch.sides[1 - side];
    const auto& components = own.Owner().Components();
    for (std::size_t i = 0; i < touch.notified[side]; ++i)
        if (components[i]->Type().Overrides(ComponentType::CONTACT))
            Notify(*components[i], &Component::OnContactExit, own, other);
}

bool ContactFinder::CanTouch(const Collider& a, const Collider& b) const {
    return _layers.CanTouch(_groups[a._group].layer, _groups[b._group].layer);
}
}  // namespace Engine
