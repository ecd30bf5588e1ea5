// Preview of a merge in three lines: the name, the new damage and the special ability.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class MergeResultSlotEquipmentInfo : public Engine::Component {
public:
    void SetData(const MasterData::HeroEquipmentTable& oldDataTable,
                 const MasterData::HeroEquipmentTable& newDataTable);

private:
    std::string SpecialAbilityOf(const MasterData::HeroEquipmentTable& row) const;

    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::Text> textName, textAtkInfo, textSpecialAbility;

    BOOST_DESCRIBE_CLASS(MergeResultSlotEquipmentInfo, (Engine::Component), (), (),
                         (textName, textAtkInfo, textSpecialAbility))
};
}  // namespace Brisel
