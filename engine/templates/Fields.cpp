/*
 * Turns the texts of a template into field values and reports errors with file and line. The
 * ReadField overloads store a plain value at once, but leave a link through Defer for a reference
 * to another object. ResolveLinks runs the links once the tree is complete, with the location and
 * owner that each had when it was deferred.
 */
#include "engine/templates/Fields.h"
#include <charconv>
#include "engine/base/Text.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
pugi::xml_node FieldReader::Open(std::string_view xml) {
    _xml = xml;
    const auto result = _document.load_buffer(xml.data(), xml.size());
    // The place is set before the check, so that a parse error names the line where pugixml
    // stopped.
    PlaceAt(result.offset);
    if (!result) Fail(result.description());
    const auto top = _document.document_element();
    Enter(top);
    return top;
}

void FieldReader::Enter(const pugi::xml_node& element) { PlaceAt(element.offset_debug()); }

void FieldReader::PlaceAt(std::ptrdiff_t offset) {
    const auto end = _xml.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ssize(_xml));
    location = _file + ":" + std::to_string(1 + std::count(_xml.begin(), end, '\n'));
}

void FieldReader::Fail(const std::string& what) const { throw std::runtime_error(location + ": " + what); }

void FieldReader::Defer(std::function<void(FieldReader&)> link) {
    _links.push_back({location, owner, std::move(link)});
}

void FieldReader::ResolveLinks(SceneObject& root) {
    _root = &root;
    // The list is moved out first, so a link that itself calls Defer would not disturb this loop.
    for (auto& link : std::exchange(_links, {})) {
        location = link.location;
        owner = link.owner;
        link.resolve(*this);
    }
}

SceneObject* FieldReader::FindObject(const std::string& path) const {
    if (path == "." || path == "this") return owner;
    // Prefer a descendant of the component's own object to an object with the same name elsewhere.
    SceneObject* near = owner->Find(path);
    return near ? near : _root->Find(path);
}

// Items are trimmed. Between spaces, empty items are dropped, so repeated spaces count as one.
// With another separator they stay: "a||b" gives three items, the second one empty.
std::vector<std::string> SplitList(const std::string& text, char separator) {
    std::vector<std::string> items;
    if (text.empty()) return items;
    for (const std::string_view part : Split(text, separator))
        if (const std::string_view item = Trim(part); !item.empty() || separator != ' ')
            items.emplace_back(item);
    return items;
}

template <class T>
static void ReadNumber(T& value, const std::string& text, FieldReader& reader) {
    // from_chars stops at the first character that does not fit, so the whole text must be used
    // up: "12px" stops after 12 and fails, as does "1.5" for an int. A value outside the type's
    // range sets error.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        reader.Fail("'" + text + "' is not a number");
}
void ReadField(int& value, const std::string& text, FieldReader& reader) { ReadNumber(value, text, reader); }
void ReadField(long& value, const std::string& text, FieldReader& reader) { ReadNumber(value, text, reader); }
void ReadField(unsigned& value, const std::string& text, FieldReader& reader) {
    ReadNumber(value, text, reader);
}
void ReadField(float& value, const std::string& text, FieldReader& reader) {
    ReadNumber(value, text, reader);
}
void ReadField(double& value, const std::string& text, FieldReader& reader) {
    ReadNumber(value, text, reader);
}

void ReadField(bool& value, const std::string& text, FieldReader& reader) {
    if (text != "true" && text != "false") reader.Fail("'" + text + "' is neither true nor false");
    value = text == "true";
}

void ReadField(std::string& value, const std::string& text, FieldReader&) { value = text; }

// Numbers without a word keep their old value: "1 2" for a Vector3 leaves z alone.
static void ReadNumbers(std::initializer_list<float*> numbers, const std::string& text, FieldReader& reader,
                        std::size_t least) {
    const auto words = SplitList(text, ' ');
    if (words.size() < least || words.size() > numbers.size())
        reader.Fail("'" + text + "' should be " + std::to_string(numbers.size()) + " numbers");
    for (std::size_t i = 0; i < words.size(); ++i) ReadNumber(*numbers.begin()[i], words[i], reader);
}
void ReadField(Vector2& value, const std::string& text, FieldReader& reader) {
    ReadNumbers({&value.x, &value.y}, text, reader, 2);
}
void ReadField(Vector3& value, const std::string& text, FieldReader& reader) {
    ReadNumbers({&value.x, &value.y, &value.z}, text, reader, 2);  // z is optional
}
void ReadField(Rect& value, const std::string& text, FieldReader& reader) {
    ReadNumbers({&value.min.x, &value.min.y, &value.max.x, &value.max.y}, text, reader, 4);
}

// Leaves color unchanged when it returns false.
bool ParseColor(std::string_view text, Color& color) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    unsigned bits = 0;
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    if (error != std::errc() || end != text.data() + text.size()) return false;
    // Six digits get an opaque alpha: #FF5D47 becomes FF5D47FF. Of this, green is 5D, or 93, and
    // 93 / 255 is about 0.365.
    if (text.size() == 7) bits = bits << 8 | 255;
    color = {float(bits >> 24) / 255, float(bits >> 16 & 255) / 255, float(bits >> 8 & 255) / 255,
             float(bits & 255) / 255};
    return true;
}

void ReadField(Color& value, const std::string& text, FieldReader& reader) {
    if (!ParseColor(text, value)) reader.Fail("'" + text + "' is not a colour such as #FF5D47");
}

void EventBinding::operator()() const {
    if (Component* target = _target.Get()) _method(*target);
}

// The link keeps the address of value, so the binding must not move before ResolveLinks has run.
void ReadField(EventBinding& value, const std::string& text, FieldReader& reader) {
    // "Object:Component.Method(argument)"; the object and the argument are optional
    reader.Defer([&value, text](FieldReader& later) {
        // In "Shop:Window.Open(3)" colon is 4, open 16, start 5 and dot 11, which gives the kind
        // Window, the method Open and the argument 3. A colon or dot behind the bracket belongs to
        // the argument, so both are compared with open.
        const auto colon = text.find(':'), open = std::min(text.find('('), text.size());
        const auto start = colon < open ? colon + 1 : 0, dot = text.find('.', start);
        if (dot >= open) later.Fail("'" + text + "' should be Component.Method");
        const std::string kind = text.substr(start, dot - start),
                          method = text.substr(dot + 1, open - dot - 1);
        const std::string argument = open < text.size() ? text.substr(open + 1, text.size() - open - 2) : "";

        const auto search = [&](const SceneObject& object) {
            for (const auto& component : object.Components())
                if (component->Type().Is(kind)) return component.get();
            return static_cast<Component*>(nullptr);
        };
        Component* target = nullptr;
        // A named object is searched alone. Otherwise the search climbs from the owner through its
        // parents, and the nearest match wins.
        if (start) {
            SceneObject* object = later.FindObject(text.substr(0, colon));
            target = object ? search(*object) : nullptr;
        } else {
            for (SceneObject* object = later.owner; object && !target; object = object->Parent())
                target = search(*object);
        }
        if (!target) later.Fail("no " + kind + " for '" + text + "'");
        value._target = target;
        value._method = target->Type().bind(method, argument, later);
        if (!value._method) later.Fail(kind + " has no method " + method + " for '" + text + "'");
    });
}

// The method can be shared because it receives its component when called; only the target must
// change to the copy.
void CopyField(const EventBinding& from, EventBinding& to, const CopyMap& copies) {
    CopyField(from._target, to._target, copies);
    to._method = from._method;
}
}  // namespace Engine
