// The state machine of an Animator, from one file. Every clip is also a state with the same name, and a
// trigger with that name starts it. Only states that need more than that are written in the file:
//
//     <Motion>
//         <Clip …/>
//         <State name="BossOn" next="BossStay"/>
//         <State name="Splash1" clip="Splash" trigger="DieBlood" when="DieBloodGroupIndex 1" speed="2"/>
//         <State name="Shot" finishes="true"/>
//     </Motion>
//
// next: the state that follows after the clip. when: the trigger starts the state only if this integer has
// this value. finishes: the state cannot be interrupted; a requested state starts after it. A figure's file
// contains clips and states in the same way. The first clip is the initial state.
#pragma once
#include "engine/animation/Clip.h"
#include "engine/resources/Resources.h"

namespace Engine {
struct MotionState {
    std::string name;
    const Clip* clip = nullptr;
    std::string next;  // empty: it loops, or stops at its last frame
    std::string trigger;
    std::string condition;  // name of an integer that must have this value when the trigger is set
    int value = 0;
    float speed = 1;
    bool finishes = false;
};

class Motion {
public:
    static std::unique_ptr<Motion> LoadResource(Resources& resources, const std::string& path);
    static std::unique_ptr<Motion> Parse(Resources& resources, const std::string& xml,
                                         const std::string& file);

    const std::vector<Clip>& Clips() const { return _clips; }
    const Clip* FindClip(std::string_view name) const;
    const Clip* FindClipWith(std::string_view part) const;  // the first whose name contains it
    const std::vector<MotionState>& States() const { return _states; }
    const MotionState* FindState(std::string_view name) const;
    const MotionState* FirstState() const;  // the state of the first clip; null if there is none

private:
    void ReadState(const pugi::xml_node& node, FieldReader& reader);
    std::vector<Clip> _clips;
    std::vector<MotionState> _states;  // those in the file, then one for each other clip
};

// Calls `read` for the root element of an XML text, then for each of its children. If `read` fails, the error
// message names the line of that element.
void ReadElements(const std::string& xml, FieldReader& reader,
                  const std::function<void(const pugi::xml_node& element)>& read);
}  // namespace Engine
