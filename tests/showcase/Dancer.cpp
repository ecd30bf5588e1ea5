/*
 * Keeps a dancer on its ring and takes it through hits, running down and return. Each step
 * advances the angle and shrinks the recoil, and Stand turns both into a position. The hit that
 * takes the last life emits onRunDown and starts RunDown; until that restores the lives, the
 * dancer stays at its angle and ignores hits.
 */
#include "tests/showcase/Dancer.h"
#include "engine/core/Application.h"
#include "engine/sound/SoundSystem.h"
#include "engine/templates/ComponentType.h"

namespace Showcase {
using namespace Engine;
ENGINE_COMPONENT(Dancer)

void Dancer::OnCreate() { Stand(); }

// One round takes 48 seconds. The figure faces its direction.
void Dancer::OnStep() {
    // This is 0.125 degrees per step. A push of 0.55 shrinks to about 0.19 within ten steps.
    constexpr float DEGREES_PER_STEP = 360 / 48.0f / 60, RECOVERY = 0.9f;
    if (IsUp()) angle += DEGREES_PER_STEP;
    _recoil = _recoil * RECOVERY;
    Stand();
}

void Dancer::Stand() {
    // Angle 0 is the left end of the ring and 90 the top, so the dancers move clockwise.
    const Vector2 place{-std::cos(angle * RADIANS) * ring.x, std::sin(angle * RADIANS) * ring.y};
    GetTransform().SetLocalPosition(place + _recoil);
    figure->GetTransform().SetLocalEulerAngles({0, std::sin(angle * RADIANS) > 0 ? 0.0f : 180.0f, 0});
}

void Dancer::Dress(Color body, Color eyes) {
    for (const char* slot : {"Body", "Leg"}) figure->SetSlotColor(slot, body);
    figure->SetSlotColor("Eyes", eyes);
}

void Dancer::Hit(Vector2 from) {
    if (!IsUp()) return;
    constexpr float PUSH = 0.55f;
    _recoil += (GetTransform().Position().XY() - from).Normalized() * PUSH;
    EffectOverrides look;
    // Starts from the current overrides, so that the flash is added to them.
    figure->GetOverrides(look);
    look.SetFloat("_HitEffectBlend", 1);  // flashes white
    figure->SetOverrides(look);
    Tween(figure->Owner()).Effect("_HitEffectBlend", 0, 0.2f);
    Tween(figure->Owner()).PunchScale({0.2f, -0.2f}, 0.25f, 4);
    ShowNumber(App().random.Range(60, 400));
    sparks->Play();
    App().Get<SoundSystem>().Play("monster_hit_defaut_01");
    if (--_life > 0) return;
    onRunDown.Emit();
    RunDown().Forget();
}

void Dancer::ShowNumber(int damage) {
    constexpr int CRITICAL = 300;
    const bool isCritical = damage >= CRITICAL;
    number->SetText(std::to_string(damage) + (isCritical ? "!" : ""));
    number->color = isCritical ? Color{1, 0.824f, 0.239f, 1} : Color();
    for (TweenAnimation* part : number->Owner().GetAllBelow<TweenAnimation>()) part->Restart();
}

Task<> Dancer::RunDown() {
    Animator& animator = figure->Owner().Need<Animator>();
    animator.Play("Die");
    cogs->Play();
    App().Get<SoundSystem>().Play("pickup_clover");
    co_await Delay(0.2);
    co_await Tween(figure->Owner()).Effect("_FadeAmount", 1, 0.6f);
    co_await Delay(1.5);

    // Returns with a brass glow.
    EffectOverrides glow;
    glow.SetColor("_OutlineColor", {1, 0.761f, 0.239f, 1});
    glow.SetFloat("_OutlineAlpha", 1);
    glow.SetFloat("_OutlineWidth", 9);
    glow.SetFloat("_FadeAmount", 1);
    figure->SetOverrides(glow);
    animator.Play("Move");
    co_await Tween(figure->Owner()).Effect("_FadeAmount", -0.1f, 0.5f);
    // The dancer can be hit again from here on, about 2.8 s after it ran down, while its glow
    // still fades.
    _life = 3;
    co_await Tween(figure->Owner()).Effect("_OutlineAlpha", 0, 0.8f);
}
}  // namespace Showcase
