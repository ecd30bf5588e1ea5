// A minimal state machine. The routine of the current state runs on a component; a
// change takes effect at once.
#pragma once
#include <map>
#include "extras/utility/extension/SceneObjects.h"

namespace VelmorGames::Fsm {
class MicroFsm {
public:
    using Routine = std::function<bool()>;  // called every frame until it returns false
    std::string CurrentStateName;

    explicit MicroFsm(Engine::Component& hostComponent) : _hostComponent(&hostComponent) {}
    void RegisterState(const std::string& stateName, std::function<Routine()> make) {
        _stateDic.try_emplace(stateName, std::move(make));
    }
    void ChangeState(const std::string& stateName);  // throws if the state is unknown; then no state runs
    void Stop();
    bool IsCurrentState(const std::string& stateName) const {
        return !CurrentStateName.empty() && CurrentStateName == stateName;
    }

private:
    std::map<std::string, std::function<Routine()>> _stateDic;
    Engine::Ref<Engine::Component> _hostComponent;
    Utility::UtilityExtension::RoutineHandle _currentStateRoutine;
};
}  // namespace VelmorGames::Fsm
