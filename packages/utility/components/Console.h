// The log window that subscribes to the log. The back-quote key opens and closes it.
#pragma once
#include "engine/core/Reactive.h"
#include "packages/logging/Console.h"

namespace VelmorGames::Utility {
class Console : public Logging::Console {
public:
    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;
    void OnDisable() override { _logSubscription.Dispose(); }

private:
    Engine::Subscription _logSubscription;

    BOOST_DESCRIBE_CLASS(Console, (Logging::Console), (), (), ())
};
}  // namespace VelmorGames::Utility
