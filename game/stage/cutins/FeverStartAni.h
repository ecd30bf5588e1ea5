// The cut-in of a fever: wound up to the end, the hero sweeps over the screen, and in a fight he has a word
// to say.
#pragma once
#include "engine/core/Component.h"

namespace Engine {
class Animator;
class Particles;
class Text;
}  // namespace Engine
namespace MasterData {
struct HeroTable;
}

namespace Brisel {
class GamePageController;

class FeverStartAni : public Engine::Component {
public:
    void Init(GamePageController& page);
    void PlayAni(const MasterData::HeroTable& heroTable);
    void CheckTalkBox();
    void StopAni() { SetActive(false); }
    void SetDirectTrigger(const std::string& triggerName, int groupIndex);
    void SetShowMeshRenderer(Engine::SceneObject& parent, bool isShow);
    void SetActive(bool active);

    void OnCreate() override;

private:
    Engine::Ref<Engine::Particles> particleSystem;
    Engine::Ref<Engine::SceneObject> skeletonTransform, talkObj;
    Engine::Ref<Engine::Text> textTalk;
    Engine::Ref<GamePageController> _gamePageController;
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(FeverStartAni, (Engine::Component), (), (),
                         (particleSystem, skeletonTransform, talkObj, textTalk))
};
}  // namespace Brisel
