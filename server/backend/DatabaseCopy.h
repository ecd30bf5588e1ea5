#pragma once
#include <string>

#include "server/backend/Database.h"

// The copy of the player database. It is renewed whenever the server ends normally, which it also does when
// the game crashes or is killed. So a file that is lost or damaged later costs nothing that was there at that
// time. A copy made at the start would lack the last session.
namespace Server {
// Call before the database is opened. Moves a damaged file to a backup file. Then, or if the file is missing,
// puts the copy in its place; without a copy, the database is created empty. Returns the file.
const std::string& RestoreIfDamaged(const std::string& file);

// Replaces the copy atomically. Throws if that fails; the previous copy then remains.
void RenewCopy(Database& database, const std::string& file);
}  // namespace Server
