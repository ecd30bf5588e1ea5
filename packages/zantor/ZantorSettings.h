#pragma once
#include "packages/utility/SettingsFile.h"

namespace ZantorSDK {
enum class Environment { Development = 0, DevelopmentAndroidEmulator = 1, Staging = 2, Production = 3 };

// One address of the form scheme://host:port for each environment.
struct EnvironmentUrls {
    std::string production;
    std::string staging = "https://dev.velmorgames.example:55102";
    std::string development = "https://localhost:5100";
    std::string developmentAndroidEmulator = "http://10.0.2.2:5100";  // change to https before use
};
BOOST_DESCRIBE_STRUCT(EnvironmentUrls, (), (production, staging, development, developmentAndroidEmulator))

// Settings of the client: Settings/ZantorSettings.json, or the defaults if the file is missing.
struct ZantorSettings : VelmorGames::Utility::SettingsFile<ZantorSettings> {
    static constexpr const char* AssetName = "ZantorSettings";
    enum LogLevel { All = 0, Information = 1, Warning = 2, Error = 3, Exception = 4, None = 5 };

    LogLevel httpManagerLogLevel = Error;            // of gRPC
    Environment environment = Environment::Staging;  // see ZantorInitializer::ManualInitialize
    EnvironmentUrls environmentUrls;
    std::string googleWebClientId;
    int deadlineSeconds = 10;  // timeout of a call; 0 or less: no limit

    std::string GetServerUrl() const;
};
BOOST_DESCRIBE_STRUCT(ZantorSettings, (),
                      (httpManagerLogLevel, environment, environmentUrls, googleWebClientId, deadlineSeconds))
}  // namespace ZantorSDK
