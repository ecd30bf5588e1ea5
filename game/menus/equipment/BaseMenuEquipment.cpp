#include "game/menus/equipment/BaseMenuEquipment.h"
#include "engine/base/Format.h"
#include "engine/core/SceneObject.h"
#include "game/menus/equipment/MainMenuEquipment.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
void BaseMenuEquipment::Init(MainMenuEquipment& menu) { _mainMenuEquipment = &menu; }
void BaseMenuEquipment::SetActive(bool active) { Owner().SetActive(active); }

void BaseMenuEquipment::OnClick_Sorting() {
    constexpr int KINDS = 6;
    _sortingIndex = _sortingIndex == KINDS ? 0 : _sortingIndex + 1;
    SetData();
}

void BaseMenuEquipment::ShowSorting(const std::string& term) {
    textSorting->SetText(Helper::LocalizeHelper::FromGame(Engine::Format(term, _sortingIndex)));
}
}  // namespace Brisel
