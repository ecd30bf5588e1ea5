// Base class of the shop's cells: a row of the list, or one column of a row.
#pragma once
#include "engine/ui/controls/ListView.h"

namespace Brisel {
struct ShopCellData;

class ShopBaseCellView : public Engine::CellView {
public:
    // One overload is for cells that fill a row, the other for cells that fill one column of it.
    virtual void SetData(const ShopCellData& data) { (void)data; }
    virtual void SetData(const ShopCellData& data, std::size_t index) { (void)data, (void)index; }
    virtual void UpdateInfo() {}  // call after a change of currencies or entitlements

    BOOST_DESCRIBE_CLASS(ShopBaseCellView, (Engine::CellView), (), (), ())
};
}  // namespace Brisel
