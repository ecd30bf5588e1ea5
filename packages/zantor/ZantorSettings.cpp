#include "packages/zantor/ZantorSettings.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/base/Errors.h"
#include "engine/base/Json.h"
#include "engine/resources/Resources.h"

namespace ZantorSDK {
std::string ZantorSettings::GetServerUrl() const {
    switch (environment) {
        case Environment::Development:
            return environmentUrls.development;
        case Environment::DevelopmentAndroidEmulator:
            return environmentUrls.developmentAndroidEmulator;
        case Environment::Staging:
            return environmentUrls.staging;
        case Environment::Production:
            return environmentUrls.production;
    }
    throw Engine::ArgumentOutOfRangeError(fmt::format("environment {}", static_cast<int>(environment)));
}

std::unique_ptr<ZantorSettings> ZantorSettings::LoadResource(Engine::Resources& resources,
                                                             const std::string& path) {
    auto settings = std::make_unique<ZantorSettings>();
    const std::string file = path + ".json";
    if (const auto text = resources.ReadFile(file)) {
        const auto read = Engine::FromJson(*text, *settings);
        if (!read) throw std::runtime_error(fmt::format("{}: {}", file, read.Why()));
    }
    return settings;
}
}  // namespace ZantorSDK
