/*
 * Starts the client from the settings held by a scene component. OnCreate loads the settings and,
 * if initializeOnAwake is set, goes on to ManualInitialize, which sets the gRPC log level, picks
 * the address and passes it to ZantorClient with the repository and the deadline. Instance finds
 * the component and keeps the reference in application-wide state, so later calls skip the search.
 */
#include "packages/zantor/ZantorInitializer.h"

#include <grpc/support/log.h>

#include "engine/base/Errors.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "packages/zantor/session/AuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"

namespace ZantorSDK {
ENGINE_COMPONENT(ZantorInitializer)

namespace {
// gRPC has only debug, information and errors; a level above errors disables its log.
gpr_log_severity SeverityOf(ZantorSettings::LogLevel level) {
    switch (level) {
        case ZantorSettings::All:
            return GPR_LOG_SEVERITY_DEBUG;
        case ZantorSettings::Information:
            return GPR_LOG_SEVERITY_INFO;
        case ZantorSettings::None:
            return static_cast<gpr_log_severity>(GPR_LOG_SEVERITY_ERROR + 1);
        // Warning and Exception have no gRPC level of their own and share that of Error.
        default:
            return GPR_LOG_SEVERITY_ERROR;
    }
}

struct Found {
    Engine::Ref<ZantorInitializer> initializer;
};
}  // namespace

ZantorInitializer& ZantorInitializer::Instance() {
    auto& cached = Engine::App().Get<Found>().initializer;
    if (!cached) cached = Engine::App().scenes.FindFirst<ZantorInitializer>();
    if (!cached) throw Engine::InvalidOperationError("no loaded scene has a ZantorInitializer");
    return *cached;
}

void ZantorInitializer::OnCreate() {
    // Must come before ManualInitialize, which reads Settings; if nothing is loaded, the present
    // values stay.
    if (const auto settings = ZantorSettings::Load()) Settings = *settings;
    if (initializeOnAwake) ManualInitialize(Engine::App().Get<AuthenticationRepository>(), "");
}

void ZantorInitializer::ManualInitialize(IAuthenticationRepository& authenticationRepository,
                                         const std::string& serverUrl) {
    gpr_set_log_verbosity(SeverityOf(Settings.httpManagerLogLevel));
    // Environment Production does not select the production address here; the caller has to pass
    // it.
    std::string address = serverUrl.empty() ? Settings.environmentUrls.staging : serverUrl;
    if (Settings.environment == Environment::DevelopmentAndroidEmulator) address = Settings.GetServerUrl();
    ZantorClient::Initialize(address, authenticationRepository, Settings.deadlineSeconds);
}
}  // namespace ZantorSDK
