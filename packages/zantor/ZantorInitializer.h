#pragma once
#include <string>

#include "engine/core/Component.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorSettings.h"

namespace ZantorSDK {
// Loads the client's settings with its scene, and can start the client. The automatic start is only for
// trials, because it stores the session unencrypted in the preferences. The game's title page starts the
// client with the game's own repository.
class ZantorInitializer : public Engine::Component {
public:
    bool initializeOnAwake = true;
    ZantorSettings Settings;

    // Returns the first one in the loaded scenes; throws if there is none.
    static ZantorInitializer& Instance();

    // An empty address means the staging server. The environment DevelopmentAndroidEmulator always uses its
    // own address. Throws if the client does not accept the address.
    void ManualInitialize(IAuthenticationRepository& authenticationRepository, const std::string& serverUrl);

    void OnCreate() override;

private:
    BOOST_DESCRIBE_CLASS(ZantorInitializer, (Engine::Component), (initializeOnAwake), (), ())
};
}  // namespace ZantorSDK
