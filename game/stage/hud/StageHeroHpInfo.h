// The hero's health bar at the top of the screen. The front bar jumps to the new value, and a pale one
// follows slowly, so that the player can see how much a hit has cost.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"

namespace Brisel {
class InGameManager;

class StageHeroHpInfo : public Engine::Component {
public:
    void InitHp(float initHp);                   // sets a full bar
    void SetHp(float hp, bool showAni = false);  // showAni has no effect
    void SetHpRate(float hpRate);                // percent
    void SetFollowHpBar();
    void RefreshMaxHp();  // call after a change of equipment or growth

    void OnCreate() override;
    void OnStep() override;

private:
    enum Bar { FRONT, FOLLOW };
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    std::vector<Engine::Ref<Engine::Slider>> hpBars;  // by Bar
    Engine::Ref<Engine::Text> textHp;
    float _nowHp = 0, _maxHp = 0;
    float _hpRate = 0, _followRate = 0;                    // 0 to 1
    bool _isFlowFollowBar = false, _isFollowDown = false;  // the pale bar moves; it moves down

    BOOST_DESCRIBE_CLASS(StageHeroHpInfo, (Engine::Component), (), (), (hpBars, textHp))
};
}  // namespace Brisel
