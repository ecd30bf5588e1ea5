// The merge: several things alike become one of the next grade. The first one that is tapped is the base, which
// grows; the others are its material. What would come out is to be seen from then on, and the button appears when
// nothing is missing.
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
    using Thing = ViewModel::HeroEquipmentModelData;

    void Init(MainMenuEquipment& menu) override;
    void SetData() override;
    void SetSortingIndex(int sortingIndex) override;
    void SetSelectListData(Thing selectedData);  // it was tapped in the list, which is sorted anew for it
    void SetSelectFromSelectedSlot(int slotIndex);
    bool IsReadyMerge() const;
    void OnClick_Merge();

private:
    void InitSlotInfo();
    void ChooseBase(const Thing& thing);
    void ArrangeSlots(int grade);
    void Put(const Thing& thing);
    void TakeBack(std::size_t slotIndex);
    void CheckActiveBtnMerge();
    void OpenResult(const Thing& thing);

    Engine::Ref<MergeSlot> resultMergeSlot;
    Engine::Ref<Engine::GridLayout> mergeSlotGridLayoutGroup;
    std::vector<Engine::Ref<MergeSlot>> selectedMergeSlots;  // the first for the base
    Engine::Ref<Engine::SceneObject> guideObj, btnMerge, btnSorting;
    Engine::Ref<MergeResultSlotEquipmentInfo> mergeResultSlotEquipmentInfo;
    Engine::Ref<MergeManagerListArea> mergeManagerListArea;
    // What lies in the slots, by UniqueID: empty texts are still missing. No entries: no base is chosen.
    std::vector<std::string> _selectedEquipmentUIDList;
    int _resultEquipmentIndex = 0;

    BOOST_DESCRIBE_CLASS(MenuMergeManager, (BaseMenuEquipment), (OnClick_Merge), (),
                         (resultMergeSlot, mergeSlotGridLayoutGroup, selectedMergeSlots, guideObj, btnMerge,
                          btnSorting, mergeResultSlotEquipmentInfo, mergeManagerListArea))
};
}  // namespace Brisel
