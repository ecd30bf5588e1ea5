// Animation at the start of a fever: the hero sweeps over the screen, and in a fight also says a line.
#pragma once
#include "engine/core/Forward.h"
#include "game/battle/AnimatedObject.h"
#include "game/tables/Forward.h"

namespace Brisel {
class GamePageController;

class FeverStartAni : public AnimatedObject {
public:
    void Init(GamePageController& page);
    void PlayAni(const MasterData::HeroTable& heroTable);
    void CheckTalkBox();
    void StopAni() { SetActive(false); }
    void SetDirectTrigger(const std::string& triggerName, int groupIndex);
    void SetShowMeshRenderer(Engine::SceneObject& parent, bool isShow);  // unused in Brisel

private:
    Engine::Ref<Engine::Particles> particleSystem;
    Engine::Ref<Engine::SceneObject> talkObj;
    Engine::Ref<Engine::Text> textTalk;
    Engine::Ref<GamePageController> _gamePageController;

    BOOST_DESCRIBE_CLASS(FeverStartAni, (AnimatedObject), (), (), (particleSystem, talkObj, textTalk))
};
}  // namespace Brisel
