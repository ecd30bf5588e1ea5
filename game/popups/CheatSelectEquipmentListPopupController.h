// For developers: all things of one kind, to pick one. Its parameters: equipmentType; didSelect, which gets the
// index of the thing; and didClear, if all that the player holds of that kind can be taken from him.
#pragma once
#include "game/tables/Enums.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class CheatEquipmentListArea;

class CheatSelectEquipmentListPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnClick_Select(int equipmentIndex);
    void OnClick_AllClear();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<Engine::Button> btnAllClear;
    Engine::Ref<CheatEquipmentListArea> cheatEquipmentListArea;
    std::function<void(int)> _didSelect;
    std::function<void()> _didClear;

    BOOST_DESCRIBE_CLASS(CheatSelectEquipmentListPopupController, (PopupController), (OnClick_AllClear), (),
                         (btnAllClear, cheatEquipmentListArea))
};
}  // namespace Brisel
