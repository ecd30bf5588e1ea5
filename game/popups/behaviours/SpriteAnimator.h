// Steps its sprite through the pictures of a group, or plays the states of a motion that is named after a block.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/render/SpriteRenderer.h"
#include "game/tables/Enums.h"

namespace Brisel::Behaviours {
class SpriteAnimator : public Engine::Component {
public:
    static bool CheckExistSpriteAnimation(const std::string& path);
    // Both take the animator; the one called last says what the states are called.
    void SetSpriteAnimation(const std::string& blockName, const std::string& path);
    void SetSpriteDecoAnimation(const std::string& blockName, const std::string& path);
    void PlayAni(MasterData::BlockAniType aniType);
    void PlayDecoAni(MasterData::BlockAniType aniType);
    // "<path>/<name>_0", "<path>/<name>_1" and so on, as many as there are.
    void SetSpriteAtlas(const std::string& name, const std::string& path);

    void OnCreate() override;
    void OnFrame() override;

private:
    bool TakeMotion(const std::string& path);
    void Play(MasterData::BlockAniType aniType);

    std::vector<Engine::Asset<Engine::Sprite>> _spriteArray;
    std::size_t _currentFrame = 0;
    float _timer = 0, _framerate = 0.1f;  // seconds; the second for each picture
    Engine::Ref<Engine::SpriteRenderer> _spriteRenderer;
    Engine::Ref<Engine::Animator> _animator;
    std::string _blockName;
    bool _enableAni = false, _enableDecoAni = false;

    BOOST_DESCRIBE_CLASS(SpriteAnimator, (Engine::Component), (), (), (_spriteArray, _framerate))
};
}  // namespace Brisel::Behaviours
