// Parses described fields in templates, and copies them with an object. Formats:
//
//   numbers, texts, true/false     as they are; enum members by name
//   points, rectangles             "1 2", "1 2 3", "minX minY maxX maxY"
//   colours                        "#RRGGBB" or "#RRGGBBAA"
//   objects and components         name or path of an object in the same template
//   resources                      their path
//   methods                        "Component.Method", "Component.Method(argument)", "Object:Component.Method";
//                                  a component is also found by the names of its base classes
//   lists                          separated by spaces; by "|" if the items contain spaces themselves
//   records                        an element inside the component's, with the field's name, with attributes
//
// To support another type, add an overload of ReadField in the type's header.
#pragma once
#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <functional>
#include <pugixml.hpp>
#include <string>
#include <string_view>
#include <vector>
#include "engine/base/Math.h"
#include "engine/core/SceneObject.h"

namespace Engine {
class Resources;

using BoundMethod = std::function<void(Component&)>;

// The context of a value in a template: its location for error messages, and lookup of other objects.
class FieldReader {
public:
    FieldReader(Resources& resources, std::string file) : resources(resources), _file(std::move(file)) {}
    Resources& resources;
    std::string location;          // file and line
    SceneObject* owner = nullptr;  // of the component being read

    // Parses an XML text, which must outlive the reader, and returns its root element.
    pugi::xml_node Open(std::string_view xml);
    void Enter(const pugi::xml_node& element);  // following errors name this element's line
    [[noreturn]] void Fail(const std::string& what) const;
    // Defers a reference to another object until the whole tree is complete.
    void Defer(std::function<void(FieldReader&)> link);
    void ResolveLinks(SceneObject& root);
    SceneObject* FindObject(const std::string& path) const;  // call only inside a link
    const std::string& File() const { return _file; }

private:
    struct Link {
        std::string location;
        SceneObject* owner;
        std::function<void(FieldReader&)> resolve;
    };
    void PlaceAt(std::ptrdiff_t offset);

