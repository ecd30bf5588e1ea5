// What shows a part of the shop: a line of its list, or one place in it.
#pragma once
#include "engine/ui/controls/ListView.h"

namespace Brisel {
struct ShopCellData;

class ShopBaseCellView : public Engine::CellView {
public:
    virtual void SetData(const ShopCellData& data) { (void)data; }  // of a line
    virtual void SetData(const ShopCellData& data, std::size_t index) {
        (void)data, (void)index;
    }                             // of a place
    virtual void UpdateInfo() {}  // his money has changed

    BOOST_DESCRIBE_CLASS(ShopBaseCellView, (Engine::CellView), (), (), ())
};
}  // namespace Brisel
