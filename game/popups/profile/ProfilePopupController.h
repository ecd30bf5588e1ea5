// Shows the player's name and ID, or a second panel to change the name. Parameter: profile_info: the
// ProfileInfo that opened the popup, which is updated after a change.
#pragma once
#include "game/screens/ToastMessageForIdle.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class ProfileInfo;
class ProfileStatusChangeNickName;
class ProfileStatusDefault;

enum class ProfileStatus { Default, ChangeNickName };

class ProfilePopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnCreate() override;
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnBackKey() override { CommonClose(); }
    void SetStatus(ProfileStatus wanted);
    void SetToast(const std::string& info) { toast->Show(info); }
    void OnClick_Close() { CommonClose(); }
    void CommonClose();  // from the name panel back to the profile, otherwise closes the popup
    void RefreshName();  // call after a change of name; the player may be back at the profile
    const Engine::Ref<ProfileInfo>& Opener() const { return profileInfo; }

private:
    Engine::Ref<ProfileStatusDefault> profileStatusDefault;
    Engine::Ref<ProfileStatusChangeNickName> profileStatusChangeNickName;
    Engine::Ref<ToastMessageForIdle> toast;
    Engine::Ref<Engine::SceneObject> cheatObj;
    Engine::Ref<ProfileInfo> profileInfo;
    ProfileStatus status = ProfileStatus::Default;

    BOOST_DESCRIBE_CLASS(ProfilePopupController, (PopupController), (OnClick_Close), (),
                         (profileStatusDefault, profileStatusChangeNickName, toast, cheatObj))
};
}  // namespace Brisel
