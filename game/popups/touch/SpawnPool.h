// Object pool for copies of templates. Each template has a limited number of active copies; spawning one more
// reuses the oldest.
#pragma once
#include "engine/templates/Template.h"

namespace Brisel {
class SpawnPool : public Engine::Component {
public:
    using SceneObject = Engine::SceneObject;
    static constexpr std::size_t MAX_ACTIVE = 5;  // copies of one template

    // Registers a template under its name. Returns false if the name is taken.
    bool Add(const Engine::Asset<Engine::Template>& prefab);
    // Returns a copy with the layout of its template. Throws if no template has this name.
    SceneObject& Spawn(const std::string& name, SceneObject& parent);
    // Returns a copy to the pool, after the given seconds of real time. Ignored if the copy is not active.
    void Despawn(SceneObject& instance, float seconds = 0);
    void DespawnAll();

private:
    struct Copy {
        Engine::Ref<SceneObject> object;
        long number;  // spawn number, so that a delayed Despawn ignores a reused copy
    };
    struct Prefab {
        Engine::Asset<Engine::Template> prefab;
        std::vector<Copy> active;  // the oldest first
        std::vector<Engine::Ref<SceneObject>> unused;
    };
    Engine::Task<> DespawnLater(long number, float seconds);
    void Release(long number);
    void Release(Prefab& prefab, std::size_t place);

    std::map<std::string, Prefab> _prefabs;  // by name
    long _spawned = 0;

    BOOST_DESCRIBE_CLASS(SpawnPool, (Engine::Component), (), (), ())
};
}  // namespace Brisel
