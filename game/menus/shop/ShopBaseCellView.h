// Base class of the shop's cells: a row of the list, or one column of a row.
#pragma once
#include "engine/ui/controls/ListView.h"

namespace Brisel {
struct ShopCellData;

class ShopBaseCellView : public Engine::CellView {
public:
    virtual void SetData(const ShopCellData& data) { (void)data; }  // for a row
    virtual void SetData(const ShopCellData& data, std::size_t index) {
        (void)data, (void)index;
    }                             // for a column
    virtual void UpdateInfo() {}  // call after a change of currencies or entitlements

    BOOST_DESCRIBE_CLASS(ShopBaseCellView, (Engine::CellView), (), (), ())
};
}  // namespace Brisel
