// Shows an image over a button while the button is disabled.
#pragma once
#include "engine/ui/controls/Button.h"

namespace Brisel::Behaviours {
class UnInteractive_BlindImage : public Engine::Component {
public:
    void OnFrame() override;

private:
    Engine::Ref<Engine::Image> imageBtnBlind;

    BOOST_DESCRIBE_CLASS(UnInteractive_BlindImage, (Engine::Component), (), (), (imageBtnBlind))
};
}  // namespace Brisel::Behaviours
