/*
 * Offers two independent ways to animate. Sprites from an atlas are advanced by OnFrame, while
 * block motions are played by the animator under a state name built from the block and the type.
 * Normal and decoration motions share one animator and one name prefix, but each has its own flag
 * for whether its last load succeeded.
 */
#include "extras/game/behaviours/SpriteAnimator.h"
#include "engine/base/Format.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Brisel::Behaviours {
using namespace Engine;
using MasterData::BlockAniType;
ENGINE_COMPONENT(SpriteAnimator)

void SpriteAnimator::OnCreate() {
    _spriteRenderer = Owner().Get<SpriteRenderer>();
    _animator = Owner().Get<Animator>();
}

bool SpriteAnimator::CheckExistSpriteAnimation(const std::string& path) {
    return App().resources.Load<Motion>(path) != nullptr;
}

bool SpriteAnimator::TakeMotion(const std::string& path) {
    const auto motion = App().resources.Load<Motion>(path);
    // A failed load leaves the previous motion in the animator; the caller's flag then blocks
    // playing for its kind.
    if (motion) _animator->motion = motion;
    return motion != nullptr;
}

void SpriteAnimator::SetSpriteAnimation(const std::string& blockName, const std::string& path) {
    _enableAni = TakeMotion(path);
    if (_enableAni) _blockName = blockName;
}

void SpriteAnimator::SetSpriteDecoAnimation(const std::string& blockName, const std::string& path) {
    _enableDecoAni = TakeMotion(path);
    // For a block "Stone" the state names begin with "Stone_Deco_", after SetSpriteAnimation with
    // "Stone_".
    if (_enableDecoAni) _blockName = blockName + "_Deco";
}

void SpriteAnimator::Play(BlockAniType aniType) { _animator->Play(_blockName + "_" + ToText(aniType)); }
void SpriteAnimator::PlayAni(BlockAniType aniType) {
    if (_enableAni) Play(aniType);
}
void SpriteAnimator::PlayDecoAni(BlockAniType aniType) {
    if (_enableDecoAni) Play(aniType);
}

void SpriteAnimator::SetSpriteAtlas(const std::string& name, const std::string& path) {
    _spriteArray.clear();
    // The number of sprites loaded so far is the next index, so a gap in the numbering ends the
    // sequence.
    while (auto picture =
               App().resources.Load<Sprite>(Format("{0}/{1}_{2}", path, name, _spriteArray.size())))
        _spriteArray.push_back(std::move(picture));
}

// Advances at most one sprite a frame, even after a long one.
void SpriteAnimator::OnFrame() {
    // Also keeps the modulo below from dividing by zero.
    if (_spriteArray.empty()) return;
    _timer += static_cast<float>(App().time.frameLength);
    if (_timer < _framerate) return;
    // Keeps the remainder, so the pace holds on average: with frames of 0.04 s, the third reaches
    // 0.12, advances and leaves 0.02.
    _timer -= _framerate;
    // The modulo also brings an index from a longer, earlier atlas back into range: from 7 with 3
    // sprites, the next is 2.
    _currentFrame = (_currentFrame + 1) % _spriteArray.size();
    _spriteRenderer->sprite = _spriteArray[_currentFrame];
}
}  // namespace Brisel::Behaviours
