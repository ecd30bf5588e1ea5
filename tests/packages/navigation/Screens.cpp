/*
 * Registers the logging views and a scene controller under the tag names used in the XML of
 * Screens, and logs when a scene is initialized and when its transition ends.
 */
#include "tests/packages/navigation/Screens.h"
#include "engine/templates/ComponentType.h"

namespace {
ENGINE_COMPONENT(TestPage)
ENGINE_COMPONENT(TestPopup)
ENGINE_COMPONENT(TestDialog)

class TestScene : public SceneController {
public:
    Task<> InitializeAsync(Parameters* parameters) override {
        App().Get<ViewLog>().text +=
            "scene " + (parameters ? parameters->GetValueOrDefault("why", "", false) : "alone") + ", ";
        co_return;
    }
    std::optional<Configuration> GetRootViewConfiguration() override {
        Configuration root = Configuration::Builder().SetName("P", true).Build();
        // Makes a scene change that passes its own "own" parameter fail with a duplicate.
        root.Parameters().Set("own", 1);
        return root;
    }
    void FinishTransition() override { App().Get<ViewLog>().text += "scene done, "; }
    BOOST_DESCRIBE_CLASS(TestScene, (SceneController), (), (), ())
};
ENGINE_COMPONENT(TestScene)
}  // namespace
