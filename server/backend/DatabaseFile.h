#pragma once
#include <string>

// Steps before the database is opened. A missing file needs none.
namespace Server {
// Converts a file of an older version, which stored everything once, to TripleStorage.
void ConvertIfStoredOnce(const std::string& file);

// Moves a file with more damage than TripleStorage can correct to a backup file, and returns true if it did
// so. For a backend that serves a single game, which could otherwise never start again.
bool MoveToBackupIfDamaged(const std::string& file);
}  // namespace Server
