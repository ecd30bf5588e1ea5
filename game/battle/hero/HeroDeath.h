// The death sequence of the hero: stops the battle, plays the animation, then restarts idle play, revives the
// hero through its equipment, or opens the game-over dialog.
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
    void ContinueAfterDeath();
    std::pair<bool, float> CheckReviveEquipmentSpecialAbility();  // is revived; hit points in percent

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<HeroController> _hero;

    BOOST_DESCRIBE_CLASS(HeroDeath, (Engine::Component), (), (), ())
};
}  // namespace Brisel
