// The profile panel: the player's name, and the ID with a button to copy it.
#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Text.h"

namespace Brisel {
class ProfilePopupController;

class ProfileStatusDefault : public Engine::Component {
public:
    void Init(ProfilePopupController& controller);
    void SetActive(bool active);
    void OnClick_EditNickName();
    void OnClick_CopyMID();
    void OnClick_Close();

private:
    Engine::Ref<Engine::Text> textNickName, textMID;
    Engine::Ref<ProfilePopupController> popupController;

    BOOST_DESCRIBE_CLASS(ProfileStatusDefault, (Engine::Component),
                         (OnClick_EditNickName, OnClick_CopyMID, OnClick_Close), (), (textNickName, textMID))
};
}  // namespace Brisel
