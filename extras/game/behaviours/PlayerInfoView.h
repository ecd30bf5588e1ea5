// Placeholder for information about a player: a button and a badge without content.
#pragma once
#include "engine/ui/controls/Button.h"

namespace Brisel::Behaviours {
class PlayerInfoView : public Engine::Component {
public:
    void SetData() {}

private:
    Engine::Ref<Engine::Button> btn;
    Engine::Ref<Engine::SceneObject> notiObj;

    BOOST_DESCRIBE_CLASS(PlayerInfoView, (Engine::Component), (), (), (btn, notiObj))
};
}  // namespace Brisel::Behaviours
