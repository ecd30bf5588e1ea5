// The root of the battle: one for each game scene, injected into everything that fights. It holds the battle's
// camera, its hero and monster managers, the limits of the field and the parents of what is spawned; it spawns and
// takes back every battle object; and it owns the cancellation by which a battle ends all its waits at once.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/SceneObject.h"
#include "engine/resources/Resources.h"
#include "game/helpers/GameDefine.h"
#include <optional>

namespace Engine {
class Camera;
}
namespace VelmorGames::Utility {
class PrefabSystem;
}
namespace Brisel::ViewModel {
class PlayerViewModel;
}

namespace Brisel {
class BackGroundController;
class BaseCharacter;
class GamePageController;
class GameSettingsInstaller;
class HeroManager;
class MonsterManager;
class VelmorVariableJoystick;

class InGameManager : public Engine::Component {
public:
    // ---- a stage, on behalf of the game page
    Engine::Task<> InitGame(GamePageController& page);
    void Play();
    void ClearStage();
    void SetActiveJoystick(bool active);

    // ---- cancellation. Battle waits take the token that is current when they begin.
    void CreateCTS();
    void CancelCTS();
    Engine::CancellationToken Token() const;
    // Grows with every restart inside the scene. What waits across one compares it and gives up.
    int RunNumber() const { return _runNumber; }
    void BeginRun() { ++_runNumber; }

    // ---- camera
    void ResetCameraFov();
    void StartCameraAni();
    void EndCameraAni();

    // ---- battle objects, by template name
    Engine::SceneObject& LoadCharacter(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadEffect(const std::string& name, Engine::SceneObject& parent);
    void Despawn(Engine::SceneObject* object);  // nothing if it is gone or parked already
    void CreateHitEffect(Engine::Vector3 pos, const std::string& hitEffectName);
    void CreatePoisoningPool(Engine::Vector3 pos, float attackDuration, float attackDamage);
    void CreateSpecialEffectProjectile(BaseCharacter& monster, float damage, int projectileAmount,
                                       const std::string& projectileName);
    void ClearFloatingDamageParent();
    void DestroyEtc(Engine::SceneObject& item);
    void DestroyEtcAll();

    // ---- parts, named in the scene
    Engine::Ref<Engine::Camera> inGameCamera;
    Engine::Vector2 cameraFovValues;  // at rest, in play
    Engine::Ref<BackGroundController> backGroundController;
    Engine::Ref<MonsterManager> monsterManager;
    Engine::Ref<HeroManager> heroManager;
    Engine::Rect characterLimit, cameraLimit;  // of the hero, of the camera
    Engine::Rect monsterRandomMoveLimit, monsterEscapeMoveLimit;
    Engine::Ref<Engine::SceneObject> etcParent, floatingDamageParent, projectileParent, dropItemParent;

    Engine::Asset<GameSettingsInstaller> gameSettingsInstaller;
    Engine::Ref<VelmorVariableJoystick> joystick;
    Engine::Ref<GamePageController> gamePageController;
    bool isClear = false;  // the stage has ended: the hero's hit points rest and no wave comes

private:
    void LerpFieldOfView(float toFOV, float duration);
    Engine::SceneObject& Spawn(Define::ResourceCategoryName category, const std::string& name,
                               Engine::SceneObject& parent);

    Engine::Inject<VelmorGames::Utility::PrefabSystem> _prefabSystem;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    std::optional<Engine::CancellationSource> _cts;
    std::vector<Engine::Ref<Engine::SceneObject>> etcList;  // on the field without a manager of their own
    int _runNumber = 0;

    BOOST_DESCRIBE_CLASS(InGameManager, (Engine::Component),
                         (inGameCamera, cameraFovValues, backGroundController, monsterManager, heroManager,
                          characterLimit, cameraLimit, monsterRandomMoveLimit, monsterEscapeMoveLimit, etcParent,
                          floatingDamageParent, projectileParent, dropItemParent, gameSettingsInstaller),
                         (), ())
};
}  // namespace Brisel
