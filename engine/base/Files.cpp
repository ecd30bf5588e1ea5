/*
 * Reads and writes whole files through POSIX calls and reports failures as a Result with the
 * system's message. ReplaceFile writes the content to a temporary file and flushes it, then
 * MoveFile renames it over the old one, so an interrupted save leaves the old content in place.
 * MoveToBackup uses the same MoveFile to put a file aside under a free name.
 */
#include "engine/base/Files.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>
#include <cerrno>
#include <cstring>

namespace Engine {
namespace {
// The default argument reads errno at the moment of the call, so call this directly after the
// failed function. Errors from std::filesystem must be passed in, as they come in an error_code.
Failure Failed(const char* what, const std::filesystem::path& file, int error = errno) {
    return {fmt::format("{} {}: {}", what, file.string(), std::strerror(error))};
}

// A file descriptor that is closed by its destructor.
class Descriptor {
public:
    Descriptor(const std::filesystem::path& file, int flags, mode_t mode = 0)
        : _number(::open(file.c_str(), flags | O_CLOEXEC, mode)) {}
    ~Descriptor() {
        if (_number >= 0) ::close(_number);
    }
    // A copy would close the same number twice, and by then it could belong to another file.
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;
    explicit operator bool() const { return _number >= 0; }
    int operator*() const { return _number; }

private:
    int _number;
};

// A single write may take just a part of the content or be interrupted by a signal (EINTR); the
// loop goes on with the rest. Empty content succeeds at once.
bool WriteAll(int file, std::string_view content) {
    while (!content.empty()) {
        const ssize_t written = ::write(file, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written < 0) return false;
        content.remove_prefix(static_cast<std::size_t>(written));
    }
    return true;
}

Result<> WriteNewFile(const std::filesystem::path& file, std::string_view content, FileAccess access) {
    const mode_t mode = access == FileAccess::OWNER_ONLY ? 0600 : 0644;
    const Descriptor out(file, O_WRONLY | O_CREAT | O_TRUNC, mode);
    if (!out) return Failed("Cannot create", file);
    // The file may be left over from an interrupted save, with other permissions.
    if (access == FileAccess::OWNER_ONLY && ::fchmod(*out, mode) != 0) return Failed("Cannot protect", file);
    // The flush must come before the rename in ReplaceFile. Otherwise a power cut could leave the
    // new name with incomplete content.
    if (!WriteAll(*out, content) || ::fsync(*out) != 0) return Failed("Cannot write", file);
    return {};
}
}  // namespace

Result<std::string> ReadFile(const std::filesystem::path& file) {
    const Descriptor in(file, O_RDONLY);
    if (!in) return Failed("Cannot open", file);
    std::string content;
    char buffer[64 * 1024];
    for (;;) {
        const ssize_t length = ::read(*in, buffer, sizeof buffer);
        // Length 0 marks the end of the file. The size is not asked for beforehand, so a file that
        // grows meanwhile is read on.
        if (length == 0) return content;
        if (length > 0) content.append(buffer, static_cast<std::size_t>(length));
        if (length < 0 && errno != EINTR) return Failed("Cannot read", file);
    }
}

bool FileExists(const std::filesystem::path& file) {
    struct stat about {};
    // lstat does not follow links, so a broken link exists too. Errors other than a missing path
    // also count as existing, which keeps MoveToBackup from overwriting something that it cannot
    // see.
    return ::lstat(file.c_str(), &about) == 0 || (errno != ENOENT && errno != ENOTDIR);
}

Result<> ReplaceFile(const std::filesystem::path& file, std::string_view content, FileAccess access) {
    std::error_code error;
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path(), error);
    if (error) return Failed("Cannot create the folder of", file, error.value());
    // Lies in the same folder because rename cannot cross file systems.
    std::filesystem::path fresh = file;
    fresh += ".tmp";
    Result<> done = WriteNewFile(fresh, content, access);
    if (done) done = MoveFile(fresh, file);
    // If just the flush of the folder failed, the rename is already done and there is nothing to
    // remove. `done` still holds the first failure.
    if (!done) std::filesystem::remove(fresh, error);
    return done;
}

Result<> MoveFile(const std::filesystem::path& from, const std::filesystem::path& to) {
    if (::rename(from.c_str(), to.c_str()) != 0) return Failed("Cannot replace", to);
    // The new name is stored in the folder, so that needs a flush of its own. If it cannot be
    // opened, the flush is skipped.
    const Descriptor folder(to.has_parent_path() ? to.parent_path() : ".", O_RDONLY | O_DIRECTORY);
    // Some file systems cannot flush a folder (EINVAL). The file has been renamed nevertheless.
    if (folder && ::fsync(*folder) != 0 && errno != EINVAL) return Failed("Cannot flush the folder of", to);
    return {};
}

Result<> MoveToBackup(const std::filesystem::path& file) {
    std::filesystem::path aside = file;
    aside += ".aside";
    // Tries "a.aside", "a.aside2", "a.aside3" and so on, so earlier backups are kept.
    for (int number = 2; FileExists(aside); ++number)
        aside = fmt::format("{}.aside{}", file.string(), number);
    return MoveFile(file, aside);
}

std::filesystem::path ProgramFolder() {
    std::error_code error;
    // Linux keeps a link to the running program here. If it cannot be read, the working folder has
    // to do.
    const auto program = std::filesystem::read_symlink("/proc/self/exe", error);
    return error ? std::filesystem::current_path() : program.parent_path();
}
}  // namespace Engine
