// Runs routines that StartRoutineSafe starts for the components of its object.
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
class RoutineRunner : public Engine::Component {
public:
    using Component::StartRoutine;

private:
    BOOST_DESCRIBE_CLASS(RoutineRunner, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Utility
