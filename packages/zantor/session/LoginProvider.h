// Who vouches for a player, on what device he plays, and whose progress survives when he links an account.
// The numbers are those of the backend.
#pragma once
#include <boost/describe.hpp>

namespace ZantorSDK {
enum class LoginProvider { Guest = 0, Apple = 1, Google = 2, Facebook = 3 };
BOOST_DESCRIBE_ENUM(LoginProvider, Guest, Apple, Google, Facebook)

enum class DeviceType { None = 0, iPhone = 1, Android = 2 };

enum class AccountLinkKind {
    None = 0,
    UseSource = 1,  // the player signed in here stays and takes the login
    UseDest = 2,    // the player who already has the login takes over
};
}  // namespace ZantorSDK
