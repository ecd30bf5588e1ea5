// A described record that the resources hold as <path>.json; what the file leaves out keeps its default.
#pragma once
#include <memory>
#include <stdexcept>
#include "engine/base/Json.h"
#include "engine/resources/Resources.h"

namespace VelmorGames {
template <class T>
std::unique_ptr<T> LoadSettingsFile(Engine::Resources& resources, const std::string& path) {
    const std::string file = path + ".json";
    const auto text = resources.ReadFile(file);
    if (!text) return nullptr;
    auto settings = std::make_unique<T>();
    if (const auto read = Engine::FromJson(*text, *settings); !read)
        throw std::runtime_error(file + ": " + read.Why());
    return settings;
}
}  // namespace VelmorGames
