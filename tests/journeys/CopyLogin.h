// Signs a second device in to the account of the first, unless it has a login already. Both are given as data
// folders.
#pragma once
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"
#include "packages/zantor/session/ObscuredAuthenticationRepository.h"

inline void CopyLogin(const std::filesystem::path& from, const std::filesystem::path& to) {
    std::string key;
    {
        Engine::ScriptedDevice device(from);
        const Engine::Application app(device);
        key = ZantorSDK::ObscuredAuthenticationRepository().LoginProviderKey();
    }
    Engine::ScriptedDevice device(to);
    const Engine::Application app(device);
    ZantorSDK::ObscuredAuthenticationRepository session;
    if (!session.HasAuthKey()) session.SetLoginProviderKey(key);
}
