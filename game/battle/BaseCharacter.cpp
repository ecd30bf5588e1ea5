/*
 * Keeps the hit points and visuals that hero and monsters share. InitHp and SetHpRate store the
 * hit points, update the small health bar and then call OnHpChanged, so that the derived class
 * reacts to finished values. InitCommon must run before them, because the bar reads the character
 * it was linked to. Flash, fade-out and aura outline all write to the same effects of the figure.
 * Floating numbers and words share CreateFloatingText, which spawns and places them.
 */
#include "game/battle/BaseCharacter.h"
#include "engine/animation/Figure.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/RigidBody.h"
#include "game/battle/BaseMiniHpBar.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/FloatingDamageController.h"
#include "game/battle/InGameManager.h"
#include "packages/utility/TweenExt.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using VelmorGames::Utility::Util;

// ---- defaults, which only one side overrides

void BaseCharacter::SetDamage(int, bool, float, Vector3, SpecialAbility) {}
void BaseCharacter::SetActiveMonsterSpecialEffect(MonsterAbilityType, bool, float) {}
void BaseCharacter::SetSpecialStatus(SpecialAbility, float, float, float) {}

// A pooled character must not start its next use with the auras of the last one.
void BaseCharacter::OnReturnToPool() { _magicOutlineList.clear(); }

void BaseCharacter::InitCommon() {
    baseMiniHpBar->Init(*this);
    bodyCollider->Init(*this);
}

// ---- hit points

void BaseCharacter::InitHp(int hp) {
    // startHp must be set before the bar's InitHp, which takes it as its maximum.
    startHp = _maxHp = _nowHp = static_cast<float>(hp);
    baseMiniHpBar->InitHp();
    OnHpChanged();
}

void BaseCharacter::SetMaxHp(int maxHp) {
    _maxHp = static_cast<float>(maxHp);
    baseMiniHpBar->SetMaxHp(maxHp);
}

void BaseCharacter::SetHpRate(float hpRate) {
    // With a maximum of 200, a rate of 25 gives 50 hit points; the bar applies the same percentage
    // to its own maximum.
    _nowHp = _maxHp * hpRate / 100;
    baseMiniHpBar->SetHpRate(hpRate);
    OnHpChanged();
}

// ---- appearance

void BaseCharacter::InitCharacterColor(Color eye, Color body) {
    monsterEyeColor = eye;
    SetEyeColor();
    monsterBodyColor = body;
    SetBodyColor();
}

void BaseCharacter::SetColor(Color color) { _skeleton->color = color; }
void BaseCharacter::SetOrder(int order) { _skeleton->order = order; }

Color BaseCharacter::GetRandomColor() {
    const auto& settings = *_inGameManager->gameSettingsInstaller;
    return Util::RandomRange(0.0f, 1.0f) < 0.5f ? settings.outlineColor_Atk : settings.outlineColor_HP;
}

Vector3 BaseCharacter::GetRandomHitPos() const {
    // The point lies in a square around the hit centre, not strictly in the circle: centre (2, 1)
    // and radius 0.5 give x from 1.5 to 2.5 and y from 0.5 to 1.5.
    const Vector3 center = hitTransform->transform.Position();
    const auto* circle = dynamic_cast<const CircleCollider*>(bodyCollider->collider.Get());
    const float radius = circle ? circle->Radius() : 0.5f;
    const float x = Util::RandomRange(center.x - radius, center.x + radius);
    return {x, Util::RandomRange(center.y - radius, center.y + radius), 0};
}

void BaseCharacter::SetFreeze(bool isActive) {
    if (auto* body = Owner().Get<RigidBody>()) body->SetFrozen(isActive);
}

// ---- effects of the renderer

void BaseCharacter::SetHit() {
    if (auto* squash = skeletonTransform->Get<TweenAnimation>())
        VelmorGames::TweenExt::DORestartAllByIdEx(*squash, "Hit");
    // The flash runs on by itself, so the caller does not wait 0.2 s for its end.
    Flash().Forget();
}

