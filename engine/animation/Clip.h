// Keyframe animations of figures, screens and cut-ins. A clip has a length in seconds, events, and tracks,
// each for one named piece: a piece of a figure, or a scene object below the animator's own.
//
//     <Clip name="Walk" length="0.52" loop="true">
//         <Track of="Leg" turn="0: 26; 0.26: -38 OutQuad" at="0: -6 0; 0.13: 0 8; 0.26: 6 0"/>
//         <Event at="0.26" name="OnStep" argument="3"/>
//     </Clip>
//
// Values of a track:  at     "x y", relative to the piece's own position; pixels of the drawing for a figure
//                     turn   degrees, counterclockwise, added to its own rotation
//                     scale  "x y", multiplied with its own scale
//                     color  "#RRGGBB", multiplied with its own       opacity  0 to 1
//                     look   another picture: the name of a drawing, or a path
//                     fill   0 to 1, the visible part, from the left
//                     on     true or false
// A key is "time: value", optionally followed by the ease towards that value (default InOutSine). A single
// value applies to the whole clip. In a loop, the last key leads back to the first.
#pragma once
#include <array>
#include <functional>
#include <optional>
#include <pugixml.hpp>
#include <string>
#include <vector>
#include "engine/animation/Ease.h"
#include "engine/base/Math.h"
#include "engine/resources/Resources.h"

namespace Engine {
class Component;
class FieldReader;
struct Sprite;
struct ComponentType;

struct ClipKey {
    float time;
    std::array<float, 4> values;  // of a look: its index in Clip::looks
    Ease ease;
};

struct ClipTrack {
    enum Value { AT, TURN, SCALE, COLOR, OPACITY, FILL, LOOK, ON };
    unsigned piece;  // index in Clip::pieces
    Value value;
    std::vector<ClipKey> keys;

    std::array<float, 4> At(float time, float length, bool loops) const;
};

struct ClipEvent {
    ClipEvent(float at, std::string method, std::string value)
        : time(at), name(std::move(method)), argument(std::move(value)) {}
    float time;
    std::string name, argument;
    // Calls the method `name` on the component if it has one. Methods are looked up once for each type.
    void CallOn(Component& component) const;

private:
    mutable std::vector<std::pair<const ComponentType*, std::function<void(Component&)>>> _methods;
};

struct Clip {
    std::string name;
    float length = 0;
    bool loops = false;
    std::vector<std::string> pieces, looks;
    std::vector<ClipTrack> tracks;
    std::vector<ClipEvent> events;  // by time

    static Clip Read(const pugi::xml_node& node, FieldReader& reader);
};

// Loads a picture by its name in clips and figures. "none" returns null; an unknown name is an error.
Asset<Sprite> ReadLook(const std::string& name, FieldReader& reader);

struct ClipMoment {
    const Clip* clip = nullptr;
    float time = 0;
    bool loops = false;
};
}  // namespace Engine
