// The player's name and ID, and a second panel in its place to choose another name. Parameter: profile_info, the
// box that opened it and takes the new name.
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
    void SetToast(const std::string& info) { toast->Show(info, 2); }
    void OnClick_Close() { CommonClose(); }
    void CommonClose();  // from the choice of a name back to the profile, and from there away
    void ShowNewName();  // he may be back at his profile when the backend accepts it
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
