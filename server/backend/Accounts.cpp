/*
 * Creates, finds, links and deletes player accounts in the backend. The accounts table maps a
 * login, which is a provider and a key, to one player; a player may have several logins. Calls
 * that start from a login look it up with PlayerOf, then leave the profile to Players and the
 * tokens to Sessions. SignUp opens no session, so the client has to call SignIn afterwards to get
 * tokens.
 */
#include "server/backend/Accounts.h"

#include <google/protobuf/util/time_util.h>

#include "server/backend/Refusal.h"

namespace Server {
using google::protobuf::Empty;
using google::protobuf::util::TimeUtil;
using Zantor::Protos::Common::Guest;
using Zantor::Protos::Common::PlayerDetails;
using namespace Zantor::Protos::V1::Account;

namespace {
constexpr std::size_t PLAYER_ID_BYTES = 12;
constexpr std::size_t GUEST_KEY_BYTES = 32;
}  // namespace

Accounts::Accounts(Database& database, const System& system, Players& players, Sessions& sessions)
    : _database(database), _system(system), _players(players), _sessions(sessions) {
    // Deleting a profile is meant to delete its logins too, through the foreign key; Delete itself
    // does not touch this table.
    _database.Run(
        "CREATE TABLE IF NOT EXISTS accounts (provider INTEGER, key TEXT,"
        " player TEXT NOT NULL REFERENCES profiles ON DELETE CASCADE, PRIMARY KEY (provider, key))");
}

SignUpReply Accounts::SignUp(const SignUpRequest& request) {
    const bool isGuest = request.provider() == Guest;
    // A guest has no id from a provider, so the key is generated here. It goes back in the reply,
    // and the guest needs it to sign in later.
    const std::string key = isGuest ? _system.randomText(GUEST_KEY_BYTES) : request.providerkey();
    // Must come before Attach, which would otherwise silently move an existing login to the new
    // player.
    if (PlayerOf(request.provider(), key))
        throw Refusal{ALREADY_REGISTERED, "this login already has an account"};
    PlayerDetails player;
    player.set_publicid(_system.randomText(PLAYER_ID_BYTES));
    player.set_nickname(request.nickname());
    player.set_countrycode(request.countrycode());
    player.set_avatarname(request.avatarname());
    player.set_extra(request.extra().value());
    // The profile has to exist first, because the login's row refers to it.
    _players.Add(player);
    Attach(request.provider(), key, player.publicid());

    SignUpReply reply;
    reply.set_playerid(player.publicid());
    reply.set_nickname(player.nickname());
    reply.set_countrycode(player.countrycode());
    reply.set_avatarname(player.avatarname());
    reply.set_providerkey(key);
    return reply;
}

SignInReply Accounts::SignIn(const SignInRequest& request) {
    const auto playerId = PlayerOf(request.provider(), request.providerkey());
    if (!playerId) throw Refusal{NOT_FOUND, "this login has no account"};
    const PlayerDetails player = _players.Find(*playerId);
    const Tokens tokens = _sessions.Open(*playerId);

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
    const Tokens tokens = _sessions.Renew(request.accesstoken(), request.refreshtoken(), request.playerid());
    RefreshTokenReply reply;
    reply.set_accesstoken(tokens.access);
    reply.set_refreshtoken(tokens.refresh);
    *reply.mutable_refreshtokenexpires() = TimeUtil::MillisecondsToTimestamp(tokens.expires);
    return reply;
}

GetReply Accounts::Get(const GetRequest& request) {
    GetReply reply;
    // Unlike in SignIn, an unknown login is no error: exists stays false and the player stays
    // unset.
    if (const auto playerId = PlayerOf(request.provider(), request.providerkey())) {
        reply.set_exists(true);
        *reply.mutable_player() = _players.Find(*playerId);
    }
    return reply;
}

Empty Accounts::Delete(const DeleteRequest& request) {
    _players.Remove(request.playerid());
    return {};
}

// If a Google login belongs to player B and player A asks to link it, UseSource moves it to A,
// while UseDest changes nothing. Any other kind acts like UseSource. B's profile and other logins
// remain.
Empty Accounts::Link(const LinkRequest& request) {
    // With UseDest, the account that already has the login stays; if there is none, the current one gets it.
    if (request.linkkind() != LinkRequest::UseDest || !PlayerOf(request.provider(), request.providerkey()))
        Attach(request.provider(), request.providerkey(), request.playerid());
    return {};
}

std::optional<std::string> Accounts::PlayerOf(int provider, const std::string& key) {
    const auto row = _database.First("SELECT player FROM accounts WHERE provider = ? AND key = ?",
                                     std::int64_t{provider}, key);
    if (!row) return std::nullopt;
    return row->Text(0);
}

// The primary key is provider and key, so a login that already exists gets the new player instead
// of a second row. The player's other logins stay.
void Accounts::Attach(int provider, const std::string& key, const std::string& playerId) {
    _database.Run("INSERT OR REPLACE INTO accounts VALUES (?, ?, ?)", std::int64_t{provider}, key, playerId);
}
}  // namespace Server
