// The tuning of the battle that is no rule: colours, times and strengths that make hits feel right. One file,
// "Settings/GameSettings.xml".
#pragma once
#include <boost/describe.hpp>
#include "engine/base/Math.h"
#include "engine/resources/Resources.h"

namespace Brisel {
class GameSettingsInstaller {
public:
    static std::unique_ptr<GameSettingsInstaller> LoadResource(Engine::Resources& resources,
                                                               const std::string& path);

    float heroDamageTerm = 0.5f;                      // seconds after a hit in which the hero takes no other
    Engine::Color outlineColor_Atk, outlineColor_HP;  // of monsters in an aura
    float outlineWidth = 5;                           // canvas pixels
    float knockBackDuration = 0.15f;                  // seconds
    float knockBackDieMin = 2, knockBackDieMax = 4;   // how far a beaten monster is pushed
    std::vector<Engine::Color> gradeColors;           // by grade, from 0

    BOOST_DESCRIBE_CLASS(GameSettingsInstaller, (),
                         (heroDamageTerm, outlineColor_Atk, outlineColor_HP, outlineWidth, knockBackDuration,
                          knockBackDieMin, knockBackDieMax, gradeColors),
                         (), ())
};
}  // namespace Brisel
