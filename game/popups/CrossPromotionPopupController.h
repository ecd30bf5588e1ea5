// Advertises the company's other games, or shows that there are none yet.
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
