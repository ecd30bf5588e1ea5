// Login providers, device types, and which account to keep when a login is linked. The numbers are those of
// the backend.
#pragma once
#include <boost/describe.hpp>

namespace ZantorSDK {
enum class LoginProvider { Guest = 0, Apple = 1, Google = 2, Facebook = 3 };
BOOST_DESCRIBE_ENUM(LoginProvider, Guest, Apple, Google, Facebook)

enum class DeviceType { None = 0, iPhone = 1, Android = 2 };

enum class AccountLinkKind {
    None = 0,
    UseSource = 1,  // the current account stays and gets the login
    UseDest = 2,    // the account that already has the login replaces the current one
};
}  // namespace ZantorSDK
