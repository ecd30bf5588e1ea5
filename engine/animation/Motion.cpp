/*
 * Builds a state machine from XML: clips first, then the written states, then a plain state for
 * each clip whose name is still free. States point to clips inside `_clips`, and names of
 * following states are checked once all states exist. The lookups go through the lists in order
 * and return the first match, or null.
 */
#include "engine/animation/Motion.h"
#include "engine/templates/Fields.h"

namespace Engine {
void ReadElements(const std::string& xml, FieldReader& reader,
                  const std::function<void(const pugi::xml_node& element)>& read) {
    const auto root = reader.Open(xml);
    read(root);
    for (const auto& element : root.children()) {
        // Comments and text between the elements are nodes too, and are skipped.
        if (element.type() != pugi::node_element) continue;
        reader.Enter(element);
        read(element);
    }
}

std::unique_ptr<Motion> Motion::LoadResource(Resources& resources, const std::string& path) {
    const auto text = resources.ReadFile(path + ".xml");
    return text ? Parse(resources, *text, path + ".xml") : nullptr;
}

std::unique_ptr<Motion> Motion::Parse(Resources& resources, const std::string& xml, const std::string& file) {
    auto motion = std::make_unique<Motion>();
    FieldReader reader(resources, file);
    ReadElements(xml, reader, [&](const pugi::xml_node& element) {
        // Other elements are ignored, because a figure's file also holds its pieces and skins.
        if (std::string_view(element.name()) == "Clip") motion->_clips.push_back(Clip::Read(element, reader));
    });
    // A second pass, because states keep pointers into `_clips`: adding a clip later could move
    // the vector's elements. It also lets a state stand before its clip in the file.
    ReadElements(xml, reader, [&](const pugi::xml_node& element) {
        if (std::string_view(element.name()) == "State") motion->ReadState(element, reader);
    });
    for (const Clip& clip : motion->_clips) {
        // A written state with the clip's name replaces the automatic one.
        if (motion->FindState(clip.name)) continue;
        MotionState& state = motion->_states.emplace_back();
        state.name = clip.name;
        state.clip = &clip;
    }
    // Checked last, so that `next` can name a later state or an automatic one.
    for (const MotionState& state : motion->_states)
        if (!state.next.empty() && !motion->FindState(state.next))
            reader.Fail("no state '" + state.next + "'");
    return motion;
}

void Motion::ReadState(const pugi::xml_node& node, FieldReader& reader) {
    MotionState state;
    std::string clip;
    for (const auto& attribute : node.attributes()) {
        const std::string_view name = attribute.name();
        const std::string value = attribute.value();
        if (name == "name") {
            state.name = value;
        } else if (name == "clip") {
            clip = value;
        } else if (name == "next") {
            state.next = value;
        } else if (name == "trigger") {
            state.trigger = value;
        } else if (name == "speed") {
            ReadField(state.speed, value, reader);
        } else if (name == "finishes") {
            ReadField(state.finishes, value, reader);
        } else if (name == "when") {
            const auto words = SplitList(value, ' ');
            if (words.size() != 2) reader.Fail("'" + value + "' should be a name and a number");
            state.condition = words[0];
            ReadField(state.value, words[1], reader);
        } else {
            reader.Fail("a State has no " + std::string(name));
        }
    }
    // A state without clip= plays the clip of its own name.
    if (clip.empty()) clip = state.name;
    state.clip = FindClip(clip);
    if (!state.clip) reader.Fail("no clip '" + clip + "'");
    _states.push_back(std::move(state));
}

const Clip* Motion::FindClip(std::string_view name) const {
    for (const Clip& clip : _clips)
        if (clip.name == name) return &clip;
    return nullptr;
}

const Clip* Motion::FindClipWith(std::string_view part) const {
    for (const Clip& clip : _clips)
        if (clip.name.find(part) != std::string::npos) return &clip;
    return nullptr;
}

const MotionState* Motion::FindState(std::string_view name) const {
    for (const MotionState& state : _states)
        if (state.name == name) return &state;
    return nullptr;
}

const MotionState* Motion::FirstState() const {
    // Written states come first, so one that uses the first clip under another name is chosen
    // before the automatic state. With no clips there are no states either, so front() is not
    // reached.
    for (const MotionState& state : _states)
        if (state.clip == &_clips.front()) return &state;
    return nullptr;
}
}  // namespace Engine
