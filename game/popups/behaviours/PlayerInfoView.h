// A place for a player's card: a button and a badge, and nothing to show yet.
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
