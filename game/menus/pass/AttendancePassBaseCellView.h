#pragma once
#include "engine/ui/controls/ListView.h"

namespace Brisel {
struct AttendancePassCellData;

// Base class of the cells in the attendance pass.
class AttendancePassBaseCellView : public Engine::CellView {
public:
    virtual void SetData(const AttendancePassCellData& data) = 0;
    virtual void UpdateInfo() = 0;  // call after a claim or on a new day

    BOOST_DESCRIBE_CLASS(AttendancePassBaseCellView, (Engine::CellView), (), (), ())
};
}  // namespace Brisel
