// Spends the player's money between two floors as most players would: weapons first, relics when there is
// plenty, then growth and boxes. It takes the place of the shops where nobody can visit them.
#pragma once
#include "game/tables/Enums.h"

namespace MasterData {
struct HeroEquipmentTable;
struct StageRelicTable;
struct StageTable;
}  // namespace MasterData
namespace Brisel::ViewModel {
class EquipmentViewModel;
class PlayerViewModel;
}  // namespace Brisel::ViewModel

namespace Brisel {
class UsualPurchases {
public:
    UsualPurchases();
    void Make();

private:
    void VisitWorkshop();
    void ConsiderWeapon(const MasterData::HeroEquipmentTable& offer);
    bool MakeRoomFor(const MasterData::HeroEquipmentTable& offer);
    void ConsiderRelic(const MasterData::StageRelicTable& offer);
    bool Pay(int price);
    void Grow();
    void OpenBoxes();
    void Wear(const MasterData::HeroEquipmentTable& thing);

    ViewModel::PlayerViewModel& _player;
    ViewModel::EquipmentViewModel& _equipment;
    const MasterData::StageTable& _stage;
};
}  // namespace Brisel
