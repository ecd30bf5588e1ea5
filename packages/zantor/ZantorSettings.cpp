/*
 * Maps the configured environment to its address; the strings are returned as they are, without a
 * check of their form.
 */
#include "packages/zantor/ZantorSettings.h"

#include <fmt/format.h>

#include "engine/base/Errors.h"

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
    // Reached only by a number outside the enum, such as 4.
    throw Engine::ArgumentOutOfRangeError(fmt::format("environment {}", static_cast<int>(environment)));
}
}  // namespace ZantorSDK
