/*
 * Shows hit points by scaling two sprites. SetHp sets the front one at once and tweens the back
 * one, whose arrival makes the character check its defeat. Init must come first to supply that
 * character.
 */
#include "game/battle/BaseMiniHpBar.h"
#include "engine/animation/Tween.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseCharacter.h"

namespace Brisel {
ENGINE_COMPONENT(BaseMiniHpBar)

void BaseMiniHpBar::OnCreate() { _maxHpScale = spriteHpBars.at(BACK)->GetTransform().LocalScale().x; }

void BaseMiniHpBar::InitHp() {
    _maxHp = _baseCharacter->startHp;
    for (const auto& bar : spriteHpBars) bar->GetTransform().SetLocalScale({_maxHpScale, 1, 1});
    if (_baseCharacter->IsHero()) SetActive(false);
}

void BaseMiniHpBar::SetHp(float hp) {
    if (_baseCharacter->IsHero()) SetActive(hp < _maxHp);
    // With 30 of 120 hit points and a full scale of 2, the result is 0.5; a maximum of zero gives
    // an empty bar.
    const float scale = _maxHp > 0 ? hp / _maxHp * _maxHpScale : 0;
    spriteHpBars[FRONT]->GetTransform().SetLocalScale({scale, 1, 1});
    Tween(spriteHpBars[BACK])
        .Scale({scale, 1}, _moveTime)
        .Ease(Engine::Ease::Linear)
        .OnComplete(*_baseCharacter, [this] { OnComplete_Move(); });
}

void BaseMiniHpBar::OnComplete_Move() { _baseCharacter->CheckDie(); }
}  // namespace Brisel
