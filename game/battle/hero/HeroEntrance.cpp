/*
 * Hides the hero, waits, shows him again and only then lets him act. HeroManager::OnStep skips the
 * hero until isAppearShow is true, which Appear sets as its last act. The hidden time is filled by
 * PlayEntranceEffect in manual play or on request, and by a short wait otherwise.
 */
#include "game/battle/hero/HeroEntrance.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/effects/ParticleAndDestroy.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/InGameManager.h"
#include "game/run/HeroFlags.h"
#include "game/services/AudioHelper.h"

namespace Brisel {
using namespace Engine;
using Helper::HeroFlags;
ENGINE_COMPONENT(HeroEntrance)

void HeroEntrance::OnCreate() { _hero = &Owner().Need<HeroController>(); }

Task<> HeroEntrance::Appear() {
    _inGameManager->ResetCameraFov();
    _hero->isAppearShow = HeroFlags::Get().IsHeroAppear = false;
    _hero->SetShowHeroMeshRenderer(Owner(), false);
    // Reading and clearing the request together makes it count for one entrance. With the effect
    // the waits total 1.21 seconds, without it 0.6.
    const bool isEffectRequested = std::exchange(HeroFlags::Get().isShowHeroAppearEffect, false);
    if (isEffectRequested || _inGameManager->Page().GetGameMode() == MasterData::GameMode::Manual)
        co_await PlayEntranceEffect();
    else
        co_await Delay(0.1, _inGameManager->Token());  // in camp, the hero is hidden only briefly

    _hero->SetShowHeroMeshRenderer(Owner(), true);
    // A fever may be active at this point, so the pose has to match it.
    _hero->SetDirectTrigger(HeroFlags::Get().isHeroFever ? "IdleFever" : "Idle");
    _inGameManager->StartCameraAni();
    co_await Delay(0.5, _inGameManager->Token());  // the player sees the hero before it moves
    _hero->isAppearShow = HeroFlags::Get().IsHeroAppear = true;
}

Task<> HeroEntrance::PlayEntranceEffect() {
    Helper::AudioHelper::Play(Helper::Fx::character_appear);
    co_await Delay(0.01, _inGameManager->Token());  // a frame without the hero
    SceneObject& effect = _inGameManager->LoadEffect("Hero_Dragon_Appear", *_inGameManager->projectileParent);
    effect.transform.SetPosition(GetTransform().Position());
    effect.Need<ParticleAndDestroy>().Play(*_inGameManager);
    co_await Delay(0.7, _inGameManager->Token());  // until the parcel of the effect bursts
}
}  // namespace Brisel
