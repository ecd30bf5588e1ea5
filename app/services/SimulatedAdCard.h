// An ad: five seconds to stay, and a cross that costs the reward. It ends by itself, and takes no notice of the
// back key, so that nobody loses the reward by accident.
#pragma once
#include "app/services/SimulatedDialog.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Brisel {
class SimulatedAdCard : public SimulatedDialog {
public:
    void OnCreate() override;
    void OnFrame() override;

protected:
    void OnBackKey() override {}

private:
    Engine::Ref<Engine::Text> textSeconds;
    Engine::Ref<Engine::Image> imageRest;
    double _left = 5;  // seconds that he has still to be here

    BOOST_DESCRIBE_CLASS(SimulatedAdCard, (SimulatedDialog), (), (), (textSeconds, imageRest))
};
}  // namespace Brisel
