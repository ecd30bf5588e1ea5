// An object tree outside any scene. It is read once from an XML file and copied at each spawn.
//
//     <Object name="FloatingDamage">
//         <FloatingDamageController textDamages="HeroSub HeroAdd"/>
//         <Object name="HeroSub" template="Widgets/DamageText"><Text color="#FF5A4E"/></Object>
//     </Object>
//
// An element is a child object or a component, an attribute is one of its described fields (Fields.h). With
// template=, an object starts as a copy of another template: elements inside it change the existing child or
// component, or add a new one with add="true". Attributes of an object are name, tag, active, position,
// rotation, scale, and for rectangles anchors ("minX minY maxX maxY" or "fill"), pivot, size, at. Children of
// a rectangle are rectangles too, unless they have a position.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/resources/Resources.h"

namespace Engine {
class Template {
public:
    static std::unique_ptr<Template> LoadResource(Resources& resources, const std::string& path);
    static std::unique_ptr<Template> Parse(Resources& resources, const std::string& xml,
                                           const std::string& file);

    const SceneObject& Root() const { return *_root; }
    std::unique_ptr<SceneObject> Copy() const { return _root->Copy(); }

private:
    std::unique_ptr<SceneObject> _root;
};
}  // namespace Engine
