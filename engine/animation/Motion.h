// What an animator can play: the clips of one file, and the states that are more than a clip. Each clip is a
// state of its name, and a trigger of that name starts it; only what goes beyond that is written down:
//
//     <Motion>
//         <Clip …/>
//         <State name="BossOn" next="BossStay"/>
//         <State name="Splash1" clip="Splash" trigger="DieBlood" when="DieBloodGroupIndex 1" speed="2"/>
//         <State name="Shot" finishes="true"/>
//     </Motion>
//
// next: the state that follows when the clip has ended. when: an integer must have that value as the trigger
// comes. finishes: whatever is asked for meanwhile waits for its end. A figure's file holds its clips and
// states in the same way. The first clip plays from the beginning.
#pragma once
#include "engine/animation/Clip.h"
#include "engine/resources/Resources.h"

namespace Engine {
struct MotionState {
    std::string name;
    const Clip* clip = nullptr;
    std::string next;  // none: it loops, or rests at its last frame
    std::string trigger;
    std::string condition;  // name of an integer that must have this value when the trigger comes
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
    const MotionState* FirstState() const;  // of the first clip; null if there is none

private:
    void ReadState(const pugi::xml_node& node, FieldReader& reader);
    std::vector<Clip> _clips;
    std::vector<MotionState> _states;  // those written down, then one for each other clip
};

// Walks through the elements below the root of an XML file; the reader knows the line of each.
void ReadElements(const std::string& xml, FieldReader& reader,
                  const std::function<void(const pugi::xml_node& element)>& read);
}  // namespace Engine
