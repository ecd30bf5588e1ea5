/*
 * Reads, blends and writes the values of a scene object that a tween can move, as arrays of four
 * floats. ReadValue and WriteValue put the parts of a kind into the same slots, so Between can
 * blend bare numbers without knowing the kind. GoalOf turns a wanted value into the end value for
 * Between, and ReadField fills a goal from template text.
 */
#include "engine/animation/TweenValue.h"
#include "engine/animation/SceneValues.h"
#include "engine/templates/Fields.h"

namespace Engine {
namespace {
// Position and LocalPosition share X, Y and Z, so a world move collides with a local one. LocalX
// and LocalY have no common bit and can run side by side. Color is 64 + 128 = 192 and Opacity 128,
// so these two collide.
enum Bits : unsigned { X = 1, Y = 2, Z = 4, TURN = 8, SCALE_X = 16, SCALE_Y = 32, RGB = 64, ALPHA = 128 };

TweenNumbers From(Vector3 v) { return {v.x, v.y, v.z}; }
Vector3 To3(const TweenNumbers& n) { return {n[0], n[1], n[2]}; }
Vector3 LocalPositionOf(const Transform& t) {
    return t.IsRect() ? t.AnchoredPosition3D() : t.LocalPosition();
}
void SetLocalPositionOf(Transform& t, Vector3 at) {
    t.IsRect() ? t.SetAnchoredPosition3D(at) : t.SetLocalPosition(at);
}
}  // namespace

unsigned ValuesOf(TweenKind kind) {
    switch (kind) {
        case TweenKind::Position:
        case TweenKind::LocalPosition:
            return X | Y | Z;
        case TweenKind::LocalX:
            return X;
        case TweenKind::LocalY:
            return Y;
        case TweenKind::Rotation:
        case TweenKind::Turn:
            return TURN;
        case TweenKind::Scale:
            return SCALE_X | SCALE_Y;
        case TweenKind::ScaleX:
            return SCALE_X;
        case TweenKind::ScaleY:
            return SCALE_Y;
        case TweenKind::Color:
            return RGB | ALPHA;
        case TweenKind::Opacity:
            return ALPHA;
    }
    return 0;
}

// Slots that a kind does not use are zero. Kinds with a single value use the first slot, whichever
// axis they stand for.
TweenNumbers ReadValue(TweenKind kind, SceneObject& object) {
    const Transform& t = object.transform;
    switch (kind) {
        case TweenKind::Position:
            return From(t.Position());
        case TweenKind::LocalPosition:
            return From(LocalPositionOf(t));
        case TweenKind::LocalX:
            return {LocalPositionOf(t).x};
        case TweenKind::LocalY:
            return {LocalPositionOf(t).y};
        case TweenKind::Rotation:
            return From(t.LocalEulerAngles());
        case TweenKind::Turn:
            return {t.LocalEulerAngles().z};
        case TweenKind::Scale:
            return From(t.LocalScale());
        case TweenKind::ScaleX:
            return {t.LocalScale().x};
        case TweenKind::ScaleY:
            return {t.LocalScale().y};
        case TweenKind::Color: {
            const Color color = ColorOf(object);
            return {color.r, color.g, color.b, color.a};
        }
        case TweenKind::Opacity:
            return {OpacityOf(object)};
    }
    return {};
}

void WriteValue(TweenKind kind, SceneObject& object, const TweenNumbers& n) {
    Transform& t = object.transform;
    switch (kind) {
        case TweenKind::Position:
            return t.SetPosition(To3(n));
        case TweenKind::LocalPosition:
            return SetLocalPositionOf(t, To3(n));
        case TweenKind::LocalX:
            // The other two axes are read anew at each write, which keeps what a LocalY tween has
            // changed in the meantime.
            return SetLocalPositionOf(t, {n[0], LocalPositionOf(t).y, LocalPositionOf(t).z});
        case TweenKind::LocalY:
            return SetLocalPositionOf(t, {LocalPositionOf(t).x, n[0], LocalPositionOf(t).z});
        case TweenKind::Rotation:
            return t.SetLocalEulerAngles(To3(n));
        case TweenKind::Turn: {
            const Vector3 angles = t.LocalEulerAngles();
            return t.SetLocalEulerAngles({angles.x, angles.y, n[0]});
        }
        case TweenKind::Scale:
            // Uses the first two slots; the z that ReadValue puts into the third is ignored.
            return t.SetLocalScale(Vector2{n[0], n[1]});
        case TweenKind::ScaleX:
            return t.SetLocalScale(Vector2{n[0], t.LocalScale().y});
        case TweenKind::ScaleY:
            return t.SetLocalScale(Vector2{t.LocalScale().x, n[0]});
        case TweenKind::Color:
            return SetColorOf(object, {n[0], n[1], n[2], n[3]});
        case TweenKind::Opacity:
            return SetOpacityOf(object, n[0]);
    }
}

// A turn from 350 to 10 gives remainder(-340, 360) = 20 and so a goal of 370: 20 degrees forward
// instead of 340 back. A wanted angle of 360 or more is kept as it is, which allows full turns.
TweenNumbers GoalOf(TweenKind kind, const TweenNumbers& from, const TweenNumbers& wanted, bool isRelative) {
    TweenNumbers goal = wanted;
    for (std::size_t i = 0; i < goal.size(); ++i) {
        if (isRelative)
            goal[i] += from[i];
        else if (ValuesOf(kind) == TURN && std::abs(wanted[i]) < 360)
            goal[i] = from[i] + std::remainder(wanted[i] - from[i], 360.0f);
    }
    return goal;
}

TweenNumbers Between(const TweenNumbers& from, const TweenNumbers& to, float progress) {
    // Returns the end value itself, so the last step is free of rounding.
    if (progress == 1) return to;
    TweenNumbers now;
    for (std::size_t i = 0; i < now.size(); ++i) now[i] = Lerp(from[i], to[i], progress);
    return now;
}

// isSet tells a goal of zeros from a missing one. Words fill the slots from the first on and the
// other slots keep their values, so "90" sets just the first.
void ReadField(TweenGoal& goal, const std::string& text, FieldReader& reader) {
    goal.isSet = true;
    if (text.starts_with('#')) {
        Color color;
        ReadField(color, text, reader);
        goal.numbers = {color.r, color.g, color.b, color.a};
        return;
    }
    const auto words = SplitList(text, ' ');
    if (words.empty() || words.size() > goal.numbers.size())
        reader.Fail("'" + text + "' should be numbers or a colour");
    for (std::size_t i = 0; i < words.size(); ++i) ReadField(goal.numbers[i], words[i], reader);
}
}  // namespace Engine
