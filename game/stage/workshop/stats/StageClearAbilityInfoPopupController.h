// Shows all current stats of the hero. Parameter: "stage_clear_reward_popup", the workshop.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class StageClearAbilityArea;

class StageClearAbilityInfoPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnClick_Close();
    void OnClose();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<StageClearAbilityArea> stageClearAbilityArea;

    BOOST_DESCRIBE_CLASS(StageClearAbilityInfoPopupController, (PopupController), (OnClick_Close), (),
                         (stageClearAbilityArea))
};
}  // namespace Brisel
