// The background of the battle: the ground of the floor's place in the tint of the floor; the stone in the
// centre, which differs for idle play, normal floors and boss floors; and the moving light.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
BOOST_DEFINE_ENUM_CLASS(BgStoneType, Idle, StageNormal, StageBoss)

class BackGroundController : public Engine::Component {
public:
    // A task, so that a floor missing in StageTable is logged and does not stop the caller.
    Engine::Task<> SetBackground(MasterData::GameMode gameMode, int stage);
    void SetStone(BgStoneType bgStoneType);
    int BackgroundCount() const { return static_cast<int>(bgRenderers.size()); }

    void OnCreate() override;

    // ---- unused in Brisel
    void SetBossWarning() {}
    void SetBossBg() {}

private:
    std::vector<Engine::Ref<Engine::SpriteRenderer>> bgRenderers;  // by BgType, which counts from 1
    Engine::Ref<Engine::SceneObject> smokeTransform;
    std::vector<Engine::Ref<Engine::SceneObject>> stones;  // by BgStoneType
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(BackGroundController, (Engine::Component), (), (),
                         (bgRenderers, smokeTransform, stones))
};
}  // namespace Brisel
