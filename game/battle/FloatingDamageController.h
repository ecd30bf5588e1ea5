// A floating number or word above a character that was hit or healed, or that dodged. Returns to its pool
// when its animation calls OnComplete_Ani.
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

    // Hides all texts, and draws this object in front of earlier ones of the same side.
    void Init(MasterData::CharacterType characterType);
    // damage: the change of hit points; positive for healing.
    void InitFloatingDamage(MasterData::CharacterType characterType, int damage, bool isCri, bool isDodge);
    void InitInstantDeath();
    // Places consecutive texts side by side. textCount: number of earlier texts of the character.
    void FanOut(int textCount);
    void SetRandomPos();
    void OnComplete_Ani();

    void OnCreate() override;

    // ---- unused in Brisel
    void InitToleranceSpecialEffectLightning();

private:
    void ShowCritical(Engine::WorldText& text, std::ptrdiff_t letters);

    Engine::Inject<InGameManager> _inGameManager;
    std::vector<Engine::Ref<Engine::WorldText>> textDamages;  // HeroSub to MonsterAdd
    Engine::Ref<Engine::SceneObject> textDodge, textInstantDeath, textToleranceSpecialEffectLightning;
    Engine::Ref<Engine::SceneObject> criObj;  // drawn behind a critical number
    Engine::Ref<Engine::SceneObject> fan;     // parent of all texts
    Engine::Color criColor, feverColor;       // for damage to monsters
    float criScale = 1;
    std::vector<Engine::Color> _colors;  // colours of textDamages in the template
    Engine::Ref<Engine::SortingGroup> _sortingGroup;

    BOOST_DESCRIBE_CLASS(FloatingDamageController, (Engine::Component), (), (OnComplete_Ani),
                         (textDamages, textDodge, textInstantDeath, textToleranceSpecialEffectLightning,
                          criObj, fan, criColor, feverColor, criScale))
};
}  // namespace Brisel
