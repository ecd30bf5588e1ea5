#include "packages/services/web/InsideAppServer.h"
#include "engine/base/DateTime.h"

namespace VelmorGames {
using namespace Engine;

namespace {
constexpr std::int64_t YEAR_1970 = 621'355'968'000'000'000;  // ticks
}  // namespace

// It names no backend: the game then plays on its own one.
InsideAppServer::InsideAppServer(const Device& device, std::filesystem::path folder)
    : _answers({device.AppVersion(),
                "",
                std::move(folder),
                [&device] { return (device.UtcTicks() - YEAR_1970) / TimeSpan::MILLISECOND; },
                {}}) {}

WebAnswer InsideAppServer::operator()(const WebRequest& request) const {
    constexpr const char* METHODS[] = {"GET", "POST", "PUT"};
    const std::string_view address = request.address;
    if (!address.starts_with(ADDRESS)) return {0, "", "No server"};
    const auto answer = _answers.Serve(METHODS[request.method],
                                       address.substr(std::string_view(ADDRESS).size()), request.body);
    return {answer.status, answer.body, ""};
}
}  // namespace VelmorGames
