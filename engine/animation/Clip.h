// The keyframe format of the game: figures, screens and cut-ins are all moved by clips. A clip is a length in
// seconds and tracks, each for one named piece (of a figure, or a scene object below the animator's own), and
// events.
//
//     <Clip name="Walk" length="0.52" loop="true">
//         <Track of="Leg" turn="0: 26; 0.26: -38 OutQuad" at="0: -6 0; 0.13: 0 8; 0.26: 6 0"/>
//         <Event at="0.26" name="OnStep" argument="3"/>
//     </Clip>
//
// Values of a track:  at     "x y", from where the piece lies by itself; pixels of the drawing for a figure
//                     turn   degrees, counterclockwise, on top of its own turn
//                     scale  "x y", of its own size
//                     color  "#RRGGBB", multiplied with its own       opacity  0 to 1
//                     look   another picture for it: the name of a drawing, or a path
//                     fill   0 to 1, the part that is seen, from the left
//                     on     true or false
// A key is "time: value", and may end with the ease by which that value is reached; InOutSine if none is
// named. One value alone holds for the whole clip. In a loop the last key leads back to the first.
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
    std::array<float, 4> values;  // a look: its number in Clip::looks
    Ease ease;
};

struct ClipTrack {
    enum Value { AT, TURN, SCALE, COLOR, OPACITY, FILL, LOOK, ON };
    unsigned piece;  // number in Clip::pieces
    Value value;
    std::vector<ClipKey> keys;

    std::array<float, 4> At(float time, float length, bool loops) const;
};

struct ClipEvent {
    ClipEvent(float at, std::string method, std::string value)
        : time(at), name(std::move(method)), argument(std::move(value)) {}
    float time;
    std::string name, argument;
    // Calls the method of that name on each component that has it. The methods are looked up once for each
    // type.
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

// A picture as clips and figures name it; "none" for none. One that does not exist is an error.
Asset<Sprite> ReadLook(const std::string& name, FieldReader& reader);

struct ClipMoment {
    const Clip* clip = nullptr;
    float time = 0;
    bool loops = false;
};
}  // namespace Engine
