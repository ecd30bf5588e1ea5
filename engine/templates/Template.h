// A template is an object tree that no scene holds, read once from a small XML file and copied at each spawn.
//
//     <Object name="FloatingDamage">
//         <FloatingDamageController textDamages="HeroSub HeroAdd"/>
//         <Object name="HeroSub" template="Widgets/DamageText"><Text color="#FF5A4E"/></Object>
//     </Object>
//
// An element is a child object or a component, an attribute one described field of it (Fields.h). With
// template= an object starts as a copy of another one: elements inside change the child or component that is
// already there, and add="true" adds another. Of the object itself one writes name, tag, active, position,
// rotation, scale, and for rectangles anchors ("minX minY maxX maxY" or "fill"), pivot, size, at. What lies
// in a rectangle is one too, unless it has a position.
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
