// Copies of a few templates, used again and again. Of each a limited number is out at a time: one more takes the place
// of the oldest.
#pragma once
#include "engine/templates/Template.h"

namespace Brisel {
class SpawnPool : public Engine::Component {
public:
    using SceneObject = Engine::SceneObject;
    static constexpr std::size_t MOST_OUT = 5;  // of one template

    // By the name of its template; false if there is one of that name.
    bool Add(const Engine::Asset<Engine::Template>& prefab);
    // Laid out as its template is. One that was not added is an error.
    SceneObject& Spawn(const std::string& name, SceneObject& parent);
    // Back to the pool, at once or after so many seconds of real time. What is not out is ignored.
    void Despawn(SceneObject& instance, float seconds = 0);
    void DespawnAll();

private:
    struct Copy {
        Engine::Ref<SceneObject> object;
        long number;  // of its spawning, so that a late Despawn never ends the object's next life
    };
    struct Prefab {
        Engine::Asset<Engine::Template> prefab;
        std::vector<Copy> out;  // the oldest first
        std::vector<Engine::Ref<SceneObject>> parked;
    };
    Engine::Task<> DespawnLater(long number, float seconds);
    void Park(long number);
    void Park(Prefab& prefab, std::size_t place);

    std::map<std::string, Prefab> _prefabs;  // by name
    long _spawned = 0;

    BOOST_DESCRIBE_CLASS(SpawnPool, (Engine::Component), (), (), ())
};
}  // namespace Brisel
