#pragma once

namespace Server {
// Registers a file layer for SQLite (a VFS) that stores each block of a file three times, and returns its
// name. Each bit that is read has the value that most of its copies have. So a flipped bit, an unreadable
// sector, or any other damage that is not longer than a block has no effect. SQLite itself notices only some
// damage, never a changed amount of money, and cannot repair any.
//
// The journal is stored in the same way. A crash between the writes of two copies is harmless, because SQLite
// relies only on writes that it has flushed.
const char* TripleStorage();

constexpr int STORED_COPIES = 3;
constexpr int STORED_BLOCK = 64 * 1024;  // bytes; the copies of a block follow each other in the file
}  // namespace Server
