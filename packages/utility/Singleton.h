// One instance for each application, created on first use:
//
//     class BundleSystem : public Singleton<BundleSystem> { … };
//     BundleSystem::Instance().Load();
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
template <class T>
class Singleton {
public:
    static T& Instance() { return Engine::App().Get<T>(); }

protected:
    Singleton() = default;
    ~Singleton() = default;
};
}  // namespace VelmorGames::Utility
