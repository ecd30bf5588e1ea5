// Where the log collector is and as whom we speak to it. None of it is the repository's business: it lies in
// log-collector.json in the player's data folder, and without that file nothing is sent.
//
//     {"ServerIP": "collector.example", "AuthKey": "…", "MemberId": "…"}
#pragma once
#include "engine/core/Component.h"

namespace Brisel::Helper {
struct LogCollectorAccount {
    std::string ServerIP, AuthKey, MemberId;
};
BOOST_DESCRIBE_STRUCT(LogCollectorAccount, (), (ServerIP, AuthKey, MemberId))

class LogCollectorManager : public Engine::Component {
public:
    LogCollectorAccount account;
    void OnCreate() override;

    BOOST_DESCRIBE_CLASS(LogCollectorManager, (Engine::Component), (), (), ())
};
}  // namespace Brisel::Helper
