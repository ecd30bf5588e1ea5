// Loads resources by path. Returns null for a resource that does not exist.
#pragma once
#include "engine/core/Application.h"
#include "engine/render/SpriteAtlas.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Utility {
class AssetLoadHelper {
public:
    // From now on, logs requests for sprites of unknown atlases. The game has no atlases to load later.
    static void Initialize() {
        Engine::App().Get<Engine::MissingSprites>().onWanted.SubscribeForever(&RequestLateBindingAtlas);
    }
    static void RequestLateBindingAtlas(const std::string& spriteAtlasName) {
        Log::Verbose("AssetLoadHelper", spriteAtlasName);
    }

    template <class T>
    static Engine::Asset<T> LoadAsset(const std::string& path) {
        return Engine::App().resources.Load<T>(path);
    }

    static void ReleaseInstance(Engine::Ref<Engine::SceneObject> instance) {
        if (instance) instance->Destroy();
    }

    // ---- unused in Brisel
    template <class T>
    static std::vector<Engine::Asset<T>> LoadAllAssets(const std::string& folder) {
        std::vector<Engine::Asset<T>> all;
        for (const std::string& path : PathsIn<T>(folder))
            if (auto asset = LoadAsset<T>(path)) all.push_back(std::move(asset));
        return all;
    }

    // Resources are local, so this completes at once.
    template <class T>
    static Engine::Task<Engine::Asset<T>> LoadAssetAsync(std::string path) {
        co_return LoadAsset<T>(path);
    }

    template <class T>
    static void UnloadAsset(Engine::Asset<T>& assetToUnload) {
        if (!assetToUnload) return;
        assetToUnload = nullptr;
        Engine::App().resources.FreeUnused();
    }

private:
    // Sprites have no files of their own; their atlas lists them.
    template <class T>
    static std::vector<std::string> PathsIn(const std::string& folder) {
        Engine::Resources& resources = Engine::App().resources;
        if constexpr (std::is_same_v<T, Engine::Sprite>)
            return resources.Load<Engine::SpriteAtlas>("")->List(folder);
        std::vector<std::string> paths = resources.List(folder);
        for (std::string& path : paths) path.resize(path.rfind('.'));
        return paths;
    }
};
}  // namespace VelmorGames::Utility
