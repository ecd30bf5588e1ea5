// Plays a sequence of sprites, or states of a motion that are named after a block.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/render/SpriteRenderer.h"
#include "game/tables/Enums.h"

namespace Brisel::Behaviours {
class SpriteAnimator : public Engine::Component {
public:
    static bool CheckExistSpriteAnimation(const std::string& path);
    // Both replace the animator's motion; the last call sets the prefix of the state names.
    void SetSpriteAnimation(const std::string& blockName, const std::string& path);
    void SetSpriteDecoAnimation(const std::string& blockName, const std::string& path);
    void PlayAni(MasterData::BlockAniType aniType);
    void PlayDecoAni(MasterData::BlockAniType aniType);
    // Loads "<path>/<name>_0", "<path>/<name>_1" and so on, until one does not exist.
    void SetSpriteAtlas(const std::string& name, const std::string& path);

    void OnCreate() override;
    void OnFrame() override;

private:
    bool TakeMotion(const std::string& path);
    void Play(MasterData::BlockAniType aniType);

    std::vector<Engine::Asset<Engine::Sprite>> _spriteArray;
    std::size_t _currentFrame = 0;
    float _timer = 0, _framerate = 0.1f;  // seconds; _framerate is the time for each sprite
    Engine::Ref<Engine::SpriteRenderer> _spriteRenderer;
    Engine::Ref<Engine::Animator> _animator;
    std::string _blockName;
    bool _enableAni = false, _enableDecoAni = false;

    BOOST_DESCRIBE_CLASS(SpriteAnimator, (Engine::Component), (), (), (_spriteArray, _framerate))
};
}  // namespace Brisel::Behaviours
