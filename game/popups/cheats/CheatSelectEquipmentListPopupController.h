// Developer popup: select one item of a type. Parameters: equipmentType; didSelect: receives the item's
// index; didClear (optional): removes all items of this type from the player.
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
