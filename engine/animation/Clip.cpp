/*
 * Reads clips from XML and evaluates them during playback. Clip::Read turns the child elements
 * into tracks and events, and replaces the names of pieces and pictures by indexes into the clip's
 * own lists. ClipTrack::At then computes the values of one track at a given time, relying on the
 * checks made by ReadTrack. ClipEvent::CallOn finds the method for an event by the component's
 * type and remembers the result.
 */
#include "engine/animation/Clip.h"
#include "engine/core/Application.h"
#include "engine/render/Sprite.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
// `next` is the first key later than `time`. In a loop the neighbours wrap around: with keys at
// 0.1 and 0.4 and a length of 0.5, time 0.45 lies between 0.4 and 0.6, so the progress before
// easing is 0.25. Time 0.05 lies between -0.1 and 0.1, which gives 0.75.
std::array<float, 4> ClipTrack::At(float time, float length, bool loops) const {
    std::size_t next = 0;
    while (next < keys.size() && keys[next].time <= time) ++next;
    if (next == keys.size() && !loops) return keys.back().values;
    if (next == 0 && !loops) return keys.front().values;
    const ClipKey& to = keys[next % keys.size()];
    const ClipKey& from = keys[(next + keys.size() - 1) % keys.size()];
    // A picture's index or a switch has no values in between, so it holds until the next key.
    if (value == LOOK || value == ON) return from.values;
    const float begin = next == 0 ? from.time - length : from.time;
    const float end = next == keys.size() ? to.time + length : to.time;
    // Avoids a division by zero, for example in a loop with keys at 0 and at its length when
    // `time` equals the length.
    if (end <= begin) return from.values;
    const float progress = Eased(to.ease, (time - begin) / (end - begin));
    std::array<float, 4> now;
    for (std::size_t i = 0; i < now.size(); ++i) now[i] = Lerp(from.values[i], to.values[i], progress);
    return now;
}

void ClipEvent::CallOn(Component& component) const {
    const ComponentType* type = &component.Type();
    // A remembered null means that the type has no such method, so the lookup is not repeated.
    for (const auto& [known, method] : _methods)
        if (known == type) return method ? method(component) : void();
    FieldReader reader(App().resources, "event " + name);
    reader.location = reader.File();
    _methods.emplace_back(type, nullptr);  // before bind(), so that an invalid argument throws only once
    auto method = type->bind(name, argument, reader);
    _methods.back().second = method;
    if (method) method(component);
}

// ---- reading

