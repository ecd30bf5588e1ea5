/*
 * Maps the path of a call to a method of one of the services, and turns the result or the
 * exception into a Response. The constructor opens the database, creates the services on it and
 * registers their methods. Serve looks up the path, and Run executes the method, inside a
 * transaction if it changes data. A change with a request-id passes through RunOnce, which keeps
 * the reply for repeats. The services share one database connection, so a mutex lets only one call
 * run at a time.
 */
#include "server/backend/Backend.h"

#include <fmt/format.h>

#include <exception>
#include <utility>

#include "server/backend/DatabaseCopy.h"

namespace Server {
namespace {
constexpr std::int64_t STORED_REPLIES = 10'000;

// A missing entry and an empty one look the same to the callers: an empty request-id means that
// the reply is not stored.
std::string Metadata(const Call& call, const char* name) {
    const auto entry = call.metadata.find(name);
    return entry == call.metadata.end() ? std::string() : entry->second;
}

std::string TokenOf(const Call& call) {
    constexpr std::string_view BEARER = "Bearer ";
    const std::string text = Metadata(call, "authorization");
    // "Bearer abc" gives "abc"; text without the prefix gives an empty token.
    return text.starts_with(BEARER) ? text.substr(BEARER.size()) : std::string();
}

template <class Request>
Request Decode(const Call& call) {
    Request request;
    if (!request.ParseFromString(call.request))
        throw Refusal{INVALID_ARGUMENT, "the request cannot be parsed"};
    return request;
}
}  // namespace

template <class Service, class Request, class Reply>
void Backend::Open(const char* path, Effect effect, Service& service,
                   Reply (Service::*method)(const Request&)) {
    // The lambda keeps a reference to the service, which is a member of this backend and so lives
    // as long as the table of methods.
    _methods[path] = {effect, [&service, method](const Call& call) {
                          return (service.*method)(Decode<Request>(call)).SerializeAsString();
                      }};
}

template <class Service, class Request, class Reply>
void Backend::Guarded(const char* path, Effect effect, Service& service,
                      Reply (Service::*method)(const Request&)) {
    _methods[path] = {effect, [this, &service, method](const Call& call) {
                          const auto request = Decode<Request>(call);
                          // The check comes before the method, so a call that it rejects by
                          // throwing never reaches the service. The request type must have a
                          // playerid field.
                          _sessions.Require(TokenOf(call), request.playerid());
                          return (service.*method)(request).SerializeAsString();
                      }};
}

// Members are initialized in the order of their declaration in the header, which matters here: the
// file is checked and restored before the database opens it, and each service receives objects
// that already exist.
Backend::Backend(Settings settings)
    : _system(std::move(settings.system)),
      _file(std::move(settings.database)),
      _database(_file.empty() ? ":memory:" : RestoreIfDamaged(_file)),
      _players(_database, _system),
      _sessions(_database, _system),
      _accounts(_database, _system, _players, _sessions),
      _storage(_database, _system),
      _inventory(_database),
      _orders(_database, _system, _inventory, std::move(settings.products)) {
    // Done after the services are constructed, because SQLite refuses to create a trigger on a
    // table that does not exist, here profiles.
    _database.Run(
        "CREATE TABLE IF NOT EXISTS replies (number INTEGER PRIMARY KEY, request TEXT UNIQUE, reply BLOB)");
    // Replies contain data of players.
    _database.Run(
        "CREATE TRIGGER IF NOT EXISTS deleteReplies AFTER DELETE ON profiles BEGIN DELETE FROM replies; END");

    using enum Effect;
    // A method that writes must be registered as CHANGES. As READS, it would run without a
    // transaction, and its request-id would be ignored.
    Open("/zantor.v1.account.AccountSvc/SignUp", CHANGES, _accounts, &Accounts::SignUp);
    Open("/zantor.v1.account.AccountSvc/SignIn", CHANGES, _accounts, &Accounts::SignIn);
    Open("/zantor.v1.account.AccountSvc/RefreshToken", CHANGES, _accounts, &Accounts::RefreshToken);
    Open("/zantor.v1.account.AccountSvc/Get", READS, _accounts, &Accounts::Get);
    Guarded("/zantor.v1.account.AccountSvc/Delete", CHANGES, _accounts, &Accounts::Delete);
    Guarded("/zantor.v1.account.AccountSvc/Link", CHANGES, _accounts, &Accounts::Link);
    Guarded("/zantor.v1.player.PlayerSvc/Update", CHANGES, _players, &Players::Update);
    Guarded("/zantor.v1.storage.StorageSvc/Save", CHANGES, _storage, &Storage::Save);
    Guarded("/zantor.v1.storage.StorageSvc/Load", READS, _storage, &Storage::Load);
    Guarded("/zantor.v1.inventory.InventorySvc/RetrieveAllItems", READS, _inventory,
            &Inventory::RetrieveAllItems);
    Guarded("/zantor.v1.inventory.InventorySvc/Increase", CHANGES, _inventory, &Inventory::Increase);
    Guarded("/zantor.v1.inventory.InventorySvc/Decrease", CHANGES, _inventory, &Inventory::Decrease);
    Guarded("/zantor.v1.order.OrderSvc/PurchaseWithCash", CHANGES, _orders, &Orders::PurchaseWithCash);
}

Backend::~Backend() {
    if (_file.empty()) return;
    // An exception that leaves a destructor ends the program, so a failed copy is only reported.
    // The database is still open here, since members are destroyed after this body.
    try {
        RenewCopy(_database, _file);
    } catch (const std::exception& error) {
        fmt::print(stderr, "the copy of {} is not renewed: {}\n", _file, error.what());
    }
}

Response Backend::Serve(const Call& call) {
    const auto method = _methods.find(call.path);
    if (method == _methods.end()) return {UNIMPLEMENTED, "unknown method", {}};
    // The lookup above needs no lock, because the table is filled in the constructor and not
    // changed afterwards.
    const std::lock_guard lock(_mutex);
    try {
        return {OK, {}, Run(method->second, call)};
    } catch (const Refusal& refusal) {
        return {refusal.status, refusal.reason, {}};
    } catch (const std::exception& error) {
        // A database error, such as a full disk. Nothing has changed, so the caller may retry.
        return {UNAVAILABLE, error.what(), {}};
    }
}

std::string Backend::Run(const Method& method, const Call& call) {
    // Reading takes no write lock, so it need not wait for another program that is writing.
    if (method.effect == Effect::READS) return method.run(call);
    Database::Transaction transaction(_database);
    const std::string requestId = Metadata(call, "request-id");
    // If this throws, the transaction goes out of scope without Commit and is rolled back, along
    // with a reply stored in it. A refused call therefore leaves no reply, and a repeat runs it
    // anew.
    std::string reply = requestId.empty() ? method.run(call) : RunOnce(method, call, requestId);
    transaction.Commit();
    return reply;
}

// Stores the reply in the same transaction as the change. The game may have ended before the reply arrived,
// and repeats the call at its next start, however late that is. So the number of replies is limited, not
// their age. A repeated call needs no access token: the first one may have invalidated it by deleting the
// account.
std::string Backend::RunOnce(const Method& method, const Call& call, const std::string& requestId) {
    if (const auto known = _database.First("SELECT reply FROM replies WHERE request = ?", requestId))
        return known->Text(0);
    // Must run before the reply is inserted: deleting an account fires the trigger that clears the
    // replies, and the reply to the deletion itself has to survive that.
    std::string reply = method.run(call);
    _database.Run("INSERT INTO replies (request, reply) VALUES (?, CAST(? AS BLOB))", requestId, reply);
    // Must directly follow the insertion, whose row number it uses. After reply 10,001 is stored,
    // number 1 is deleted and 2 to 10,001 remain.
    _database.Run("DELETE FROM replies WHERE number <= last_insert_rowid() - ?", STORED_REPLIES);
    return reply;
}
}  // namespace Server
