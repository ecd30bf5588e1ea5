// One shared object of its type in a running application, made when it is first asked for:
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
