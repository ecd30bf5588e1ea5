#include "server/backend/TripleStorage.h"

#include <sqlite3.h>

#include <algorithm>
#include <array>
#include <cstddef>

namespace Server {
namespace {
using Offset = sqlite3_int64;

// SQLite's own file object is used, with some of its methods replaced. This data follows it in memory.
struct Replaced {
    const sqlite3_io_methods* original;
    sqlite3_io_methods methods;
};

sqlite3_vfs& Original() {
    static sqlite3_vfs& original = *sqlite3_vfs_find(nullptr);
    return original;
}

std::size_t OriginalSize() {
    constexpr std::size_t ALIGNMENT = alignof(Replaced);
    return (static_cast<std::size_t>(Original().szOsFile) + ALIGNMENT - 1) / ALIGNMENT * ALIGNMENT;
}

Replaced& Of(sqlite3_file* file) {
    return *reinterpret_cast<Replaced*>(reinterpret_cast<std::byte*>(file) + OriginalSize());
}

Offset PlaceOf(Offset offset, int copy) {
    return (offset / STORED_BLOCK * STORED_COPIES + copy) * STORED_BLOCK + offset % STORED_BLOCK;
}

// Calls action(bytes, size, offset) for the part of the range in each block, until one fails.
template <class Byte, class Action>
int ForEachBlock(Byte* bytes, int size, Offset offset, const Action& action) {
    int result = SQLITE_OK;
    while (size > 0 && result == SQLITE_OK) {
        const int part = std::min(size, static_cast<int>(STORED_BLOCK - offset % STORED_BLOCK));
        result = action(bytes, part, offset);
        bytes += part;
        size -= part;
        offset += part;
    }
    return result;
}

// An unreadable copy is replaced by zeros, so the other two decide. Bytes after the end of the file are
// zeros, as SQLite requires.
int ReadMajority(sqlite3_file* file, unsigned char* bytes, int size, Offset offset) {
    std::array<unsigned char, STORED_BLOCK> second, third;
    unsigned char* const copies[] = {bytes, second.data(), third.data()};
    int failures = 0;
    for (int copy = 0; copy < STORED_COPIES; ++copy) {
        const int result = Of(file).original->xRead(file, copies[copy], size, PlaceOf(offset, copy));
        if (result == SQLITE_OK || result == SQLITE_IOERR_SHORT_READ) continue;
        if (++failures > 1) return result;
        std::fill_n(copies[copy], size, 0);
    }
    for (int i = 0; i < size; ++i)
        bytes[i] = (bytes[i] & second[i]) | (bytes[i] & third[i]) | (second[i] & third[i]);
    return SQLITE_OK;
}

int Read(sqlite3_file* file, void* bytes, int size, Offset offset) {
    return ForEachBlock(static_cast<unsigned char*>(bytes), size, offset,
                        [file](auto... part) { return ReadMajority(file, part...); });
}

int Write(sqlite3_file* file, const void* bytes, int size, Offset offset) {
    return ForEachBlock(static_cast<const unsigned char*>(bytes), size, offset,
                        [file](const void* part, int partSize, Offset partOffset) {
                            int result = SQLITE_OK;
                            for (int copy = 0; copy < STORED_COPIES && result == SQLITE_OK; ++copy)
                                result = Of(file).original->xWrite(file, part, partSize,
                                                                   PlaceOf(partOffset, copy));
                            return result;
                        });
}

int Truncate(sqlite3_file* file, Offset size) {
    const Offset stored = size == 0 ? 0 : PlaceOf(size - 1, STORED_COPIES - 1) + 1;
    return Of(file).original->xTruncate(file, stored);
}

// The last copy of the last block ends the file.
int FileSize(sqlite3_file* file, Offset* size) {
    Offset stored = 0;
    const int result = Of(file).original->xFileSize(file, &stored);
    constexpr Offset GROUP = STORED_COPIES * STORED_BLOCK;
    constexpr Offset OTHER_COPIES = GROUP - STORED_BLOCK;
    *size = stored / GROUP * STORED_BLOCK + std::max<Offset>(stored % GROUP - OTHER_COPIES, 0);
    return result;
}

int Open(sqlite3_vfs*, const char* name, sqlite3_file* file, int flags, int* openedFlags) {
    const int result = Original().xOpen(&Original(), name, file, flags, openedFlags);
    if (result != SQLITE_OK) return result;
    Replaced& replaced = Of(file);
    replaced.original = file->pMethods;
    replaced.methods = *file->pMethods;
    replaced.methods.iVersion = 2;  // without the methods for memory-mapped files
    replaced.methods.xRead = Read;
    replaced.methods.xWrite = Write;
    replaced.methods.xTruncate = Truncate;
    replaced.methods.xFileSize = FileSize;
    file->pMethods = &replaced.methods;
    return SQLITE_OK;
}
}  // namespace

const char* TripleStorage() {
    static sqlite3_vfs storage = [] {
        sqlite3_vfs made = Original();
        made.zName = "triple";
        made.szOsFile = static_cast<int>(OriginalSize() + sizeof(Replaced));
        made.xOpen = Open;
        return made;
    }();
    static const int registered = sqlite3_vfs_register(&storage, false);
    return registered == SQLITE_OK ? storage.zName : nullptr;
}
}  // namespace Server
