// Object pool for the particle effects of all screens. Created on first use; survives scene changes.
#pragma once
#include "game/popups/touch/SpawnPool.h"
#include "packages/utility/ComponentSingleton.h"

namespace Brisel {
BOOST_DEFINE_ENUM_CLASS(ParticleType, None, TouchParticles)  // names of templates

class ParticlePoolSystem : public VelmorGames::Utility::ComponentSingleton<ParticlePoolSystem> {
public:
    using SceneObject = Engine::SceneObject;

    // Returns the pool of this name. Creates it if needed, on the scene object of the same name.
    SpawnPool& GetAndCreateSpawnPool(const std::string& category);
    // Registers templates, one in each frame. Known ones are skipped.
    Engine::Task<> LoadAsync(std::vector<Engine::Asset<Engine::Template>> templates,
                             Engine::CancellationToken token = {});
    SceneObject& Spawn(ParticleType type, SceneObject& parent);
    template <class T>  // unused in Brisel
    T* Spawn(ParticleType type, SceneObject& parent) {
        return Spawn(type, parent).Get<T>();
    }
    void Despawn(SceneObject& instance, float seconds = 0) { _spawnPool->Despawn(instance, seconds); }
    void DespawnAll() { _spawnPool->DespawnAll(); }

    void OnCreate() override;

private:
    std::map<std::string, Engine::Ref<SpawnPool>> _pools;  // by name, which its visible effects may share
    Engine::Ref<SpawnPool> _spawnPool;

    BOOST_DESCRIBE_CLASS(ParticlePoolSystem, (ComponentSingleton), (), (), ())
};
}  // namespace Brisel
