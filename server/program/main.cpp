// brisel-server: the backend on the player's own machine. When it is ready, it prints one line of JSON: the
// addresses of its two services, and the certificate to trust.
#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>

#include <charconv>
#include <csignal>
#include <exception>
#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string>
#include <string_view>

#include "server/backend/Backend.h"
#include "server/program/GrpcListener.h"
#include "server/program/HttpListener.h"

namespace {
// A format string for fmt: {} takes the default version, and a literal brace would have to be
// doubled.
constexpr const char* USAGE = R"(brisel-server --data FOLDER [options]
  --data FOLDER      where the players' progress is kept
  --shop FILE        the game's table of shop offers; without it nothing can be bought
  --version TEXT     the game's version that counts as current (default {})
  --grpc-port N      port of the backend (default: any free one)
  --child            end when the standard input closes
)";

struct Options {
    std::filesystem::path data;
    std::filesystem::path shop;
    std::string version = BRISEL_VERSION;
    int grpcPort = 0;
    bool child = false;
};

// Accepts 0 to 65535, digits only. For "80a" the parser stops at the "a", so end is not the end of
// the text and the value is refused.
int Port(std::string_view text) {
    int port = -1;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
    if (error != std::errc() || end != text.data() + text.size() || port < 0 || port > 65535) {
        throw std::invalid_argument(fmt::format("{} is not a port", text));
    }
    return port;
}

Options Read(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string_view name = arguments[i];
        // Must come before the step to the next argument, since this option has no value.
        if (name == "--child") {
            options.child = true;
            continue;
        }
        // Moves on to the value, whatever it looks like: "--data --child" names a folder
        // "--child". A last argument without a value makes i equal to count.
        if (++i == count) throw std::invalid_argument(fmt::format("{} needs a value", name));
        const char* value = arguments[i];
        if (name == "--data") {
            options.data = value;
        } else if (name == "--shop") {
            options.shop = value;
        } else if (name == "--version") {
            options.version = value;
        } else if (name == "--grpc-port") {
            options.grpcPort = Port(value);
        } else {
            throw std::invalid_argument(fmt::format("unknown option {}", name));
        }
    }
    if (options.data.empty()) throw std::invalid_argument("--data is missing");
    return options;
}

// Returns when the game has ended or crashed: it holds the other end of the input, and never writes to it.
void WaitForEndOfGame() {
    // Reads and drops single bytes. The loop ends when read returns 0 for a closed input or -1 for
    // an error.
    char ignored;
    while (read(STDIN_FILENO, &ignored, 1) > 0) {
    }
}

// The signals must already be blocked. One that came during the start is still pending then and
// ends the wait at once.
void WaitForSignal(const sigset_t& signals) {
    int signal;
    sigwait(&signals, &signal);
}

// Call before any thread starts. Signals from the terminal also reach a child, but it must not end before the
// game has saved.
sigset_t BlockSignals() {
    // New threads inherit this mask. In a thread without it, such a signal would end the process
    // at once, without running the destructors in Serve.
    sigset_t signals;
    sigemptyset(&signals);
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&signals, signal);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);
    return signals;
}

// Starts the services, announces them and waits. The order of the local variables matters: they
// are destroyed in reverse, so both listeners stop before the backend that the gRPC listener
// refers to.
void Serve(const Options& options) {
    const sigset_t signals = BlockSignals();
    // Must precede the creation of the folder and the database, because it only affects files made
    // later.
    umask(S_IRWXG | S_IRWXO);  // the database contains the players' logins
    std::filesystem::create_directories(options.data);
    Server::Backend backend(
        {.database = options.data / "players.db",
         .products = options.shop.empty() ? Server::Products() : Server::ReadProducts(options.shop)});
    const auto certificate = Server::Certificate::Create();
    // Comes before the web service, which reports this address to the game: with port 0 the number
    // is known only once the port is bound.
    const Server::GrpcListener grpc(backend, certificate, options.grpcPort);
    const std::string address = fmt::format("https://127.0.0.1:{}", grpc.Port());
    const Server::HttpListener http({options.version, address, options.data, Server::System::Real().now});

    const nlohmann::ordered_json ready = {{"backend", address},
                                          {"web", fmt::format("http://127.0.0.1:{}", http.Port())},
                                          {"certificate", certificate.text}};
    fmt::print("{}\n", ready.dump());
    // Output to a pipe is buffered, so without this the game would wait for a line that stays in
    // the buffer.
    std::fflush(stdout);
    options.child ? WaitForEndOfGame() : WaitForSignal(signals);
}
}  // namespace

int main(int count, char** arguments) {
    if (count == 2 && std::string_view(arguments[1]) == "--help") {
        fmt::print(USAGE, BRISEL_VERSION);
        return 0;
    }
    // Ends with 0 after a normal stop, 2 after a bad argument and 1 after any other error. The
    // handler for invalid_argument must come first, because that type is also a std::exception.
    try {
        Serve(Read(count, arguments));
        return 0;
    } catch (const std::invalid_argument& error) {
        fmt::print(stderr, "{}\n\n", error.what());
        fmt::print(stderr, USAGE, BRISEL_VERSION);
        return 2;
    } catch (const std::exception& error) {
        fmt::print(stderr, "brisel-server: {}\n", error.what());
        return 1;
    }
}
