/*
 * Changes single coordinates by reading the whole vector, replacing a part and writing the whole
 * back, so the other coordinates are passed on as they were read. World setters end in Place and
 * local ones in PlaceLocal; the anchored and size setters write directly. The remaining functions
 * reach through Owner to the object tree, to move, find or copy objects.
 */
#include "extras/utility/extension/Transforms.h"

namespace VelmorGames::Utility::UtilityExtension {
using Engine::SceneObject;
using Engine::Transform;
using Engine::Vector2;
using Engine::Vector3;

namespace {
Transform& Place(Transform& trans, Vector3 position) {
    trans.SetPosition(position);
    return trans;
}
Transform& PlaceLocal(Transform& trans, Vector3 position) {
    trans.SetLocalPosition(position);
    return trans;
}
}  // namespace

// Works in world space: below a rotated parent, a change of x alone can alter several local
// coordinates.
Transform& SetPositionX(Transform& trans, float value) {
    const Vector3 at = trans.Position();
    return Place(trans, {value, at.y, at.z});
}
Transform& SetPositionY(Transform& trans, float value) {
    const Vector3 at = trans.Position();
    return Place(trans, {at.x, value, at.z});
}
Transform& SetPositionZ(Transform& trans, float value) {
    return Place(trans, {trans.Position().XY(), value});
}
Transform& SetPositionXy(Transform& trans, Vector2 pos) { return Place(trans, {pos, trans.Position().z}); }

Transform& SetLocalPositionX(Transform& trans, float value) {
    const Vector3 at = trans.LocalPosition();
    return PlaceLocal(trans, {value, at.y, at.z});
}
Transform& SetLocalPositionY(Transform& trans, float value) {
    const Vector3 at = trans.LocalPosition();
    return PlaceLocal(trans, {at.x, value, at.z});
}
Transform& SetLocalPositionZ(Transform& trans, float value) {
    return PlaceLocal(trans, {trans.LocalPosition().XY(), value});
}
Transform& SetLocalPositionXy(Transform& trans, Vector2 pos) {
    return PlaceLocal(trans, {pos, trans.LocalPosition().z});
}

Transform& SetAnchoredPositionX(Transform& rect, float value) {
    rect.SetAnchoredPosition({value, rect.AnchoredPosition().y});
    return rect;
}
Transform& SetAnchoredPositionY(Transform& rect, float value) {
    rect.SetAnchoredPosition({rect.AnchoredPosition().x, value});
    return rect;
}
Transform& SetSizeDeltaX(Transform& rect, float value) {
    rect.SetSizeDelta({value, rect.SizeDelta().y});
    return rect;
}
Transform& SetSizeDeltaY(Transform& rect, float value) {
    rect.SetSizeDelta({rect.SizeDelta().x, value});
    return rect;
}

Transform& SetParentLocalReset(Transform& trans, Transform& parent) {
    trans.Owner().SetParent(parent.Owner(), false);
    // The resets follow the change of parent because local values are relative to it: the object
    // ends up at the new parent's origin.
    trans.SetLocalPosition({});
    trans.SetLocalRotation({});
    // Ones are given explicitly, since a scale of 0 would shrink the object to nothing.
    trans.SetLocalScale(Vector3(1, 1, 1));
    return trans;
}

int GetChildIndex(const Transform& trans, const Transform& child) {
    // The parent is compared first, because a sibling index counts only among the children of the
    // child's own parent.
    return child.Owner().Parent() == &trans.Owner() ? child.Owner().SiblingIndex() : -1;
}

// Tests a child before its descendants, and its whole branch before the next sibling. If the
// children are A, which holds an X, and then another X, the one below A is found first. The
// starting transform itself is not tested.
Transform* FindRecurrent(const Transform& trans, std::string_view childName) {
    for (const auto& child : trans.Owner().Children()) {
        if (child->Name() == childName) return &child->transform;
        if (Transform* found = FindRecurrent(child->transform, childName)) return found;
    }
    return nullptr;
}

Transform& InstantiateRectTransform(const Transform& source, Transform& parent) {
    Transform& copy = parent.Owner().AddChild(source.Owner().Copy()).transform;
    // Set after the copy has its parent, because a world position set earlier could shift with the
    // move.
    copy.SetPosition(source.Position());
    copy.SetSizeDelta(source.SizeDelta());
    return copy;
}
}  // namespace VelmorGames::Utility::UtilityExtension
