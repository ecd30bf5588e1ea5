/*
 * Finds an id by trying sources in turn and stopping at the first usable one. The search reports
 * through a callback, which may run before the call returns or much later; GetUIDAsync wraps it in
 * a task and adds a time limit.
 */
#include "packages/services/identity/DeviceUniqueIdentifier.h"
#include "engine/base/Crypto.h"
#include "engine/device/Providers.h"
#include "engine/device/providers/IdentityProvider.h"
#include "packages/logging/Log.h"
#include "packages/utility/ServiceCallbacks.h"
#include "packages/utility/Timeout.h"

namespace VelmorGames {
static constexpr double ID_TIMEOUT = 2;  // real seconds
// The platform returns this in place of a private address.
static constexpr auto UnsupportMacAddress = "02:00:00:00:00:00";

void DeviceUniqueIdentifier::GetUniqueIdentifier(UniqueIdentifierDelegate callback) {
    GetAndroidIdentifier(std::move(callback));
}

void DeviceUniqueIdentifier::GetAndroidIdentifier(UniqueIdentifierDelegate callback) {
    Engine::Device& device = Engine::App().device;
    Engine::IdentityProvider& identity = device.Providers().identity;
    const std::string address = identity.NetworkAddress();
    if (address.empty()) Log::Warning("DeviceUniqueIdentifier", "No android.permission.ACCESS_WIFI_STATE.");
    // The placeholder is treated like a missing address, since devices that return it would all
    // get the same hash.
    if (!address.empty() && address != UnsupportMacAddress) return callback(ToMd5(address));
    // Copies the callback instead of moving it, because the line after this still needs it if the
    // request is refused.
    const auto onReply = ServiceCallbacks::Once<const std::string&>(
        [callback, &device](const std::string& id) { callback(id.empty() ? device.DeviceId() : id); });
    // A false result must mean that onReply will not run, or the callback would be called twice.
    if (!identity.RequestAdvertisingId(onReply)) callback(device.DeviceId());
}

Engine::Task<std::string> DeviceUniqueIdentifier::GetUIDAsync() {
    const auto found = std::make_shared<Engine::CompletionSource<std::string>>();
    // The lambda keeps the source alive, so a reply after the timeout still has somewhere to go.
    // It is then ignored, and the caller keeps the device id.
    GetAndroidIdentifier([found](const std::string& uid) { found->SetResult(uid); });
    const Engine::Task<std::string> request = found->GetTask();
    if (co_await CompletesWithin(ID_TIMEOUT, request)) co_return co_await request;
    co_return Engine::App().device.DeviceId();
}

// Gives 32 hexadecimal digits whatever the length of the text.
std::string DeviceUniqueIdentifier::ToMd5(const std::string& text) {
    return Engine::ToHex(Engine::Md5(text));
}
}  // namespace VelmorGames
