// Base class of the pages of the equipment menu. One button cycles through the filters of a list: all items,
// then one type after another. A page keeps its filter until the game page closes.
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
    virtual void SetData() = 0;  // fills the page and resets its selection
    virtual void SetSortingIndex(int sortingIndex) { (void)sortingIndex; }  // shows the name of the filter
    virtual void SetShowSkeletonHero(bool isShow) { (void)isShow; }
    void SetActive(bool active);
    int GetSortingIndex() const { return _sortingIndex; }
    void AddSortingIndex();  // selects the next filter
    void OnClick_Sorting();

protected:
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<MainMenuEquipment> _mainMenuEquipment;
    Engine::Ref<Engine::Text> textSorting;

private:
    int _sortingIndex = 0;  // 0: all; otherwise EquipmentType + 1

    BOOST_DESCRIBE_CLASS(BaseMenuEquipment, (Engine::Component), (OnClick_Sorting), (textSorting), ())
};
}  // namespace Brisel
