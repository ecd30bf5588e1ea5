// One cell of the equipment lists; it may be empty.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class MyHeroEquipmentIconInfo;
class MyHeroEquipmentListArea;
struct MyHeroEquipmentListData;

class MyHeroEquipmentIconCellView : public Engine::Component {
public:
    void SetData(MyHeroEquipmentListArea& list, int rowIndex, int column);
    void OnClick_Select();

private:
    Engine::Ref<MyHeroEquipmentIconInfo> myHeroEquipmentIconInfo;
    Engine::Ref<MyHeroEquipmentListArea> _list;
    int _index = 0;  // index in the whole list

    BOOST_DESCRIBE_CLASS(MyHeroEquipmentIconCellView, (Engine::Component), (OnClick_Select), (),
                         (myHeroEquipmentIconInfo))
};
}  // namespace Brisel
