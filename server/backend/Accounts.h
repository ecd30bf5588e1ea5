#pragma once
#include <google/protobuf/empty.pb.h>

#include "Protos/account.pb.h"
#include "server/backend/Players.h"
#include "server/backend/Sessions.h"

namespace Server {
// Accounts and their logins. A login is a key at a provider; an account may have several. A guest's key is
// the only proof of identity. So the backend generates it, never lets a client choose it, and stores only its
// digest.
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
    struct Login {
        std::string bundleId;
        int provider;
        std::string key;
    };
    template <class Request>
    static Login LoginOf(const Request& request) {
        return {request.bundleid(), request.provider(), request.providerkey()};
    }
    static std::string StoredKey(const Login& login);
    std::optional<std::string> PlayerOf(const Login& login);
    void Attach(const Login& login, const std::string& playerId);

    Database& _database;
    const System& _system;
    Players& _players;
    Sessions& _sessions;
};
}  // namespace Server
