/*
 * Shows the number of a pass day and picks one of two backgrounds by whether the day has been
 * reached; SetData must store the day before UpdateInfo compares it.
 */
#include "game/menus/pass/AttendancePassCellDay.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/tables/shop/AttendancePass.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
ENGINE_COMPONENT(AttendancePassCellDay)

void AttendancePassCellDay::SetData(const MasterData::AttendancePass& row) {
    _day = row.Day;
    textDay->SetText(Engine::Format(Helper::LocalizeHelper::FromPopup("DAY_X"), _day));
}

void AttendancePassCellDay::UpdateInfo() {
    // With a maximum of 5, day 5 counts as reached and day 6 does not.
    const bool isReached = _shopViewModel->GetCheckableAttendancePassMaxDay() >= _day;
    bgObjs.at(0)->SetActive(isReached);
    bgObjs.at(1)->SetActive(!isReached);
}
}  // namespace Brisel
