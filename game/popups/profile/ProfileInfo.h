// Shows the player's name; a click opens the profile.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"

namespace Brisel {
class ProfileInfo : public Engine::Component {
public:
    void Init() { RefreshInfo(); }
    void RefreshInfo();
    void SetInteractable(bool active) { btnSelect->SetInteractable(active); }
    void OnClick_Select();

private:
    Engine::Ref<Engine::Button> btnSelect;
    Engine::Ref<Engine::Text> textNickName;

    BOOST_DESCRIBE_CLASS(ProfileInfo, (Engine::Component), (OnClick_Select), (), (btnSelect, textNickName))
};
}  // namespace Brisel
