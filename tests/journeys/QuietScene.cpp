// The empty scene on which a Game starts.
#include "engine/templates/ComponentType.h"
#include "tests/journeys/QuietGame.h"

namespace {
class QuietScene : public VelmorGames::Navigation::SceneController {
public:
    std::optional<Configuration> GetRootViewConfiguration() override {
        return Configuration::Builder().SetName("QuietPage", true).Build();
    }
    BOOST_DESCRIBE_CLASS(QuietScene, (SceneController), (), (), ())
};
ENGINE_COMPONENT(QuietScene)
}  // namespace
