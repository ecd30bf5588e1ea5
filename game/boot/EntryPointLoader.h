// Component of the first scene; opens the entry scene.
#pragma once
#include "game/screens/NavigationHelper.h"

namespace Brisel {
class EntryPointLoader : public Engine::Component {
public:
    void OnStart() override {
        Helper::NavigationHelper::ChangeScene(entryPointScene, Helper::NavigationHelper::SpawnParam(),
                                              Helper::TransitionType::Fade);
    }

private:
    Helper::Scene entryPointScene = Helper::Scene::EntryPoint;

    BOOST_DESCRIBE_CLASS(EntryPointLoader, (Engine::Component), (), (), (entryPointScene))
};
}  // namespace Brisel
