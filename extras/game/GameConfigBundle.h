#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <string>

namespace Brisel::System {
struct BaseBundle {
    int Version = 0;
    BOOST_DESCRIBE_CLASS(BaseBundle, (), (Version), (), ())
};

// The player's settings as one record. Brisel stores them separately, in ConfigHelper.
struct GameConfigBundle : BaseBundle {
    float BgmVolume = 1, FxVolume = 1;
    bool Vibration = true;
    bool AllPush = true, NightPush = true;  // notifications
    std::optional<std::string> LastUUID;
    BOOST_DESCRIBE_CLASS(GameConfigBundle, (BaseBundle),
                         (BgmVolume, FxVolume, Vibration, AllPush, NightPush, LastUUID), (), ())
};
}  // namespace Brisel::System
