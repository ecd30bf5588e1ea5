// Vibrates when the hero is hit, unless the player has switched vibration off.
#pragma once
#include "engine/base/Format.h"
#include "game/services/ConfigHelper.h"
#include "game/services/KX_Vibration.h"
#include "game/services/VibrationPatternSet.h"

namespace Brisel::Helper {
class VibrationHelper {
public:
    enum class Pattern { Dice, Drums, GameOver, HeartBeats, Laser, PowerOff, Reload, Teleport, Carillon };
    BOOST_DESCRIBE_NESTED_ENUM(Pattern, Dice, Drums, GameOver, HeartBeats, Laser, PowerOff, Reload, Teleport,
                               Carillon)

    void SetActive(bool active) { _active = active; }
    void HitHero() const {
        if (_active) KX_Vibration::HitHero();
    }

    // Events without a vibration so far.
    void PlayPopup() const {}
    void Reset() const {}
    void WarningTime() const {}
    void Wrong() const {}
    void PlayAHAP(Pattern pattern) const {
        Engine::App().project.Resolve<VibrationPatternSet>().GetPreset(Engine::ToText(pattern));
    }

private:
    bool _active = ConfigHelper::Vibration();
};
}  // namespace Brisel::Helper