    std::string _file;
    std::string_view _xml;
    pugi::xml_document _document;
    SceneObject* _root = nullptr;
    std::vector<Link> _links;
};

std::vector<std::string> SplitList(const std::string& text, char separator);

void ReadField(bool& value, const std::string& text, FieldReader& reader);
void ReadField(int& value, const std::string& text, FieldReader& reader);
void ReadField(long& value, const std::string& text, FieldReader& reader);
void ReadField(unsigned& value, const std::string& text, FieldReader& reader);
void ReadField(float& value, const std::string& text, FieldReader& reader);
void ReadField(double& value, const std::string& text, FieldReader& reader);
void ReadField(std::string& value, const std::string& text, FieldReader& reader);
void ReadField(Vector2& value, const std::string& text, FieldReader& reader);
void ReadField(Vector3& value, const std::string& text, FieldReader& reader);
void ReadField(Rect& value, const std::string& text, FieldReader& reader);
void ReadField(Color& value, const std::string& text, FieldReader& reader);
bool ParseColor(std::string_view text, Color& color);  // "#RRGGBB" or "#RRGGBBAA"

// A component's method that is named in a template, for example for a button or an animation event.
class EventBinding {
public:
    void operator()() const;  // does nothing if it is unset or the target is destroyed
    explicit operator bool() const { return static_cast<bool>(_method); }

private:
    friend void ReadField(EventBinding&, const std::string&, FieldReader&);
    friend void CopyField(const EventBinding&, EventBinding&, const CopyMap&);
    Ref<Component> _target;
    BoundMethod _method;
};
void ReadField(EventBinding& value, const std::string& text, FieldReader& reader);
void CopyField(const EventBinding& from, EventBinding& to, const CopyMap& copies);

template <class T>
requires std::is_enum_v<T>
void ReadField(T& value, const std::string& text, FieldReader& reader) {
    if (!boost::describe::enum_from_string(text.c_str(), value))
        reader.Fail("'" + text + "' is not a value of " + boost::core::type_name<T>());
}

template <class T>
void ReadField(Ref<T>& value, const std::string& text, FieldReader& reader) {
    reader.Defer([&value, text](FieldReader& later) {
        SceneObject* object = later.FindObject(text);
        if constexpr (std::is_same_v<T, SceneObject>)
            value = object;
        else
            value = object ? object->template Get<T>() : nullptr;
        if (!value) later.Fail("no " + boost::core::type_name<T>() + " on '" + text + "'");
    });
}

template <class T>
concept ContainsSpaces = std::is_same_v<T, std::string> || std::is_same_v<T, Vector2> ||
    std::is_same_v<T, Vector3> || std::is_same_v<T, Rect> || std::is_same_v<T, EventBinding>;

template <class T>
concept WrittenAsText = requires(T& value, const std::string& text, FieldReader& reader) {
    ReadField(value, text, reader);
};

template <WrittenAsText T>
void ReadField(std::vector<T>& list, const std::string& text, FieldReader& reader) {
    const auto items = SplitList(text, ContainsSpaces<T> ? '|' : ' ');
    list.assign(items.size(), T());  // before reading, because links keep the address of each item
    for (std::size_t i = 0; i < items.size(); ++i) {
        if constexpr (std::is_same_v<T, bool>) {
            bool item;
            ReadField(item, items[i], reader);
            list[i] = item;
        } else {
            ReadField(list[i], items[i], reader);
        }
    }
}

// Copies a field. References to parts of the original are changed to the same parts of the copy.
template <class T>
void CopyField(const T& from, T& to, const CopyMap& copies);
template <class T>
void CopyField(const Ref<T>& from, Ref<T>& to, const CopyMap& copies) {
    const auto copy = copies.find(from.Get());
    to = copy == copies.end() ? from.Get() : dynamic_cast<T*>(copy->second);
}
template <class T>
void CopyField(const std::vector<T>& from, std::vector<T>& to, const CopyMap& copies) {
    to.resize(from.size());
    if constexpr (std::is_same_v<T, bool>)
        to = from;
    else
        for (std::size_t i = 0; i < from.size(); ++i) CopyField(from[i], to[i], copies);
}

namespace Detail {
template <class T>
using DescribedFields =
    boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_inherited>;
// A described type that is written as an XML element with attributes, unlike the value types above.
template <class T>
concept Record =
    std::is_class_v<T> && boost::describe::has_describe_members<T>::value && !std::is_same_v<T, Vector2> &&
    !std::is_same_v<T, Vector3> && !std::is_same_v<T, Color> && !std::is_same_v<T, Rect>;
template <class M>
struct MethodArgument {};
template <class T, class R, class A>
struct MethodArgument<R (T::*)(A)> {
    using Type = std::remove_cvref_t<A>;
};
}  // namespace Detail
using Detail::MethodArgument;

template <class T>
void CopyMembers(const T& from, T& to, const CopyMap& copies) {
    boost::mp11::mp_for_each<Detail::DescribedFields<T>>(
        [&](auto field) { CopyField(from.*field.pointer, to.*field.pointer, copies); });
}

template <class T>
void CopyField(const T& from, T& to, const CopyMap& copies) {
    if constexpr (Detail::Record<T>)
        CopyMembers(from, to, copies);
    else
        to = from;
}

template <class T>
bool ReadMember(T& object, std::string_view name, const std::string& text, FieldReader& reader) {
    bool found = false;
    boost::mp11::mp_for_each<Detail::DescribedFields<T>>([&](auto field) {
        if (found || name != field.name) return;
        found = true;
        using Field = std::remove_cvref_t<decltype(object.*field.pointer)>;
        if constexpr (WrittenAsText<Field>)
            ReadField(object.*field.pointer, text, reader);
        else
            reader.Fail(std::string(name) + " is written as an element, not as an attribute");
    });
    return found;
}

template <class T>
bool ReadMemberElement(T& object, std::string_view name, const pugi::xml_node& node, FieldReader& reader);

template <Detail::Record T>
void ReadRecord(T& record, const pugi::xml_node& node, FieldReader& reader) {
    for (const auto& attribute : node.attributes())
        if (!ReadMember(record, attribute.name(), attribute.value(), reader))
            reader.Fail(std::string(node.name()) + " has no field " + attribute.name());
    for (const auto& element : node.children()) {
        reader.Enter(element);
        if (!ReadMemberElement(record, element.name(), element, reader))
            reader.Fail(std::string(node.name()) + " has no field " + element.name());
    }
}

namespace Detail {
template <class T>
void ReadElement(T&, const pugi::xml_node& node, FieldReader& reader) {
    reader.Fail(std::string(node.name()) + " is written as an attribute, not as an element");
}
template <Record T>
void ReadElement(T& record, const pugi::xml_node& node, FieldReader& reader) {
    ReadRecord(record, node, reader);
}
// Each element with the list's name adds one item. The first one reserves memory for all, because links keep
// the addresses of fields.
template <Record T>
void ReadElement(std::vector<T>& list, const pugi::xml_node& node, FieldReader& reader) {
    if (node.previous_sibling(node.name()).empty()) {
        std::size_t count = 0;
        for (auto next = node; next; next = next.next_sibling(node.name())) ++count;
        list.clear();
        list.reserve(count);
    }
    ReadRecord(list.emplace_back(), node, reader);
}
}  // namespace Detail

template <class T>
bool ReadMemberElement(T& object, std::string_view name, const pugi::xml_node& node, FieldReader& reader) {
    bool found = false;
    boost::mp11::mp_for_each<Detail::DescribedFields<T>>([&](auto field) {
        if (found || name != field.name) return;
        found = true;
        Detail::ReadElement(object.*field.pointer, node, reader);
    });
    return found;
}
}  // namespace Engine
