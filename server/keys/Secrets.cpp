#include "server/keys/Secrets.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <openssl/rand.h>
#include <openssl/sha.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <system_error>

namespace Server {
namespace {
std::string RandomBytes(std::size_t count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(count)) != 1) {
        throw std::runtime_error("the system gives no random numbers");
    }
    return bytes;
}

[[noreturn]] void Fail(const std::filesystem::path& file) {
    throw std::system_error(errno, std::generic_category(), file.string());
}

// Written and flushed under a name of its own, so that nobody ever sees half a file.
std::filesystem::path WriteBeside(const std::filesystem::path& file, std::string_view content) {
    const std::filesystem::path draft = file.string() + "." + RandomText(8);
    const int target = open(draft.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR);
    if (target < 0) Fail(draft);
    const bool written =
        write(target, content.data(), content.size()) == static_cast<ssize_t>(content.size()) &&
        fsync(target) == 0;
    close(target);
    if (!written) {
        unlink(draft.c_str());
        Fail(draft);
    }
    return draft;
}
}  // namespace

std::string Hexadecimal(std::string_view bytes) {
    std::string text;
    for (const unsigned char byte : bytes) text += fmt::format("{:02x}", byte);
    return text;
}

std::string RandomText(std::size_t bytes) { return Hexadecimal(RandomBytes(bytes)); }

std::string Fingerprint(std::string_view content) {
    std::string digest(SHA256_DIGEST_LENGTH, '\0');
    SHA256(reinterpret_cast<const unsigned char*>(content.data()), content.size(),
           reinterpret_cast<unsigned char*>(digest.data()));
    return Hexadecimal(digest);
}

void WriteOwnerOnly(const std::filesystem::path& file, std::string_view content) {
    std::filesystem::rename(WriteBeside(file, content), file);
}

std::string ReadOrMakeKey(const std::filesystem::path& file) {
    if (!std::filesystem::exists(file)) {
        const std::filesystem::path draft = WriteBeside(file, RandomBytes(KEY_BYTES));
        // A link, unlike a rename, never replaces the key that another program has put there meanwhile.
        const bool failed = link(draft.c_str(), file.c_str()) != 0 && errno != EEXIST;
        unlink(draft.c_str());
        if (failed) Fail(file);
    }
    std::ifstream stream(file, std::ios::binary);
    std::string key{std::istreambuf_iterator<char>(stream), {}};
    if (key.size() != KEY_BYTES) throw std::runtime_error(file.string() + " is not a key");
    return key;
}
}  // namespace Server
