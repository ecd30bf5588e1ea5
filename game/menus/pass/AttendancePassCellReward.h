// One reward of the attendance pass, and whether it can be claimed, was claimed or is locked.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/menus/pass/AttendancePassCellData.h"
#include "game/player/Forward.h"

namespace Brisel {
class AttendancePassCellReward : public Engine::Component {
public:
    // rewardIndex selects the entry in the row's lists of pass types, currencies and amounts.
    void SetData(const AttendancePassCellData& data, std::size_t rewardIndex);
    // Needs the data from SetData, as it reads the day through the stored row.
    void UpdateInfo();
    void OnClick_Ok();

private:
    bool IsClaimed() const;
    bool IsLocked() const;

    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::Button> btnOk;
    Engine::Ref<Engine::Image> imageReward;
    Engine::Ref<Engine::Text> textAmount;
    Engine::Ref<Engine::SceneObject> checkObj, lockObj;
    // A copy that includes both callbacks; the row inside is still a pointer and must outlive the
    // cell's use of it.
    AttendancePassCellData _cellData;
    // Doubles as the index into CheckedDay.
    MasterData::AttendancePassType _passType = MasterData::AttendancePassType::Normal;

    BOOST_DESCRIBE_CLASS(AttendancePassCellReward, (Engine::Component), (OnClick_Ok), (),
                         (btnOk, imageReward, textAmount, checkObj, lockObj))
};
}  // namespace Brisel
