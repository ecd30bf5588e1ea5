/*
 * Starts the server program with pipes as its standard input and output. Start waits for one line
 * of JSON on the output, which holds the addresses and the certificate, and then closes that pipe.
 * The input pipe stays open as long as the object lives. Closing it tells the server to exit, and
 * the destructor waits for that before it resorts to a kill.
 */
#include "packages/zantor/local/LocalServer.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <poll.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <boost/describe.hpp>
#include <chrono>
#include <csignal>
#include <cstring>
#include <thread>
#include <utility>
#include <vector>

#include "engine/base/Json.h"

namespace ZantorSDK {
using Engine::Failure;
using Engine::Result;

namespace {
constexpr int START_TIMEOUT = 10'000;                       // milliseconds
constexpr auto SHUTDOWN_TIMEOUT = std::chrono::seconds(3);  // to finish calls in progress
constexpr auto SHUTDOWN_CHECK_INTERVAL = std::chrono::milliseconds(2);

// The line that the server prints when it is ready.
struct Ready {
    std::string backend;
    std::string web;
    std::string certificate;
};
BOOST_DESCRIBE_STRUCT(Ready, (), (backend, web, certificate))

struct Pipe {
    int readEnd = -1, writeEnd = -1;
    // Closed in the child process, except for the copies made by Spawn.
    Pipe() {
        int ends[2];
        // Without O_CLOEXEC the child would also hold the write end of its own input, and would
        // never see it close.
        if (pipe2(ends, O_CLOEXEC) == 0) readEnd = ends[0], writeEnd = ends[1];
    }
};

Result<pid_t> Spawn(const std::filesystem::path& program, std::vector<std::string> arguments, int input,
                    int output) {
    // The pointers refer to the strings in arguments, which must stay unchanged until posix_spawn
    // returns. The list has to end with a null pointer.
    std::vector<char*> pointers;
    for (std::string& argument : arguments) pointers.push_back(argument.data());
    pointers.push_back(nullptr);

    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, input, STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&actions, output, STDOUT_FILENO);
    pid_t process = 0;
    // Returns the error number itself and does not set errno.
    const int error = posix_spawn(&process, program.c_str(), &actions, nullptr, pointers.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    if (error != 0)
        return Failure{fmt::format("cannot start {}: {}", program.string(), std::strerror(error))};
    return process;
}

Result<std::string> ReadLine(int output) {
    std::string line;
    char c;
    pollfd waiting{output, POLLIN, 0};
    // The timeout applies to each character anew. If the child exits early, read returns 0 and the
    // loop ends at once.
    while (poll(&waiting, 1, START_TIMEOUT) > 0 && read(output, &c, 1) == 1) {
        if (c == '\n') return line;
        line += c;
    }
    return Failure{"the local backend does not start"};
}
}  // namespace

Result<std::unique_ptr<LocalServer>> LocalServer::Start(const Settings& settings) {
    // By convention, the first argument is the program itself.
    std::vector<std::string> arguments{settings.program.string(), "--child", "--data",
                                       settings.dataFolder.string()};
    if (!settings.shopTable.empty())
        arguments.insert(arguments.end(), {"--shop", settings.shopTable.string()});
    if (!settings.gameVersion.empty()) arguments.insert(arguments.end(), {"--version", settings.gameVersion});

    const Pipe input, output;
    const Result<pid_t> process =
        Spawn(settings.program, std::move(arguments), input.readEnd, output.writeEnd);
    // The child has its own copies. If the game kept this write end of the output open, ReadLine
    // would not notice that the child has exited.
    close(input.readEnd);
    close(output.writeEnd);
    if (!process) {
        close(input.writeEnd);
        close(output.readEnd);
        return Failure{process.Why()};
    }
    // From here on the object owns the process and the input pipe, so a failure below also ends
    // the child.
    std::unique_ptr<LocalServer> server(new LocalServer(*process, input.writeEnd));
    const Result<> ready = server->ReadAddresses(output.readEnd);
    close(output.readEnd);
    if (!ready) return Failure{ready.Why()};
    return server;
}

LocalServer::LocalServer(pid_t process, int input) : _process(process), _input(input) {}

LocalServer::~LocalServer() {
    close(_input);
    const auto end = std::chrono::steady_clock::now() + SHUTDOWN_TIMEOUT;
    while (IsRunning()) {
        // The loop goes on after the kill, because the process must still be collected by waitpid.
        if (std::chrono::steady_clock::now() > end) kill(_process, SIGKILL);
        std::this_thread::sleep_for(SHUTDOWN_CHECK_INTERVAL);
    }
}

bool LocalServer::IsRunning() {
    // With WNOHANG, waitpid returns 0 while the child runs. Once collected, its id may be reused
    // by the system, so it is cleared and never signalled again.
    if (_process != 0 && waitpid(_process, nullptr, WNOHANG) != 0) _process = 0;
    return _process != 0;
}

Result<> LocalServer::ReadAddresses(int output) {
    const Result<std::string> line = ReadLine(output);
    if (!line) return Failure{line.Why()};
    Ready ready;
    // The addresses are stored only after the whole line has been read successfully.
    if (Result<> read = Engine::FromJson(*line, ready); !read) return read;
    _backendAddress = ready.backend;
    _webAddress = ready.web;
    _certificate = ready.certificate;
    return {};
}
}  // namespace ZantorSDK
