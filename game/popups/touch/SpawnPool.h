// Object pool for copies of templates. Each template has a limited number of copies; spawning one more reuses
// the oldest.
#pragma once
#include <array>
#include <map>
#include <string>
#include "engine/templates/Template.h"

namespace Brisel {
class SpawnPool : public Engine::Component {
public:
    using SceneObject = Engine::SceneObject;
    static constexpr std::size_t MAX_COPIES = 5;  // of one template

    // Registers a template under its name. Returns false if the name is taken.
    bool Add(const Engine::Asset<Engine::Template>& prefab);
    // Returns a copy with the layout of its template. Throws if no template has this name.
    SceneObject& Spawn(const std::string& name, SceneObject& parent);
    // Returns a copy to the pool, after the given seconds of real time. Ignored if the copy is not active.
    void Despawn(SceneObject& instance, float seconds = 0);
    void DespawnAll();

private:
    struct Copy {
        Engine::Ref<SceneObject> object;  // null before the first use, and if its parent was destroyed
        long number = 0;  // of the spawn; 0: unused. A delayed Despawn ignores a copy that was spawned again.
    };
    struct Prefab {
        Engine::Asset<Engine::Template> prefab;
        std::array<Copy, MAX_COPIES> copies;
    };
    Engine::Task<> DespawnLater(Copy& copy, float seconds);
    void Release(Copy& copy);

    std::map<std::string, Prefab> _prefabs;  // by name
    long _spawned = 0;

    BOOST_DESCRIBE_CLASS(SpawnPool, (Engine::Component), (), (), ())
};
}  // namespace Brisel
