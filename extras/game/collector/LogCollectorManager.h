// Address and credentials of the log collector. They are not in the repository, but in log-collector.json in
// the player's data folder. Without that file, nothing is sent.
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
