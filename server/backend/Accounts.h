#pragma once
#include <google/protobuf/empty.pb.h>

#include "Protos/account.pb.h"
#include "server/backend/Players.h"
#include "server/backend/Sessions.h"

namespace Server {
// Accounts and their logins. A login is a key at a provider; an account may have several. For guests, the
// backend generates the key.
class Accounts {
public:
    Accounts(Database& database, const System& system, Players& players, Sessions& sessions);

    Zantor::Protos::V1::Account::SignUpReply SignUp(
        const Zantor::Protos::V1::Account::SignUpRequest& request);
    Zantor::Protos::V1::Account::SignInReply SignIn(
        const Zantor::Protos::V1::Account::SignInRequest& request);
    Zantor::Protos::V1::Account::RefreshTokenReply RefreshToken(
        const Zantor::Protos::V1::Account::RefreshTokenRequest& request);
    Zantor::Protos::V1::Account::GetReply Get(const Zantor::Protos::V1::Account::GetRequest& request);
    google::protobuf::Empty Delete(const Zantor::Protos::V1::Account::DeleteRequest& request);
    google::protobuf::Empty Link(const Zantor::Protos::V1::Account::LinkRequest& request);

private:
    std::optional<std::string> PlayerOf(int provider, const std::string& key);
    void Attach(int provider, const std::string& key, const std::string& playerId);

    Database& _database;
    const System& _system;
    Players& _players;
    Sessions& _sessions;
};
}  // namespace Server
