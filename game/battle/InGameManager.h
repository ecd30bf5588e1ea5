// The root of the battle: one for each game scene, injected into everything that fights. It holds the
// battle's camera, its hero and monster managers, the limits of the field and the parents of what is spawned;
// it spawns and takes back every battle object; and it owns the cancellation by which a battle ends all its
// waits at once.
#pragma once
#include <optional>
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "engine/resources/Resources.h"
#include "game/battle/BattlePage.h"
#include "game/battle/BattleValues.h"
#include "game/battle/GameSettingsInstaller.h"
#include "game/tables/GameDefine.h"

namespace VelmorGames::Utility {
class PrefabSystem;
}
namespace Brisel {
class BackGroundController;
class BaseCharacter;
class HeroManager;
class MonsterManager;
class VelmorVariableJoystick;

class InGameManager : public Engine::Component, public Engine::Installer {
public:
    void Install(Engine::Container& container) override { container.Bind(*this); }

    // ---- a stage, on behalf of the game page
    void InitGame(BattlePage& page);  // joystick, hero and monsters are ready when it returns
    void Play();
    void ClearStage();  // everybody rests or goes
    void ClearField();  // so does what they have left there
    void SetActiveJoystick(bool active);

    // ---- cancellation. Battle waits take the token that is current when they begin.
    void CreateCTS();
    void CancelCTS();
    const Engine::CancellationToken& Token() const { return _token; }
    void BeginRun() { ++_runNumber; }  // the hero's bonuses of the former one are over
    // A bonus of the hero's equipment for some seconds. It ends by itself, whatever becomes of the character
    // that caused it; one that is at work already goes on as it is.
    void ActivateAbilityFor(MasterData::EquipmentSpecialAbilityType type, float value, float seconds);

    // ---- camera
    void ResetCameraFov();
    void StartCameraAni();
    void EndCameraAni();

    // ---- battle objects, by template name: active and at the parent's origin when they come
    Engine::SceneObject& LoadCharacter(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadHeroEquipment(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadDropItem(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadFloatingDamage(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadProjectile(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadEffect(const std::string& name, Engine::SceneObject& parent);
    void Despawn(Engine::Ref<Engine::SceneObject> object);  // nothing if it is gone or parked already
    void DespawnAllBelow(const Engine::SceneObject& parent);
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
    BattlePage& Page() { return gamePage ? *gamePage : _noPage; }
    Engine::Ref<BattlePage> gamePage;
    std::vector<Engine::Ref<Engine::SceneObject>> etcList;  // on the field without a manager of their own
    BattleValues values;
    int damageFloatingOrderIndex = 0;  // drawing order of the next number
    bool isClear = false;              // the stage has ended: the hero's hit points rest and no wave comes

private:
    void LerpFieldOfView(float Engine::Vector2::*toFOV, float duration);
    void DrawBurstAngles(int count);
    void CreateHero();
    Engine::SceneObject& Spawn(Define::ResourceCategoryName category, const std::string& name,
                               Engine::SceneObject& parent);

    Engine::Inject<VelmorGames::Utility::PrefabSystem> _prefabSystem;
    std::optional<Engine::CancellationSource> _cts;
    Engine::CancellationToken _token;                    // of _cts, or of the last one that was cancelled
    std::vector<int> _specialEffectProjectileAngleList;  // whole degrees
    BattlePage _noPage;
    int _runNumber = 0;  // grows whenever the hero begins anew

    BOOST_DESCRIBE_CLASS(InGameManager, (Engine::Component),
                         (inGameCamera, cameraFovValues, backGroundController, monsterManager, heroManager,
                          characterLimit, cameraLimit, monsterRandomMoveLimit, monsterEscapeMoveLimit,
                          etcParent, floatingDamageParent, projectileParent, dropItemParent,
                          gameSettingsInstaller),
                         (), ())
};
}  // namespace Brisel
