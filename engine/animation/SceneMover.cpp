/*
 * Poses a root object and its descendants for one moment of a clip. Show binds the clip if it is
 * not the bound one, then passes the value of each track to Move. A track's piece indexes _bound,
 * whose entry indexes _targets, where the state before animation is recorded. Move combines the
 * track's numbers with that record instead of the present value, so repeated calls do not
 * accumulate. Bind calls Restore first, so that a clip leaves no values behind for the next.
 */
#include "engine/animation/SceneMover.h"
#include "engine/animation/SceneValues.h"
#include "engine/core/Application.h"
#include "engine/templates/Fields.h"

namespace Engine {
void SceneMover::Show(const ClipMoment& moment) {
    if (!moment.clip) return;
    if (moment.clip != _clip) Bind(*moment.clip);
    for (const ClipTrack& track : _clip->tracks)
        Move(_targets[_bound[track.piece]], track.value, track.At(moment.time, _clip->length, moment.loops));
}

void SceneMover::Bind(const Clip& clip) {
    // The new clip may not animate the same values as the old one; without this they would keep
    // their last pose.
    Restore();
    _clip = nullptr;  // stays unbound if IndexOf throws
    _bound.clear();
    for (const std::string& name : clip.pieces) _bound.push_back(IndexOf(name));
    _looks.clear();
    FieldReader reader(App().resources, "clip " + clip.name);
    reader.location = reader.File();
    for (const std::string& look : clip.looks) _looks.push_back(ReadLook(look, reader));
    _clip = &clip;
}

// Targets stay in the list from clip to clip, so a name met again keeps its first recorded state.
// The result is an index because push_back may move the elements.
std::size_t SceneMover::IndexOf(const std::string& name) {
    for (std::size_t i = 0; i < _targets.size(); ++i)
        if (_targets[i].name == name) return i;
    SceneObject* object = name == "." ? &_root : _root.Find(name);
    if (!object) throw std::logic_error("'" + _root.Name() + "' has no '" + name + "' to animate");
    const Transform& transform = object->transform;
    Target target;
    target.name = name;
    target.object = object;
    target.position = transform.IsRect() ? transform.AnchoredPosition3D() : transform.LocalPosition();
    target.angles = transform.LocalEulerAngles();
    target.scale = transform.LocalScale();
    target.color = ColorOf(*object);
    target.opacity = OpacityOf(*object);
    target.fill = FillOf(*object);
    target.sprite = SpriteOf(*object);
    target.active = object->IsActiveSelf();
    _targets.push_back(std::move(target));
    return _targets.size() - 1;
}

void SceneMover::Restore() {
    // The values of AT and TURN are added, those of SCALE, COLOR and OPACITY multiplied.
    constexpr std::array<float, 4> ADD_NOTHING{0, 0, 0, 0}, TIMES_ONE{1, 1, 1, 1};
    for (Target& target : _targets) {
        const auto isMoved = [&target](int value) { return (target.moved & 1u << value) != 0; };
        // Relies on the order of ClipTrack::Value: within this range AT and TURN come before the
        // multiplied values.
        for (int value = ClipTrack::AT; value <= ClipTrack::OPACITY; ++value)
            if (isMoved(value))
                Move(target, static_cast<ClipTrack::Value>(value),
                     value <= ClipTrack::TURN ? ADD_NOTHING : TIMES_ONE);
        if (SceneObject* object = target.object.Get()) {
            if (isMoved(ClipTrack::FILL)) SetFillOf(*object, target.fill);
            if (isMoved(ClipTrack::LOOK)) SetSpriteOf(*object, target.sprite);
            if (isMoved(ClipTrack::ON)) object->SetActive(target.active);
        }
        // Cleared last, because the calls of Move above set the bits again.
        target.moved = 0;
    }
}

void SceneMover::Move(Target& target, ClipTrack::Value value, const std::array<float, 4>& numbers) {
    SceneObject* object = target.object.Get();
    if (!object) return;
    target.moved |= 1u << value;
    Transform& transform = object->transform;
    switch (value) {
        case ClipTrack::AT: {
            // A recorded position of (10, 5) and the numbers 3 and 0 give (13, 5), however often
            // this runs.
            const Vector3 at = target.position + Vector3(numbers[0], numbers[1]);
            transform.IsRect() ? transform.SetAnchoredPosition3D(at) : transform.SetLocalPosition(at);
            break;
        }
        case ClipTrack::TURN:
            transform.SetLocalEulerAngles(target.angles + Vector3(0, 0, numbers[0]));
            break;
        case ClipTrack::SCALE:
            transform.SetLocalScale(target.scale * Vector3(numbers[0], numbers[1], 1));
            break;
        case ClipTrack::COLOR:
            SetColorOf(*object, target.color * Color{numbers[0], numbers[1], numbers[2], numbers[3]});
            break;
        case ClipTrack::OPACITY:
            SetOpacityOf(*object, target.opacity * numbers[0]);
            break;
        case ClipTrack::FILL:
            SetFillOf(*object, numbers[0]);
            break;
        case ClipTrack::LOOK:
            // The number is an index into the looks that Bind read, in the clip's order.
            SetSpriteOf(*object, _looks[static_cast<std::size_t>(numbers[0])]);
            break;
        case ClipTrack::ON:
            object->SetActive(numbers[0] != 0);
            break;
    }
}
}  // namespace Engine
