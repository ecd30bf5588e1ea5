// Gives everything on a button the colour of its state, also what the button itself does not tint.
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
