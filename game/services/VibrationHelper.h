// Vibrates when the hero is hit, unless the player has switched vibration off.
#pragma once
#include "engine/base/Format.h"
#include "game/services/ConfigHelper.h"
#include "game/services/KX_Vibration.h"
#include "game/services/VibrationPatternSet.h"

namespace Brisel::Helper {
class VibrationHelper {
public:
    void SetActive(bool active) { _active = active; }
    void HitHero() const {
        if (_active) KX_Vibration::HitHero();
    }

    void PlayPopup() const {}  // no vibration so far

    // ---- unused in Brisel
    void Reset() const {}
    void WarningTime() const {}
    void Wrong() const {}
    enum class Pattern { Dice, Drums, GameOver, HeartBeats, Laser, PowerOff, Reload, Teleport, Carillon };
    BOOST_DESCRIBE_NESTED_ENUM(Pattern, Dice, Drums, GameOver, HeartBeats, Laser, PowerOff, Reload, Teleport,
                               Carillon)
    void PlayAHAP(Pattern pattern) const {
        Engine::App().project.Resolve<VibrationPatternSet>().GetPreset(Engine::ToText(pattern));
    }

private:
    bool _active = ConfigHelper::Vibration();
};
}  // namespace Brisel::Helper
