// The placement of an object, relative to its parent and in the world. The world placement is computed on
// demand and cached until the object or an ancestor moves. Objects on a canvas are rectangles: their position
// follows from anchors, pivot and size within the parent's rectangle.
#pragma once
#include <memory>
#include "engine/base/Math.h"

namespace Engine {
class SceneObject;

class Transform {
public:
    explicit Transform(SceneObject& owner) : _owner(owner) {}
    SceneObject& Owner() const { return _owner; }

    Vector3 LocalPosition() const;
    Quaternion LocalRotation() const { return _rotation; }
    Vector3 LocalScale() const { return _scale; }
    Vector3 LocalEulerAngles() const { return _rotation.EulerAngles(); }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalScale(Vector3 scale);
    void SetLocalScale(Vector2 scale) { SetLocalScale(Vector3(scale, _scale.z)); }
    void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }

    Vector3 Position() const { return World().at; }
    Quaternion Rotation() const;
    Vector3 EulerAngles() const { return Rotation().EulerAngles(); }
    Vector3 WorldScale() const;  // product of all scales from the top down
    Vector3 Right() const { return Rotation() * Vector3(1, 0, 0); }
    Vector3 Up() const { return Rotation() * Vector3(0, 1, 0); }
    Vector3 Forward() const { return Rotation() * Vector3(0, 0, 1); }
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetEulerAngles(Vector3 degrees) { SetRotation(Quaternion::Euler(degrees)); }
    // unused in Brisel
    void LookAt(Vector3 point) { SetRotation(Quaternion::LookRotation(point - Position())); }

    const Affine& World() const { return _outdated ? ComputeWorld() : _world; }
    Vector3 ToWorld(Vector3 local) const { return World().Apply(local); }
    Vector3 ToLocal(Vector3 world) const { return World().Inverse().Apply(world); }
    // Increases when the world placement changes after it has been read.
    unsigned Version() const { return _version; }

    // Rectangles. Anchors, pivot, size delta and anchored position require IsRect().
    bool IsRect() const { return _rect != nullptr; }
    void MakeRect();
    Vector2 AnchorMin() const { return _rect->anchorMin; }
    Vector2 AnchorMax() const { return _rect->anchorMax; }
    Vector2 Pivot() const { return _rect->pivot; }
    Vector2 SizeDelta() const { return _rect->sizeDelta; }
    Vector2 AnchoredPosition() const { return _rect->anchored; }
    Vector3 AnchoredPosition3D() const { return {_rect->anchored, _position.z}; }
    void SetAnchors(Vector2 min, Vector2 max);  // changes neither pivot, size delta nor anchored position
    void SetPivot(Vector2 pivot);
    void SetSizeDelta(Vector2 size);
    void SetAnchoredPosition(Vector2 position);
    void SetAnchoredPosition3D(Vector3 position);
    void FillParent();
    Vector2 Size() const;        // 0 x 0 for anything but a rectangle
    Rect LocalRect() const;      // around the pivot, in own coordinates
    void SetSize(Vector2 size);  // with any anchors

private:
    friend SceneObject;
    struct RectData {
        Vector2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, sizeDelta{100, 100},
            anchored;
    };
    const Transform* Parent() const;
    const Affine& ComputeWorld() const;
    Vector2 AnchorPoint() const;  // origin of the anchored position, in the parent's coordinates
    void Changed();
    void CopyFrom(const Transform& other);

    SceneObject& _owner;
    Vector3 _position;  // x and y are unused for a rectangle
    Quaternion _rotation;
    Vector3 _scale{1, 1, 1};
    std::unique_ptr<RectData> _rect;
    mutable Affine _world;
    mutable bool _outdated = true;  // implies that all descendants are outdated too
    unsigned _version = 1;
};
}  // namespace Engine
