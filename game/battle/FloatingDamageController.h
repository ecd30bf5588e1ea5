// A number or a word that flies off a character who was hit, healed or missed. It goes back to its pool when
// its animation calls OnComplete_Ani.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class InGameManager;

class FloatingDamageController : public Engine::Component {
public:
    enum class FloatingType {
        HeroSub,
        HeroAdd,
        MonsterSub,
        MonsterAdd,
        Dodge,
        MonsterInstantDeath,
        SkipSpecialEffectLightning
    };

    // Over all earlier ones of the same side, with nothing to be seen yet.
    void Init(MasterData::CharacterType characterType);
    void InitFloatingDamage(MasterData::CharacterType characterType, int damage, bool isCri, bool isDodge);
    void InitInstantDeath();
    void InitToleranceSpecialEffectLightning();
    void FanOut(int number);  // of one character; numbers of one blow stand side by side
    void SetRandomPos();
    void OnComplete_Ani();

    void OnCreate() override;

private:
    void ShowCritical(Engine::WorldText& text, std::ptrdiff_t letters);

    Engine::Inject<InGameManager> _inGameManager;
    std::vector<Engine::Ref<Engine::WorldText>> textDamages;  // HeroSub to MonsterAdd
    Engine::Ref<Engine::SceneObject> textDodge, textInstantDeath, textToleranceSpecialEffectLightning;
    Engine::Ref<Engine::SceneObject> criObj;  // stands behind a critical number
    Engine::Ref<Engine::SceneObject> fan;     // carries all of them
    Engine::Color criColor, feverColor;       // of the numbers that fly off monsters
    float criScale = 1;
    std::vector<Engine::Color> _colors;  // of the numbers, as their template has them
    Engine::Ref<Engine::SortingGroup> _sortingGroup;
    FloatingType _floatingType = FloatingType::HeroSub;

    BOOST_DESCRIBE_CLASS(FloatingDamageController, (Engine::Component), (), (OnComplete_Ani),
                         (textDamages, textDodge, textInstantDeath, textToleranceSpecialEffectLightning,
                          criObj, fan, criColor, feverColor, criScale))
};
}  // namespace Brisel
