// One day of the stamp card: its tag, and a stamp on either track.
#pragma once
#include "engine/ui/controls/ListView.h"

namespace Brisel {
class AttendancePassCellDay;
class AttendancePassCellReward;
struct AttendancePassCellData;

class AttendancePassCellView : public Engine::CellView {
public:
    void SetData(const AttendancePassCellData& data);
    void UpdateInfo();  // stamps were taken, or a day has passed

private:
    std::vector<Engine::Ref<AttendancePassCellReward>> rewards;  // by AttendancePassType
    Engine::Ref<AttendancePassCellDay> day;

    BOOST_DESCRIBE_CLASS(AttendancePassCellView, (Engine::CellView), (), (), (rewards, day))
};
}  // namespace Brisel
