#pragma once
#include <string>

#include "engine/core/Component.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorSettings.h"

namespace ZantorSDK {
// Loads the client's settings with its scene and starts the client: by itself only for trials, because it
// then keeps the session in the plain preferences. The game's title page starts it with the game's own store.
class ZantorInitializer : public Engine::Component {
public:
    bool initializeOnAwake = true;
    ZantorSettings Settings;

    // The first one in the loaded scenes; there must be one.
    static ZantorInitializer& Instance();

    // An empty address stands for the one in the settings. Throws when the address is none that the client
    // accepts.
    void ManualInitialize(IAuthenticationRepository& authenticationRepository, const std::string& serverUrl);

    void OnCreate() override;

private:
    BOOST_DESCRIBE_CLASS(ZantorInitializer, (Engine::Component), (initializeOnAwake), (), ())
};
}  // namespace ZantorSDK
