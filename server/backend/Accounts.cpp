#include "server/backend/Accounts.h"

#include <google/protobuf/util/time_util.h>

#include "engine/base/Crypto.h"
#include "server/backend/Refusal.h"

namespace Server {
using google::protobuf::Empty;
using google::protobuf::util::TimeUtil;
using Zantor::Protos::Common::Guest;
using Zantor::Protos::Common::LoginProvider_IsValid;
using Zantor::Protos::Common::PlayerDetails;
using namespace Zantor::Protos::V1::Account;

namespace {
constexpr std::size_t PLAYER_ID_BYTES = 12;
constexpr std::size_t GUEST_KEY_BYTES = 32;
constexpr std::size_t MAX_KEY = 1000;

void RequireExternalLogin(int provider, const std::string& key) {
    if (provider == Guest || !LoginProvider_IsValid(provider))
        throw Refusal{INVALID_ARGUMENT, "no such provider"};
    if (key.empty()) throw Refusal{INVALID_ARGUMENT, "providerKey is missing"};
    RequireShort(key, MAX_KEY, "providerKey");
}
}  // namespace

Accounts::Accounts(Database& database, const System& system, Players& players, Sessions& sessions)
    : _database(database), _system(system), _players(players), _sessions(sessions) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS logins (bundle BLOB, provider INTEGER, key BLOB, player BLOB NOT NULL,"
        " PRIMARY KEY (bundle, provider, key),"
        " FOREIGN KEY (bundle, player) REFERENCES players ON DELETE CASCADE) WITHOUT ROWID");
    _database.Run("CREATE INDEX IF NOT EXISTS loginsOfPlayer ON logins (bundle, player)");
}

SignUpReply Accounts::SignUp(const SignUpRequest& request) {
    RequireName(request.bundleid(), "bundleId");
    Login login = LoginOf(request);
    if (login.provider == Guest) {
        login.key = _system.randomText(GUEST_KEY_BYTES);
    } else {
        RequireExternalLogin(login.provider, login.key);
        if (PlayerOf(login)) throw Refusal{ALREADY_REGISTERED, "this login already has an account"};
    }
    PlayerDetails player;
    player.set_publicid(_system.randomText(PLAYER_ID_BYTES));
    player.set_nickname(request.nickname());
    player.set_countrycode(request.countrycode());
    player.set_avatarname(request.avatarname());
    if (request.has_extra()) player.set_extra(request.extra().value());
    _players.Add(login.bundleId, player);
    Attach(login, player.publicid());

    SignUpReply reply;
    reply.set_playerid(player.publicid());
    reply.set_nickname(player.nickname());
    reply.set_countrycode(player.countrycode());
    reply.set_avatarname(player.avatarname());
    reply.set_providerkey(login.key);
    return reply;
}

SignInReply Accounts::SignIn(const SignInRequest& request) {
    const auto playerId = PlayerOf(LoginOf(request));
    if (!playerId) throw Refusal{NOT_FOUND, "this login has no account"};
    const PlayerDetails player = _players.Find(request.bundleid(), *playerId);
    const Tokens tokens = _sessions.Open(request.bundleid(), *playerId);

    SignInReply reply;
    reply.set_playerid(*playerId);
    reply.set_nickname(player.nickname());
    reply.set_countrycode(player.countrycode());
    reply.set_avatarname(player.avatarname());
    reply.set_accesstoken(tokens.access);
    reply.set_refreshtoken(tokens.refresh);
    *reply.mutable_refreshtokenexpires() = TimeUtil::MillisecondsToTimestamp(tokens.expires);
    *reply.mutable_servernowtime() = TimeUtil::MillisecondsToTimestamp(_system.now());
    *reply.mutable_createdon() = player.createdon();
    return reply;
}

RefreshTokenReply Accounts::RefreshToken(const RefreshTokenRequest& request) {
    const Tokens tokens = _sessions.Renew({request.accesstoken(), request.refreshtoken(), 0},
                                          request.bundleid(), request.playerid());
    RefreshTokenReply reply;
    reply.set_accesstoken(tokens.access);
    reply.set_refreshtoken(tokens.refresh);
    *reply.mutable_refreshtokenexpires() = TimeUtil::MillisecondsToTimestamp(tokens.expires);
    return reply;
}

GetReply Accounts::Get(const GetRequest& request) {
    GetReply reply;
    if (const auto playerId = PlayerOf(LoginOf(request))) {
        reply.set_exists(true);
        *reply.mutable_player() = _players.Find(request.bundleid(), *playerId);
    }
    return reply;
}

Empty Accounts::Delete(const DeleteRequest& request) {
    _players.Remove(request.bundleid(), request.playerid());
    return {};
}

Empty Accounts::Link(const LinkRequest& request) {
    const Login login = LoginOf(request);
    RequireExternalLogin(login.provider, login.key);
    switch (request.linkkind()) {
        case LinkRequest::UseSource:
            Attach(login, request.playerid());
            return {};
        case LinkRequest::UseDest:
            // If the login has no account, there is none to switch to. The login must open the current one
            // from now on.
            if (!PlayerOf(login)) Attach(login, request.playerid());
            return {};
        default:
            throw Refusal{INVALID_ARGUMENT, "linkKind is missing"};
    }
}

std::string Accounts::StoredKey(const Login& login) {
    return login.provider == Guest ? Engine::Sha256(login.key) : login.key;
}

std::optional<std::string> Accounts::PlayerOf(const Login& login) {
    const auto row =
        _database.First("SELECT player FROM logins WHERE bundle = ? AND provider = ? AND key = ?",
                        login.bundleId, std::int64_t{login.provider}, StoredKey(login));
    if (!row) return std::nullopt;
    return row->Text(0);
}

void Accounts::Attach(const Login& login, const std::string& playerId) {
    _database.Run("INSERT OR REPLACE INTO logins VALUES (?, ?, ?, ?)", login.bundleId,
                  std::int64_t{login.provider}, StoredKey(login), playerId);
}
}  // namespace Server
