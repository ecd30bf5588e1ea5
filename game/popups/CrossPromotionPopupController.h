// The maker's other games, as soon as there are some.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class CrossPromotionPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<Engine::SceneObject> emptyObj, promotionObj;

    BOOST_DESCRIBE_CLASS(CrossPromotionPopupController, (PopupController), (), (), (emptyObj, promotionObj))
};
}  // namespace Brisel
