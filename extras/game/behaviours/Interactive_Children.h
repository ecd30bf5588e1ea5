// Tints all graphics of a button with the colour of its state, including those that the button does not tint
// itself.
#pragma once
#include "engine/ui/controls/Button.h"

namespace Brisel::Behaviours {
class Interactive_Children : public Engine::Component {
public:
    void UpdateStatus(bool interactable);

    void OnCreate() override;
    void OnFrame() override;

private:
    bool isNotUse = false;
    Engine::Ref<Engine::Button> _btn;
    std::vector<Engine::Ref<Engine::Graphic>> m_graphics;

    BOOST_DESCRIBE_CLASS(Interactive_Children, (Engine::Component), (), (), (isNotUse))
};
}  // namespace Brisel::Behaviours
