/*
 * Builds an object tree from XML by walking the elements recursively. Make creates an object,
 * empty or as a copy of another template, and ReadObject then applies the element's attributes,
 * child objects and components to it. One FieldReader accompanies the walk; it holds the current
 * location and collects the references, which are resolved at the end.
 */
#include "engine/templates/Template.h"
#include <pugixml.hpp>
#include "engine/templates/ComponentType.h"
#include "engine/templates/Fields.h"

namespace Engine {
namespace {
class TreeReader {
public:
    TreeReader(Resources& resources, const std::string& file) : _reader(resources, file) {}

    std::unique_ptr<SceneObject> Read(const std::string& text) {
        const auto top = _reader.Open(text);
        if (std::string_view(top.name()) != "Object") _reader.Fail("a template is an Object");
        auto root = Make(top, nullptr);
        ReadObject(top, *root);
        // This has to wait until ReadObject has built the whole tree, because a field may name an
        // object that comes later in the text.
        _reader.ResolveLinks(*root);
        return root;
    }

private:
    // Only creates the object; the caller applies the attributes afterwards. The parent is null
    // for the root.
    std::unique_ptr<SceneObject> Make(const pugi::xml_node& node, const SceneObject* parent) {
        const std::string base = node.attribute("template").value();
        std::unique_ptr<SceneObject> object;
        if (base.empty()) {
            // A new object becomes a rectangle here, before its attributes are read, if its parent
            // is one. A copy keeps the kind of transform that its template gave it.
            object = std::make_unique<SceneObject>();
            if (parent && parent->transform.IsRect() && !node.attribute("position"))
                object->transform.MakeRect();
        } else {
            const auto found = _reader.resources.Load<Template>(base);
            if (!found) _reader.Fail("no template '" + base + "'");
            object = found->Copy();
        }
        return object;
    }

    void ReadObject(const pugi::xml_node& node, SceneObject& object) {
        // Attributes come first, while the reader's location still names this element; each child
        // element then moves it.
        for (const auto& attribute : node.attributes())
            ReadObjectAttribute(object, attribute.name(), attribute.value());
        for (const auto& element : node.children()) {
            _reader.Enter(element);
            if (std::string_view(element.name()) == "Object")
                ReadChild(element, object);
            else if (element.type() == pugi::node_element)
                ReadComponent(element, object);
        }
    }

    void ReadObjectAttribute(SceneObject& object, const std::string& name, const std::string& text) {
        Transform& transform = object.transform;
        const auto read = [&]<class T>(T value) {
            ReadField(value, text, _reader);
            return value;
        };
        if (name == "name") return object.SetName(text);
        if (name == "tag") return object.SetTag(text);
        // Make and ReadChild have already used these two.
        if (name == "template" || name == "add") return;
        if (name == "active") return object.SetActive(read(bool()));
        if (name == "position") return transform.SetLocalPosition(read(Vector3()));
        if (name == "rotation") return transform.SetLocalEulerAngles(read(Vector3()));
        if (name == "scale") {
            Vector3 scale = read(Vector3());
            // With two numbers ReadField leaves z alone, so it is set here: "2 2" scales by 2, 2
            // and 1.
            if (SplitList(text, ' ').size() == 2) scale.z = 1;
            return transform.SetLocalScale(scale);
        }
        // The attributes below exist only for rectangles, so the first of them converts the
        // object.
        transform.MakeRect();
        if (name == "anchors" && text == "fill") return transform.FillParent();
        if (name == "anchors") {
            const Rect anchors = read(Rect());
            return transform.SetAnchors(anchors.min, anchors.max);
        }
        if (name == "pivot") return transform.SetPivot(read(Vector2()));
        if (name == "size") return transform.SetSizeDelta(read(Vector2()));
        if (name == "at") return transform.SetAnchoredPosition3D(read(Vector3()));
        _reader.Fail("an Object has no " + name);
    }

    void ReadChild(const pugi::xml_node& element, SceneObject& parent) {
        const std::string name = element.attribute("name").value();
        // An element without a name cannot refer to an existing child, and one with a template
        // needs a fresh copy, so both always add an object. A name that finds no child adds one
        // too.
        const bool isNew =
            name.empty() || element.attribute("add").as_bool() || element.attribute("template");
        SceneObject* existing = isNew ? nullptr : parent.FindChild(name);
        ReadObject(element, existing ? *existing : parent.AddChild(Make(element, &parent)));
    }

    void ReadComponent(const pugi::xml_node& element, SceneObject& object) {
        const ComponentType* type = ComponentType::Find(element.name());
        if (!type) _reader.Fail(std::string("no component ") + element.name());
        Component* component = nullptr;
        // The type must match exactly; a derived component does not count. Among several of the
        // same type the last one is changed.
        if (!element.attribute("add").as_bool())
            for (const auto& each : object.Components())
                if (&each->Type() == type) component = each.get();
        if (!component) component = &object.Add(*type);

        // Set before the fields are read, because Defer stores the owner with each link.
        _reader.owner = &object;
        for (const auto& attribute : element.attributes()) {
            const std::string name = attribute.name();
            if (name == "add") continue;
            // as_bool does not fail on other words as ReadField does for "active": it looks at the
            // first character, and 1, t, T, y or Y mean true.
            if (name == "enabled")
                component->SetEnabled(attribute.as_bool());
            else if (!type->readAttribute(*component, name, attribute.value(), _reader))
                _reader.Fail(type->name + " has no field " + name);
        }
        for (const auto& record : element.children()) {
            // Comments and text between the elements are skipped.
            if (record.type() != pugi::node_element) continue;
            _reader.Enter(record);
            if (!type->readElement(*component, record.name(), record, _reader))
                _reader.Fail(type->name + " has no field " + record.name());
        }
    }

    FieldReader _reader;
};
}  // namespace

// Returns null if the file cannot be read, while an error within its text throws. The text stays
// alive until Parse returns, as the reader requires.
std::unique_ptr<Template> Template::LoadResource(Resources& resources, const std::string& path) {
    const auto text = resources.ReadFile(path + ".xml");
    return text ? Parse(resources, *text, path + ".xml") : nullptr;
}

std::unique_ptr<Template> Template::Parse(Resources& resources, const std::string& xml,
                                          const std::string& file) {
    auto result = std::make_unique<Template>();
    result->_root = TreeReader(resources, file).Read(xml);
    return result;
}
}  // namespace Engine
