// The hero is beaten: everything stands still, he folds back into his parcel, and then it goes on at home, by
// what he wears, or with the question whether he shall get up again.
#pragma once
#include <utility>
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/player/Forward.h"

namespace Brisel {
class HeroController;
class InGameManager;

class HeroDeath : public Engine::Component {
public:
    Engine::Task<> Die();

    void OnCreate() override;

private:
    void StopFight();
    void FollowDeath();
    std::pair<bool, float> CheckReviveEquipmentSpecialAbility();  // the second: with how much life, percent

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<HeroController> _hero;

    BOOST_DESCRIBE_CLASS(HeroDeath, (Engine::Component), (), (), ())
};
}  // namespace Brisel
