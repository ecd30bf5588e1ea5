// Shows what was bought. Parameter: shop_data: the row of the shop table.
#pragma once
#include "engine/core/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class PurchaseSuccessPopup : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<Engine::SceneObject> normalItemObj, noAdsRewardObj;  // one of them is shown
    Engine::Ref<Engine::Image> imageIcon;
    Engine::Ref<Engine::Text> textAmount;

    BOOST_DESCRIBE_CLASS(PurchaseSuccessPopup, (PopupController), (), (),
                         (normalItemObj, noAdsRewardObj, imageIcon, textAmount))
};
}  // namespace Brisel
