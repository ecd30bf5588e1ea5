// A drop item on the field. It pops up, stays there until the hero is near, flies to the hero and gives the
// player its content.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/AnimatedObject.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class DropItemRangeCollider;
class InGameManager;

class BaseDropItem : public AnimatedObject {
public:
    virtual void Init(const MasterData::DropItemTable& dropItemTable) { (void)dropItemTable; }
    void SetPlayAni(const std::string& aniName);
    void StartMove() { _isMove = true; }  // towards the hero
    void OnComplete_ShowAni();            // from now on it can be collected
    void OnComplete_Move();               // the hero has collected it

    void OnCreate() override;
    void OnStep() override;
    void OnReturnToPool() override;

protected:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<DropItemRangeCollider> rangeCollider;
    Engine::Ref<Engine::TweenAnimation> aniShow;
    const MasterData::DropItemTable* _dropItemTable = nullptr;
    bool _isMove = false;
    float _moveSpeed = 4;  // world units per second

private:
    void GiveCurrency();

    BOOST_DESCRIBE_CLASS(BaseDropItem, (AnimatedObject), (), (OnComplete_ShowAni), (rangeCollider, aniShow))
};
}  // namespace Brisel
