// The maker's other games, as soon as there are some.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class CrossPromotionPopupController : public VelmorGames::Navigation::PopupController {
    BOOST_DESCRIBE_CLASS(CrossPromotionPopupController, (PopupController), (), (), ())
};
}  // namespace Brisel
