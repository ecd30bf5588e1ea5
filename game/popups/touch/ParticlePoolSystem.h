// The pool of small effects that screens show. It is made when it is first asked for, and lives through all scenes.
// Of each effect a few are alive at a time; one more takes the oldest one's place.
#pragma once
#include "engine/templates/Template.h"
#include "packages/utility/ComponentSingleton.h"

namespace Brisel {
enum class ParticleType { None, TouchParticles };
BOOST_DESCRIBE_ENUM(ParticleType, None, TouchParticles)  // names of templates

class ParticlePoolSystem : public VelmorGames::Utility::ComponentSingleton<ParticlePoolSystem> {
public:
    using SceneObject = Engine::SceneObject;
    static constexpr std::size_t MOST_ALIVE = 5;  // of one template

    // Those that it has already are passed over; each new one takes a frame.
    Engine::Task<> LoadAsync(std::vector<Engine::Asset<Engine::Template>> templates,
                             Engine::CancellationToken token = {});
    // Laid out as its template is, or in the world at the parent's place. A template that was not loaded is an error.
    SceneObject& Spawn(ParticleType type, SceneObject& parent);
    template <class T>
    T* Spawn(ParticleType type, SceneObject& parent) {
        return Spawn(type, parent).Get<T>();
    }
    // Back to the pool, now or after so many seconds of real time. Whatever is not out is ignored.
    void Despawn(Engine::Ref<SceneObject> instance, float seconds = 0);
    void DespawnAll();

private:
    struct Pool {
        Engine::Asset<Engine::Template> prefab;
        std::vector<Engine::Ref<SceneObject>> alive, parked;  // the oldest first
    };
    struct Life {
        Engine::Ref<SceneObject> instance;
        long number;  // of its spawning: a place taken over is another life
    };
    Engine::Task<> DespawnLater(Life life, float seconds);
    void Park(Pool& pool, std::size_t place);
    long NumberOf(const SceneObject& instance) const;

    std::map<std::string, Pool> _spawnPool;  // by the template's name
    std::map<const SceneObject*, long> _numbers;
    long _spawned = 0;

    BOOST_DESCRIBE_CLASS(ParticlePoolSystem, (ComponentSingleton), (), (), ())
};
}  // namespace Brisel
