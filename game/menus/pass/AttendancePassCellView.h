// One day of the attendance pass: its number, and a reward on each track.
#pragma once
#include "game/menus/pass/AttendancePassBaseCellView.h"

namespace Brisel {
class AttendancePassCellDay;
class AttendancePassCellReward;

class AttendancePassCellView : public AttendancePassBaseCellView {
public:
    void SetData(const AttendancePassCellData& data) override;
    void UpdateInfo() override;

private:
    std::vector<Engine::Ref<AttendancePassCellReward>> rewards;  // by AttendancePassType
    Engine::Ref<AttendancePassCellDay> day;

    BOOST_DESCRIBE_CLASS(AttendancePassCellView, (AttendancePassBaseCellView), (), (), (rewards, day))
};
}  // namespace Brisel
