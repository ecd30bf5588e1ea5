// The merge page: several equal items become one of the next grade. The first selected item is the base,
// which is upgraded; the others are its material. A preview shows the result, and the button appears when all
// inputs are selected.
#pragma once
#include "engine/core/Forward.h"
#include "game/menus/equipment/BaseMenuEquipment.h"
#include "game/player/records/HeroEquipmentModelData.h"

namespace Brisel {
class MergeManagerListArea;
class MergeResultSlotEquipmentInfo;
class MergeSlot;

class MenuMergeManager : public BaseMenuEquipment {
public:
    using EquipmentModel = ViewModel::HeroEquipmentModelData;

    void Init(MainMenuEquipment& menu) override;
    void SetData() override;
    void SetSortingIndex(int sortingIndex) override;
    // Call when an item was clicked in the list. Takes a copy, because the list is sorted again meanwhile.
    void SetSelectListData(EquipmentModel selectedData);
    void SetSelectFromSelectedSlot(int slotIndex);
    bool IsReadyMerge() const;
    void OnClick_Merge();

private:
    void InitSlotInfo();
    void SelectBase(const EquipmentModel& equipment);
    void ArrangeSlots(int grade);
    void AddToSlot(const EquipmentModel& equipment);
    void RemoveFromSlot(std::size_t slotIndex);
    void CheckActiveBtnMerge();
    void OpenResult(const EquipmentModel& equipment);

    Engine::Ref<MergeSlot> resultMergeSlot;
    Engine::Ref<Engine::GridLayout> mergeSlotGridLayoutGroup;
    std::vector<Engine::Ref<MergeSlot>> selectedMergeSlots;  // the first one is for the base
    Engine::Ref<Engine::SceneObject> guideObj, btnMerge, btnSorting;
    Engine::Ref<MergeResultSlotEquipmentInfo> mergeResultSlotEquipmentInfo;
    Engine::Ref<MergeManagerListArea> mergeManagerListArea;
    // UniqueIDs of the selected items; "" for an empty slot. Empty if no base is selected.
    std::vector<std::string> _selectedEquipmentUIDList;
    int _resultEquipmentIndex = 0;

    BOOST_DESCRIBE_CLASS(MenuMergeManager, (BaseMenuEquipment), (OnClick_Merge), (),
                         (resultMergeSlot, mergeSlotGridLayoutGroup, selectedMergeSlots, guideObj, btnMerge,
                          btnSorting, mergeResultSlotEquipmentInfo, mergeManagerListArea))
};
}  // namespace Brisel
