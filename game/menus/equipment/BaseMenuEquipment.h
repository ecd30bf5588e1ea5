// A page of the equipment menu. Pages with a list sort it by one button, which steps through all things and then
// one kind after the other; each keeps its choice as long as the game page lives.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/ui/Text.h"
#include "game/player/Forward.h"

namespace Brisel {
class MainMenuEquipment;

class BaseMenuEquipment : public Engine::Component {
public:
    virtual void Init(MainMenuEquipment& menu);
    virtual void SetData() = 0;  // shows everything anew, from the start
    virtual void SetSortingIndex(int sortingIndex) { (void)sortingIndex; }  // names the way of sorting
    virtual void SetShowSkeletonHero(bool isShow) { (void)isShow; }
    void SetActive(bool active);
    int GetSortingIndex() const { return _sortingIndex; }
    void AddSortingIndex();  // the next way
    void OnClick_Sorting();

protected:
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<MainMenuEquipment> _mainMenuEquipment;
    Engine::Ref<Engine::Text> textSorting;

private:
    int _sortingIndex = 0;  // 0: all; above, an EquipmentType + 1

    BOOST_DESCRIBE_CLASS(BaseMenuEquipment, (Engine::Component), (OnClick_Sorting), (textSorting), ())
};
}  // namespace Brisel
