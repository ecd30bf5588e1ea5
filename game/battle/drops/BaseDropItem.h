// Something left on the field. It pops up, lies there, flies to the hero once he is near, and gives him what
// it holds.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"

namespace Engine {
class Animator;
class Figure;
class TweenAnimation;
}  // namespace Engine
namespace MasterData {
struct DropItemTable;
}
namespace Brisel::ViewModel {
class PlayerViewModel;
}

namespace Brisel {
class DropItemRangeCollider;
class InGameManager;

class BaseDropItem : public Engine::Component {
public:
    virtual void Init(const MasterData::DropItemTable& dropItemTable) { (void)dropItemTable; }
    void SetSkin(const std::string& skinName);
    void SetPlayAni(const std::string& aniName);
    void StartMove() { _isMove = true; }  // towards the hero
    void OnComplete_ShowAni();            // from now on it can be picked up
    void OnComplete_Move();               // the hero has it

    void OnCreate() override;
    void OnStep() override;
    void OnPark() override;

protected:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<Engine::SceneObject> skeletonTransform;
    Engine::Ref<DropItemRangeCollider> rangeCollider;
    Engine::Ref<Engine::TweenAnimation> aniShow;
    Engine::Ref<Engine::Figure> _skeleton;
    Engine::Ref<Engine::Animator> _animator;
    const MasterData::DropItemTable* _dropItemTable = nullptr;
    bool _isMove = false;
    float _moveSpeed = 4;  // world units per second

private:
    void GiveCurrency();

    BOOST_DESCRIBE_CLASS(BaseDropItem, (Engine::Component), (), (OnComplete_ShowAni),
                         (skeletonTransform, rangeCollider, aniShow))
};
}  // namespace Brisel
