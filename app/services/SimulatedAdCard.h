// A simulated ad of five seconds. The close button forfeits the reward. The Back key is ignored, so that the
// reward is not lost by accident.
#pragma once
#include "app/services/SimulatedDialog.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Brisel {
class SimulatedAdCard : public SimulatedDialog {
public:
    void OnFrame() override;

protected:
    void OnBackKey() override {}

private:
    Engine::Ref<Engine::Text> textSeconds;
    Engine::Ref<Engine::Image> imageRest;
    static constexpr double LENGTH = 5;  // seconds
    double _left = LENGTH;               // until the reward

    BOOST_DESCRIBE_CLASS(SimulatedAdCard, (SimulatedDialog), (), (), (textSeconds, imageRest))
};
}  // namespace Brisel
