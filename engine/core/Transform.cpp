/*
 * Computes where objects are, with a cache of the world placement in each transform. Setters store
 * local values and call Changed(), which marks the object and its descendants as outdated; reading
 * World() recomputes from the nearest valid ancestor down. Rectangles keep x and y as an offset
 * from an anchor point that depends on the parent's size, so a change of the parent's rectangle
 * must reach the children as well.
 */
#include "engine/core/Transform.h"
#include "engine/core/SceneObject.h"

namespace Engine {
const Transform* Transform::Parent() const {
    const SceneObject* parent = _owner.Parent();
    return parent ? &parent->transform : nullptr;
}

void Transform::Changed() {
    // The descendants are outdated already, because computing one of them would have validated
    // this object too.
    if (_outdated) return;
    _outdated = true;
    ++_version;
    for (const auto& child : _owner.Children()) child->transform.Changed();
}

Vector3 Transform::LocalPosition() const {
    return _rect ? Vector3(AnchorPoint() + _rect->anchored, _position.z) : _position;
}

void Transform::SetLocalPosition(Vector3 position) {
    if (_rect) _rect->anchored = position.XY() - AnchorPoint();
    _position = position;
    Changed();
}

void Transform::SetLocalRotation(Quaternion rotation) {
    _rotation = rotation;
    Changed();
}

void Transform::SetLocalScale(Vector3 scale) {
    _scale = scale;
    Changed();
}

// Asking the parent for World() validates the ancestors first, as Changed() relies on. Without a
// rotation of its own, the object's axes are the parent's axes times its scale, which saves a full
// product.
const Affine& Transform::ComputeWorld() const {
    const Transform* parent = Parent();
    if (!parent)
        _world = Affine::Of(LocalPosition(), _rotation, _scale);
    else if (const Affine& above = parent->World(); _rotation == Quaternion())  // most have no rotation
        _world = {above.x * _scale.x, above.y * _scale.y, above.z * _scale.z, above.Apply(LocalPosition())};
    else
        _world = above * Affine::Of(LocalPosition(), _rotation, _scale);
    _outdated = false;
    return _world;
}

Quaternion Transform::Rotation() const {
    const Transform* parent = Parent();
    return parent ? parent->Rotation() * _rotation : _rotation;
}

Vector3 Transform::WorldScale() const {
    const Transform* parent = Parent();
    return parent ? parent->WorldScale() * _scale : _scale;
}

void Transform::SetPosition(Vector3 position) {
    const Transform* parent = Parent();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

void Transform::SetRotation(Quaternion rotation) {
    const Transform* parent = Parent();
    SetLocalRotation(parent ? parent->Rotation().Inverse() * rotation : rotation);
}

void Transform::MakeRect() {
    if (_rect) return;
    _rect = std::make_unique<RectData>();
    _rect->anchored = _position.XY();
    Changed();
}

// Requires a rectangle. With anchors 0 and 1 and pivot 0.5 the anchor is 0.5; in a parent 200 wide
// with pivot 0 that gives x = 100.
Vector2 Transform::AnchorPoint() const {
    const Transform* parent = Parent();
    if (!parent || !parent->_rect) return {};
    const Vector2 from = _rect->anchorMin, to = _rect->anchorMax, pivot = _rect->pivot;
    const Vector2 anchor{Lerp(from.x, to.x, pivot.x), Lerp(from.y, to.y, pivot.y)};
    return (anchor - parent->_rect->pivot) * parent->Size();
}

Vector2 Transform::Size() const {
    if (!_rect) return {};
    if (_rect->anchorMin == _rect->anchorMax) return _rect->sizeDelta;
    const Transform* parent = Parent();
    // Anchors 0 and 1 in a parent 200 wide with a size delta of -20 give a width of 180.
    return (_rect->anchorMax - _rect->anchorMin) * (parent ? parent->Size() : Vector2()) + _rect->sizeDelta;
}

Rect Transform::LocalRect() const {
    const Vector2 size = Size(), pivot = _rect ? _rect->pivot : Vector2();
    return {-pivot * size, (Vector2(1, 1) - pivot) * size};
}

void Transform::SetAnchors(Vector2 min, Vector2 max) {
    _rect->anchorMin = min;
    _rect->anchorMax = max;
    Changed();
}

void Transform::SetPivot(Vector2 pivot) {
    _rect->pivot = pivot;
    Changed();
}

void Transform::SetSizeDelta(Vector2 size) {
    _rect->sizeDelta = size;
    Changed();
}

// Size() is the anchors' share plus the size delta, so only the delta has to change. From a width
// of 180 with delta -20, asking for 150 gives -20 + 150 - 180 = -50.
void Transform::SetSize(Vector2 size) { SetSizeDelta(_rect->sizeDelta + size - Size()); }

void Transform::SetAnchoredPosition(Vector2 position) {
    _rect->anchored = position;
    Changed();
}

void Transform::SetAnchoredPosition3D(Vector3 position) {
    // Depth stays in _position, as RectData has only x and y; the call below reports the change.
    _position.z = position.z;
    SetAnchoredPosition(position.XY());
}

void Transform::FillParent() {
    MakeRect();
    *_rect = {{0, 0}, {1, 1}, _rect->pivot, {0, 0}, {0, 0}};
    _position = {};
    _scale = {1, 1, 1};
    Changed();
}

void Transform::CopyFrom(const Transform& other) {
    _position = other._position;
    _rotation = other._rotation;
    _scale = other._scale;
    _rect = other._rect ? std::make_unique<RectData>(*other._rect) : nullptr;
    Changed();
}
}  // namespace Engine
