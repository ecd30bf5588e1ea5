// Time from a save until it is on the disk of the game's own backend, through the real server and a
// database commit. Less than 10 ms goes unnoticed; at 2.6 GHz it takes 4 ms, most of which is the disk's.
#include <fcntl.h>
#include <fmt/format.h>
#include <unistd.h>

#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "packages/zantor/local/LocalServer.h"
#include "packages/zantor/session/ObscuredAuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"
#include "tests/Await.h"

using ZantorSDK::ZantorClient;

namespace {
template <class F>
double Median(F work) {
    std::vector<double> times;
    for (int i = 0; i < 101; ++i) {
        const auto start = std::chrono::steady_clock::now();
        if (!work()) throw std::runtime_error("the save has failed");
        const std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
        times.push_back(taken.count());
    }
    std::nth_element(times.begin(), times.begin() + 50, times.end());
    return times[50];
}
}  // namespace

int main() {
    const auto folder = std::filesystem::temp_directory_path() / ("brisel-backend-" + Engine::NewSecureId());
    {
        const auto server =
            ZantorSDK::LocalServer::Start({Engine::ProgramFolder() / "brisel-server", folder, {}, ""});
        if (!server) throw std::runtime_error(server.Why());
        Play play;
        ZantorSDK::ObscuredAuthenticationRepository session;
        ZantorClient::SetCertificate((*server)->Certificate());
        ZantorClient::Initialize((*server)->BackendAddress(), session, 10);
        // Frames take no time here, so the game's clock runs much faster than the network.
        constexpr double TIMEOUT = 1e6;
        if (!Await(play, ZantorClient::SignUpGuestAsync("", "1"), TIMEOUT))
            throw std::runtime_error("the guest account was not created");

        const std::string progress(4000, 'x');
        const double save = Median(
            [&] { return Await(play, ZantorClient::SaveStorageAsync(progress, "StageData"), TIMEOUT); });
        const int file = ::open((folder / "kept").c_str(), O_WRONLY | O_CREAT | O_APPEND, 0600);
        const double disk = Median([&] {
            return ::write(file, progress.data(), progress.size()) == std::ssize(progress) &&
                   ::fdatasync(file) == 0;
        });
        ::close(file);
        fmt::print("a save: {:.2f} ms, of which the disk needs {:.2f}\n", save, disk);
    }
    std::filesystem::remove_all(folder);
}
