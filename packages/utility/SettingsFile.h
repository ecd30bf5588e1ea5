// Base class of described records that are loaded from Settings/<AssetName>.json. Fields that the file
// omits keep their defaults.
#pragma once
#include <stdexcept>
#include "engine/base/Json.h"
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
template <class T>
struct SettingsFile {
    static Engine::Asset<T> Load() {  // null if there is no such file
        return Engine::App().resources.Load<T>(std::string("Settings/") + T::AssetName);
    }
    // Called by Resources::Load.
    static std::unique_ptr<T> LoadResource(const Engine::Resources& resources, const std::string& path) {
        const std::string file = path + ".json";
        const auto text = resources.ReadFile(file);
        if (!text) return nullptr;
        auto settings = std::make_unique<T>();
        if (const auto read = Engine::FromJson(*text, *settings); !read)
            throw std::runtime_error(file + ": " + read.Why());
        return settings;
    }
};
}  // namespace VelmorGames::Utility
