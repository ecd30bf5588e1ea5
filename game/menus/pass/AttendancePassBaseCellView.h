#pragma once
#include "engine/ui/controls/ListView.h"

namespace Brisel {
struct AttendancePassCellData;

// Whatever stands in the list of the stamp card.
class AttendancePassBaseCellView : public Engine::CellView {
public:
    virtual void SetData(const AttendancePassCellData& data) = 0;
    virtual void UpdateInfo() = 0;  // stamps were taken, or a day has passed

    BOOST_DESCRIBE_CLASS(AttendancePassBaseCellView, (Engine::CellView), (), (), ())
};
}  // namespace Brisel
