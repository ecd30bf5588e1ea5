// A state machine of the smallest kind: the routine of one state runs on a component until the next change,
// which takes effect at once.
#pragma once
#include <map>
#include "packages/utility/extension/SceneObjects.h"

namespace VelmorGames::Fsm {
class MicroFsm {
public:
    using Routine = std::function<bool()>;  // called every frame until it returns false
    std::string CurrentStateName;

    explicit MicroFsm(Engine::Component& hostComponent) : _hostComponent(&hostComponent) {}
    void RegisterState(const std::string& stateName, std::function<Routine()> make) {
        _stateDic.try_emplace(stateName, std::move(make));
    }
    void ChangeState(const std::string& stateName);  // an unknown one is an error, and nothing runs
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
