// Creates copies of object templates, selected by category and name. Registered templates have a pool: their
// copies are reused, and receive OnSpawned and OnDespawned. Copies of other templates, such as screens, are
// created for each Spawn and destroyed by Despawn.
//
// Spawning: set position and parent, activate, OnSpawned. Despawning: OnDespawned, set parent, park. Both are
// synchronous, and take the same time for any number of copies.
#pragma once
#include <deque>
#include "engine/core/Application.h"
#include "engine/templates/Template.h"
#include "packages/utility/PrefabDesc.h"

namespace VelmorGames::Utility {
class PrefabSystem : public Engine::Component {
public:
    using SceneObject = Engine::SceneObject;
    using Vector3 = Engine::Vector3;
    using Quaternion = Engine::Quaternion;
    enum class From { BuiltIn, List, Addressable };  // BuiltIn and List are equal; no Addressable exists

    // If set, these replace the engine's functions to copy and destroy objects.
    using InstantiateDelegate = std::function<SceneObject&(const SceneObject& prefab, Vector3 pos,
                                                           Quaternion rot, SceneObject* parent)>;
    using DestroyDelegate = std::function<void(SceneObject& instance)>;
    InstantiateDelegate InstantiateDelegates;
    DestroyDelegate DestroyDelegates;

    // Unregisters all templates and destroys parked copies. Copies in use stay until Despawn destroys them.
    void Initialize();
    std::string GetPath(const std::string& category, const std::string& prefabName) const;
    void Load(const std::string& category, const std::vector<PrefabDesc>& list);
    void Load(const std::string& category, const PrefabDesc& desc);
    PrefabDesc* TryGetPrefabDesc(const std::string& category, const std::string& prefabName);

    Engine::Asset<Engine::Template> GetPrefab(const std::string& category, const std::string& prefabName,
                                              From from = From::BuiltIn) const;
    Engine::Task<Engine::Asset<Engine::Template>> GetPrefabAsync(std::string category, std::string prefabName,
                                                                 From from = From::BuiltIn);

    // Positions are in world space. Without a parent, the copy becomes a root of the current scene.
    SceneObject& Spawn(const std::string& category, const std::string& prefabName, SceneObject* parent,
                       Vector3 pos, Quaternion rot = {}, From from = From::BuiltIn);
    SceneObject& Spawn(const std::string& category, const std::string& prefabName, SceneObject* parent,
                       Vector3 pos, From from) {
        return Spawn(category, prefabName, parent, pos, Quaternion(), from);
    }
    SceneObject& Spawn(const std::string& category, const std::string& prefabName,
                       SceneObject* parent = nullptr, From from = From::BuiltIn) {
        return Spawn(category, prefabName, parent, Vector3(), from);
    }
    // Returns null if the copy has no such component.
    template <class T, class... Where>
    T* Spawn(const std::string& category, const std::string& prefabName, SceneObject* parent = nullptr,
             Where... where) {
        return Spawn(category, prefabName, parent, where...).template Get<T>();
    }

    Engine::Task<Engine::Ref<SceneObject>> SpawnAsync(std::string category, std::string prefabName,
                                                      SceneObject* parent, Vector3 pos, Quaternion rot,
                                                      bool defaultActive = true,
                                                      Engine::CancellationToken token = {},
                                                      From from = From::BuiltIn);
    Engine::Task<Engine::Ref<SceneObject>> SpawnAsync(std::string category, std::string prefabName,
                                                      SceneObject* parent, bool defaultActive = true,
                                                      Engine::CancellationToken token = {},
                                                      From from = From::BuiltIn) {
        return SpawnAsync(std::move(category), std::move(prefabName), parent, {}, {}, defaultActive, token,
                          from);
    }
    template <class T>
    Engine::Task<Engine::Ref<T>> SpawnAsync(std::string category, std::string prefabName, SceneObject* parent,
                                            bool defaultActive = true, Engine::CancellationToken token = {},
                                            From from = From::BuiltIn) {
        const auto copy = co_await SpawnAsync(category, prefabName, parent, defaultActive, token, from);
        co_return copy->template Get<T>();
    }
    SceneObject& GetInstantiatedObject(PrefabDesc& prefabDesc, Vector3 pos, Quaternion rot,
                                       SceneObject* parent, bool defaultActive);

    // Ignores an object that is already destroyed. Logs a warning if it is already parked.
    void Despawn(Engine::Ref<SceneObject> inst);

    SceneObject& InstantiatePrefab(const SceneObject& prefab, Vector3 pos, Quaternion rot,
                                   SceneObject* parent);
    void DestroyInstance(SceneObject& instance);

    // ---- unused in Brisel
    void Preload(const std::string& category, const std::string& prefabName, unsigned amount);
    void SetRootPath(std::string path) { _rootPath = std::move(path); }
    void Unload(const std::string& category);  // destroys all its copies
    PrefabDesc& GetPrefabDesc(const std::string& category, const std::string& prefabName);
    // Resets a copy to the layout of its template.
    static void ResetTransform(Engine::Transform& inst, const Engine::Transform& prefab);

private:
    friend class PooledCopy;
    struct Category {
        std::deque<PrefabDesc> list;
        std::unordered_map<std::string, PrefabDesc*> byName;  // the first of each name
    };
    PooledCopy& Track(SceneObject& copy, PrefabDesc& desc);
    void Park(PooledCopy& copy);
    void Untrack(PooledCopy& copy);
    enum class State { ACTIVE, PARKED };
    void DestroyCopies(PrefabDesc& desc, State state);
    static void Notify(SceneObject& object, void (Engine::Component::*message)());

    std::unordered_map<std::string, Category> _prefabDict;
    std::unordered_map<const SceneObject*, PooledCopy> _copies;
    std::vector<PooledCopy*> _copiesBelow;  // copies below the one that is being parked
    bool _isParking = false;
    std::string _rootPath;  // prefix for the folders of unregistered templates

    BOOST_DESCRIBE_CLASS(PrefabSystem, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Utility
