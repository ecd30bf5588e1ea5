// Battle settings that are not game rules: colours, durations and strengths that shape how hits feel. Loaded
// from "Settings/GameSettings.xml".
#pragma once
#include <boost/describe.hpp>
#include "engine/base/Math.h"
#include "engine/resources/Resources.h"

namespace Brisel {
class GameSettingsInstaller {
public:
    static std::unique_ptr<GameSettingsInstaller> LoadResource(Engine::Resources& resources,
                                                               const std::string& path);

    float heroDamageTerm = 0.5f;                      // seconds without further damage after a hit
    Engine::Color outlineColor_Atk, outlineColor_HP;  // of monsters in an aura
    float outlineWidth = 5;                           // canvas pixels
    float knockBackDuration = 0.15f;                  // seconds
    float knockBackDieMin = 2;                        // added to the push of a fatal hit, so also its minimum
    float knockBackDieMax = 4;                        // its maximum
    std::vector<Engine::Color> gradeColors;           // by grade, from 0

    BOOST_DESCRIBE_CLASS(GameSettingsInstaller, (),
                         (heroDamageTerm, outlineColor_Atk, outlineColor_HP, outlineWidth, knockBackDuration,
                          knockBackDieMin, knockBackDieMax, gradeColors),
                         (), ())
};
}  // namespace Brisel
