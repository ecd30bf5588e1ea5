// The small effects that screens show, from one pool for the whole run. Made when it is first asked for; lives through
// all scenes.
#pragma once
#include "game/popups/touch/SpawnPool.h"
#include "packages/utility/ComponentSingleton.h"

namespace Brisel {
BOOST_DEFINE_ENUM_CLASS(ParticleType, None, TouchParticles)  // names of templates

class ParticlePoolSystem : public VelmorGames::Utility::ComponentSingleton<ParticlePoolSystem> {
public:
    using SceneObject = Engine::SceneObject;

    // The pool of that name; on the object of that name, which is made if there is none.
    SpawnPool& GetAndCreateSpawnPool(const std::string& category);
    // Those that it has already are passed over; each new one takes a frame.
    Engine::Task<> LoadAsync(std::vector<Engine::Asset<Engine::Template>> templates,
                             Engine::CancellationToken token = {});
    SceneObject& Spawn(ParticleType type, SceneObject& parent);
    template <class T>
    T* Spawn(ParticleType type, SceneObject& parent) {
        return Spawn(type, parent).Get<T>();
    }
    void Despawn(SceneObject& instance, float seconds = 0) { _spawnPool->Despawn(instance, seconds); }
    void DespawnAll() { _spawnPool->DespawnAll(); }

    void OnCreate() override;

private:
    std::map<std::string, Engine::Ref<SpawnPool>> _pools;
    Engine::Ref<SpawnPool> _spawnPool;

    BOOST_DESCRIBE_CLASS(ParticlePoolSystem, (ComponentSingleton), (), (), ())
};
}  // namespace Brisel