Task<> BaseCharacter::Flash() {
    Effects& effects = _skeleton->ChangeEffects();
    effects.hitEffectColor = {1, 1, 1, 1};
    effects.hitEffectBlend = 1;
    co_await Delay(0.2, _inGameManager->Token());
    _skeleton->ResetEffects();
}

Task<> BaseCharacter::SetKnockbackDie(float duration) {
    co_await Delay(0.15, _inGameManager->Token());  // first the body slides away visibly
    const double start = GameSeconds();
    // A duration of zero skips the loop, so the division below never sees it.
    while (duration > GameSeconds() - start) {
        const float progress = Clamp01(static_cast<float>(GameSeconds() - start) / duration);
        // Progress 0, 0.5 and 1 give -0.1, 0.45 and 1.
        _skeleton->ChangeEffects().dissolveAmount = progress * 1.1f - 0.1f;  // from intact to gone
        co_await NextFrame(_inGameManager->Token());
    }
    _skeleton->ResetEffects();
}

void BaseCharacter::DrawMagicOutline(MonsterAbilityType type) {
    const auto& settings = *_inGameManager->gameSettingsInstaller;
    Effects& effects = _skeleton->ChangeEffects();
    effects.outlineAlpha = 1;
    effects.outlineColor =
        type == MonsterAbilityType::MagicPower ? settings.outlineColor_Atk : settings.outlineColor_HP;
    effects.outlineWidth = settings.outlineWidth;
}

void BaseCharacter::SetMagicOutline(bool active, MonsterAbilityType type) {
    if (active) {
        _magicOutlineList.push_back(type);
    } else {
        // A type is listed once per activation, so switching off removes just its newest entry: A,
        // B, A without A becomes A, B, and B is drawn. The base of a reverse iterator is one
        // element further on, hence the std::next when erasing.
        const auto newest = std::find(_magicOutlineList.rbegin(), _magicOutlineList.rend(), type);
        if (newest == _magicOutlineList.rend())
            _magicOutlineList.clear();  // the call only resets a pooled monster
        else
            _magicOutlineList.erase(std::next(newest).base());
    }
    _magicOutlineList.empty() ? _skeleton->ResetEffects() : DrawMagicOutline(_magicOutlineList.back());
}

// ---- floating numbers and words

FloatingDamageController* BaseCharacter::CreateFloatingText() {
    SceneObject& text =
        _inGameManager->LoadFloatingDamage("FloatingDamage", *_inGameManager->floatingDamageParent);
    char name[32];  // no std::string: each hit would allocate memory
    const int number = _inGameManager->damageFloatingOrderIndex;
    // format_to returns the end of the text, which is needed because it writes no terminating
    // zero. The prefix has 15 characters and an int at most 11, so 32 are enough.
    text.SetName({name, fmt::format_to(name, "FloatingDamage_{}", number)});
    auto* controller = text.Get<FloatingDamageController>();
    if (!controller || !floatingDamagePos) {
        // The text is already spawned at this point, so it has to go back to the manager before
        // null is returned.
        _inGameManager->Despawn(&text);
        return nullptr;
    }
    text.transform.SetPosition(floatingDamagePos->transform.Position());
    // The first text of this character gets 0, the next one 1, and so on.
    controller->FanOut(_floatingTextCount++);
    return controller;
}

void BaseCharacter::SetFloatingDamage(int damage, bool isCri, bool isDodge) {
    if (auto* text = CreateFloatingText()) text->InitFloatingDamage(characterType, damage, isCri, isDodge);
}
void BaseCharacter::SetFloatingInstantDeath() {
    if (auto* text = CreateFloatingText()) text->InitInstantDeath();
}
void BaseCharacter::SetFloatingToleranceSpecialEffectLightning() {
    if (auto* text = CreateFloatingText()) text->InitToleranceSpecialEffectLightning();
}
}  // namespace Brisel