namespace {
struct ValueName {
    const char* name;
    ClipTrack::Value value;
};
constexpr ValueName VALUES[] = {{"at", ClipTrack::AT},           {"turn", ClipTrack::TURN},
                                {"scale", ClipTrack::SCALE},     {"color", ClipTrack::COLOR},
                                {"opacity", ClipTrack::OPACITY}, {"fill", ClipTrack::FILL},
                                {"look", ClipTrack::LOOK},       {"on", ClipTrack::ON}};

template <class T>
T ReadAs(const std::string& text, FieldReader& reader) {
    T value{};
    ReadField(value, text, reader);
    return value;
}

// Returns the index of the name and appends it at first sight, so tracks of the same piece share
// one number.
unsigned FindOrAdd(std::vector<std::string>& names, const std::string& name) {
    const auto number = static_cast<std::size_t>(std::find(names.begin(), names.end(), name) - names.begin());
    if (number == names.size()) names.push_back(name);
    return static_cast<unsigned>(number);
}

// Positions and scales fill two of the four values, colors all four, the others one. The rest stay
// 0.
std::array<float, 4> ReadValues(ClipTrack::Value value, const std::string& text, Clip& clip,
                                FieldReader& reader) {
    switch (value) {
        case ClipTrack::AT:
        case ClipTrack::SCALE: {
            const auto point = ReadAs<Vector2>(text, reader);
            return {point.x, point.y};
        }
        case ClipTrack::COLOR: {
            const auto color = ReadAs<Color>(text, reader);
            return {color.r, color.g, color.b, color.a};
        }
        case ClipTrack::LOOK:
            return {static_cast<float>(FindOrAdd(clip.looks, text))};
        case ClipTrack::ON:
            return {ReadAs<bool>(text, reader) ? 1.0f : 0.0f};
        default:
            return {ReadAs<float>(text, reader)};
    }
}

// "0.26: -38 OutQuad" gives the time 0.26, the ease OutQuad and the value -38. Without a colon the
// time is 0.
ClipKey ReadKey(ClipTrack::Value value, std::string text, Clip& clip, FieldReader& reader) {
    ClipKey key{0, {}, Ease::InOutSine};
    if (const auto colon = text.find(':'); colon != std::string::npos) {
        key.time = ReadAs<float>(text.substr(0, colon), reader);
        // If only spaces follow the colon, the search returns npos. The minimum then yields an
        // empty text, where substr would throw.
        text = text.substr(std::min(text.find_first_not_of(' ', colon + 1), text.size()));
    }
    const auto last = text.rfind(' ');
    // A last word that begins with a letter is the ease. A lone "true" has no space before it and
    // remains the value. Looks are excluded because a picture's name may contain spaces.
    if (value != ClipTrack::LOOK && last != std::string::npos && std::isalpha(text[last + 1])) {
        key.ease = ReadAs<Ease>(text.substr(last + 1), reader);
        text.resize(last);
    }
    key.values = ReadValues(value, text, clip, reader);
    return key;
}

void ReadTrack(const pugi::xml_node& node, Clip& clip, FieldReader& reader) {
    const unsigned piece = FindOrAdd(clip.pieces, node.attribute("of").value());
    for (const auto& attribute : node.attributes()) {
        const std::string name = attribute.name();
        if (name == "of") continue;
        const auto known = std::find_if(std::begin(VALUES), std::end(VALUES),
                                        [&](const ValueName& each) { return name == each.name; });
        if (known == std::end(VALUES)) reader.Fail("a Track has no " + name);
        ClipTrack track{piece, known->value, {}};
        // Empty parts are skipped, so a semicolon may follow the last key.
        for (const std::string& text : SplitList(attribute.value(), ';'))
            if (!text.empty()) track.keys.push_back(ReadKey(known->value, text, clip, reader));
        // At reads the first and last key and divides by their number, so it needs at least one.
        if (track.keys.empty()) reader.Fail("no keys for " + name);
        const auto earlier = [](const ClipKey& a, const ClipKey& b) { return a.time < b.time; };
        // Equal times pass this check. At heads for the first of the two keys before that time and
        // starts from the second at it, so the value jumps.
        if (!std::is_sorted(track.keys.begin(), track.keys.end(), earlier) ||
            track.keys.back().time > clip.length)
            reader.Fail("the keys of " + name + " are not in order of time, or after the end of the clip");
        clip.tracks.push_back(std::move(track));
    }
}
}  // namespace

Asset<Sprite> ReadLook(const std::string& name, FieldReader& reader) {
    Asset<Sprite> sprite;
    // A bare name is looked up under Art/, while one with a slash is already a path.
    if (name != "none") ReadField(sprite, name.find('/') == std::string::npos ? "Art/" + name : name, reader);
    return sprite;
}

Clip Clip::Read(const pugi::xml_node& node, FieldReader& reader) {
    Clip clip;
    // The attributes come before the children, because ReadTrack compares the key times with the
    // length.
    for (const auto& attribute : node.attributes()) {
        const std::string_view name = attribute.name();
        if (name == "name")
            clip.name = attribute.value();
        else if (name == "length")
            ReadField(clip.length, attribute.value(), reader);
        else if (name == "loop")
            ReadField(clip.loops, attribute.value(), reader);
        else
            reader.Fail("a Clip has no " + std::string(name));
    }
    const std::string location = reader.location + " (" + clip.name + ")";
    for (const auto& element : node.children()) {
        const std::string_view kind = element.name();
        reader.location = location;
        if (kind == "Track")
            ReadTrack(element, clip, reader);
        else if (kind == "Event")
            clip.events.emplace_back(ReadAs<float>(element.attribute("at").value(), reader),
                                     element.attribute("name").value(),
                                     element.attribute("argument").value());
        else if (element.type() == pugi::node_element)
            reader.Fail("a Clip has no " + std::string(kind));
    }
    // FireUntil stops at the first event that is not yet due, so they must be in order. The stable
    // sort keeps simultaneous events in the order of the file.
    std::stable_sort(clip.events.begin(), clip.events.end(),
                     [](const ClipEvent& a, const ClipEvent& b) { return a.time < b.time; });
    return clip;
}
}  // namespace Engine
