#include "server/backend/Backend.h"

#include <fmt/format.h>

#include <exception>
#include <utility>

#include "engine/base/Crypto.h"
#include "server/backend/DatabaseCopy.h"

namespace Server {
namespace {
constexpr std::size_t MAX_REQUEST_ID = 100;
constexpr std::string_view BEARER = "Bearer ";

std::string Metadata(const Call& call, const char* name) {
    const auto entry = call.metadata.find(name);
    return entry == call.metadata.end() ? std::string() : entry->second;
}

std::string TokenOf(const Call& call) {
    const std::string text = Metadata(call, "authorization");
    return text.starts_with(BEARER) ? text.substr(BEARER.size()) : std::string();
}

template <class Request>
Request Decode(const Call& call) {
    Request request;
    if (!request.ParseFromString(call.request))
        throw Refusal{INVALID_ARGUMENT, "the request cannot be parsed"};
    return request;
}

template <class Request, class Reply>
std::string PlayerOf(const Request& request, const Reply& reply) {
    if constexpr (requires { request.playerid(); })
        return request.playerid();
    else if constexpr (requires { reply.playerid(); })  // signs up or signs in
        return reply.playerid();
    else
        return {};
}

// Stored replies contain names, keys and tokens. So each is encrypted with its request id, of which the file
// holds only a digest.
const std::string INITIALISATION_VECTOR(16, '\0');  // constant, because each key is used only once
std::string KeyOf(const std::string& requestId) { return Engine::HmacSha256(requestId, "answer"); }
std::string Encrypt(const std::string& reply, const std::string& requestId) {
    return Engine::EncryptAes(reply, KeyOf(requestId), INITIALISATION_VECTOR);
}
std::string Decrypt(const std::string& sealed, const std::string& requestId) {
    return Engine::DecryptAes(sealed, KeyOf(requestId), INITIALISATION_VECTOR).value_or("");
}
}  // namespace

template <class Service, class Request, class Reply>
void Backend::Open(const char* path, Effect effect, Service& service,
                   Reply (Service::*method)(const Request&)) {
    _methods[path] = {
        effect, [this, &service, method](const Call& call) {
            const auto request = Decode<Request>(call);
            RequireProviderToken(request, call);
            const Reply reply = (service.*method)(request);
            return Outcome{reply.SerializeAsString(), request.bundleid(), PlayerOf(request, reply)};
        }};
}

template <class Service, class Request, class Reply>
void Backend::Guarded(const char* path, Effect effect, Service& service,
                      Reply (Service::*method)(const Request&)) {
    _methods[path] = {effect, [this, &service, method](const Call& call) {
                          const auto request = Decode<Request>(call);
                          _sessions.Require(TokenOf(call), request.bundleid(), request.playerid());
                          RequireProviderToken(request, call);
                          const Reply reply = (service.*method)(request);
                          return Outcome{reply.SerializeAsString(), request.bundleid(), request.playerid()};
                      }};
}

template <class Request>
void Backend::RequireProviderToken(const Request& request, const Call& call) const {
    if constexpr (requires { request.providerkey(); }) {
        if (request.provider() == Zantor::Protos::Common::Guest) return;  // a guest's key is secret
        if (_providers.Verify(Metadata(call, "provider-token")) != request.providerkey())
            throw Refusal{PERMISSION_DENIED, "the provider has not signed this login"};
    }
}

Backend::Backend(Settings settings)
    : _system(std::move(settings.system)),
      _file(settings.database.empty() ? "" : RestoreIfDamaged(std::move(settings.database))),
      _database(_file),
      _players(_database, _system),
      _sessions(_database, _system),
      _accounts(_database, _system, _players, _sessions),
      _storage(_database, _system),
      _inventory(_database),
      _orders(_database, _system, _inventory, Signer(settings.storeKey), std::move(settings.products)),
      _providers(std::move(settings.storeKey)),
      _storedReplies(settings.storedReplies) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS remembered (id BLOB PRIMARY KEY, call BLOB NOT NULL, reply BLOB NOT NULL,"
        " number INTEGER NOT NULL, bundle BLOB, player BLOB,"
        " FOREIGN KEY (bundle, player) REFERENCES players ON DELETE CASCADE) WITHOUT ROWID");
    _database.Run("CREATE INDEX IF NOT EXISTS rememberedOfPlayer ON remembered (bundle, player, number)");

    using enum Effect;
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
    try {
        RenewCopy(_database, _file);
    } catch (const std::exception& error) {
        fmt::print(stderr, "the copy of {} is not renewed: {}\n", _file, error.what());
    }
}

Response Backend::Serve(const Call& call) {
    const auto method = _methods.find(call.path);
    if (method == _methods.end()) return {UNIMPLEMENTED, "unknown method", {}};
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
    if (method.effect == Effect::READS) return method.run(call).reply;
    Database::Transaction transaction(_database);
    const std::string requestId = Metadata(call, "request-id");
    std::string reply = requestId.empty() ? method.run(call).reply : RunOnce(method, call, requestId);
    transaction.Commit();
    return reply;
}

// The reply is stored in the same transaction as the change. A repeated call needs no access token, because
// the first one may have invalidated it (by deleting the account). Its random id and identical content prove
// that it comes from the same caller.
std::string Backend::RunOnce(const Method& method, const Call& call, const std::string& requestId) {
    RequireShort(requestId, MAX_REQUEST_ID, "request-id");
    const std::string id = Engine::Sha256(requestId);
    const std::string fingerprint = Engine::Sha256(call.path + " " + call.request);
    if (const auto known = _database.First("SELECT call, reply FROM remembered WHERE id = ?", id)) {
        if (known->Text(0) != fingerprint)
            throw Refusal{INVALID_ARGUMENT, "request-id belongs to another call"};
        return Decrypt(known->Text(1), requestId);
    }
    const Outcome outcome = method.run(call);
    Remember(outcome, id, fingerprint, Encrypt(outcome.reply, requestId));
    return outcome.reply;
}

// The game may have ended before a reply arrived, and repeats the call at its next start, however late that
// is. So the number of replies is limited, not their age. The limit holds for each player, so that active ones
// do not displace the replies to others. Replies are deleted with their player; the one to the deletion itself
// has no owner.
void Backend::Remember(const Outcome& outcome, const std::string& id, const std::string& fingerprint,
                       const std::string& reply) {
    const auto newest = _database.First("SELECT MAX(number) FROM remembered WHERE bundle = ? AND player = ?",
                                        outcome.bundleId, outcome.playerId);
    const std::int64_t number = newest->IsNull(0) ? 1 : newest->Number(0) + 1;
    _database.Run(
        "INSERT INTO remembered VALUES (?, ?, ?, ?, ?, (SELECT id FROM players WHERE bundle = ? AND id = ?))",
        id, fingerprint, reply, number, outcome.bundleId, outcome.bundleId, outcome.playerId);
    _database.Run("DELETE FROM remembered WHERE bundle = ? AND player = ? AND number <= ?", outcome.bundleId,
                  outcome.playerId, number - _storedReplies);
}
}  // namespace Server
