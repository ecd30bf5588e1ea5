#pragma once
#include <functional>
#include "engine/core/Container.h"
#include "engine/core/SceneObject.h"
#include "game/player/Forward.h"

namespace Brisel {
// Clickable objects that exist only in a tutorial, such as a gift box with gold.
class TutorialTempPrefab : public Engine::Component {
public:
    void SetData(int objIndex, std::function<void()> action);  // shows the object of this index
    const Engine::Transform& GetTempObjectPosition(int objIndex) const;
    void OnClick_GiftBox_Gold();

private:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    std::vector<Engine::Ref<Engine::SceneObject>> objs;
    std::function<void()> did;  // null after the click

    BOOST_DESCRIBE_CLASS(TutorialTempPrefab, (Engine::Component), (OnClick_GiftBox_Gold), (), (objs))
};
}  // namespace Brisel
