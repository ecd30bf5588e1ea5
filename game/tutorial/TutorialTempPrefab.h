#pragma once
#include <functional>
#include "engine/core/Container.h"
#include "engine/core/SceneObject.h"
#include "game/player/Forward.h"

namespace Brisel {
// Things to tap that belong to a lesson alone, such as a parcel of gold.
class TutorialTempPrefab : public Engine::Component {
public:
    void SetData(int objIndex, std::function<void()> action);  // shows that one
    const Engine::Transform& GetTempObjectPosition(int objIndex) const;
    void OnClick_GiftBox_Gold();

private:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    std::vector<Engine::Ref<Engine::SceneObject>> objs;
    std::function<void()> did;  // none once it has been tapped

    BOOST_DESCRIBE_CLASS(TutorialTempPrefab, (Engine::Component), (OnClick_GiftBox_Gold), (), (objs))
};
}  // namespace Brisel
