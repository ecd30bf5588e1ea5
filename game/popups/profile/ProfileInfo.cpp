/*
 * Shows the nickname held by the authentication repository, and opens the profile popup with a
 * reference to itself, so that the popup can call RefreshInfo once the name has changed.
 */
#include "game/popups/profile/ProfileInfo.h"
#include "engine/templates/ComponentType.h"
#include "game/player/DataHelper.h"
#include "game/screens/NavigationHelper.h"
#include "packages/zantor/session/IAuthenticationRepository.h"

namespace Brisel {
using Helper::NavigationHelper;
ENGINE_COMPONENT(ProfileInfo)

void ProfileInfo::RefreshInfo() {
    textNickName->SetText(Helper::DataHelper::AuthenticationRepository().Nickname());
}

void ProfileInfo::OnClick_Select() {
    NavigationHelper::PushPopup(Helper::Popup::ProfilePopup,
                                NavigationHelper::SpawnParam().Set("profile_info", Engine::Ref(this)));
}
}  // namespace Brisel
