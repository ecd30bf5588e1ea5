// The root of the battle, one per game scene, injected into all battle components. It holds the camera, the
// hero and monster managers, the limits of the field and the parents of spawned objects. It spawns and
// despawns all battle objects, and owns the cancellation token that ends all delays of a battle at once.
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

namespace VelmorGames::Utility {
class PrefabSystem;
}
namespace Brisel {
class BackGroundController;
class BaseCharacter;
class DropItemManager;
class HeroManager;
class MonsterManager;
class VelmorVariableJoystick;

class InGameManager : public Engine::Component, public Engine::Installer {
public:
    void Install(Engine::Container& container) override { container.Bind(*this); }

    // ---- a floor; called by the game page
    void InitGame(BattlePage& page);  // joystick, hero and monsters are ready when it returns
    void Play();
    void ClearStage();  // stops the hero and removes the monsters
    void ClearField();  // removes drop items, puddles, bullets and effects
    void SetActiveJoystick(bool active);

    // ---- cancellation. A delay uses the token that is current when it starts.
    void CreateCTS();
    void CancelCTS();
    const Engine::CancellationToken& Token() const { return _token; }

    // ---- camera
    void ResetCameraFov();
    void StartCameraAni();
    void EndCameraAni();

    // ---- battle objects, by template name. They are spawned active, at the parent's origin.
    Engine::SceneObject& LoadCharacter(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadHeroEquipment(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadDropItem(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadFloatingDamage(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadProjectile(const std::string& name, Engine::SceneObject& parent);
    Engine::SceneObject& LoadEffect(const std::string& name, Engine::SceneObject& parent);
    void Despawn(Engine::Ref<Engine::SceneObject> object);  // no effect if destroyed or already in its pool
    void DespawnAllBelow(const Engine::SceneObject& parent);
    void CreateHitEffect(Engine::Vector3 pos, const std::string& hitEffectName);
    void CreatePoisoningPool(Engine::Vector3 pos, float attackDuration, float attackDamage);
    void CreateSpecialEffectProjectile(BaseCharacter& monster, float damage, int projectileAmount,
                                       const std::string& projectileName);
    void ClearFloatingDamageParent();
    void DestroyEtc(Engine::SceneObject& item);
    void DestroyEtcAll();

    // ---- set in the scene
    Engine::Ref<Engine::Camera> inGameCamera;
    Engine::Vector2 cameraFovValues;  // outside play, during play
    Engine::Ref<BackGroundController> backGroundController;
    Engine::Ref<MonsterManager> monsterManager;
    Engine::Ref<HeroManager> heroManager;
    Engine::Ref<DropItemManager> dropItemManager;
    Engine::Rect characterLimit, cameraLimit;  // of the hero, of the camera
    Engine::Rect monsterRandomMoveLimit, monsterEscapeMoveLimit;
    Engine::Ref<Engine::SceneObject> etcParent, floatingDamageParent, projectileParent, dropItemParent;

    Engine::Asset<GameSettingsInstaller> gameSettingsInstaller;

    // ---- state of the battle
    Engine::Ref<VelmorVariableJoystick> joystick;
    BattlePage& Page() { return gamePage ? *gamePage : _defaultPage; }
    Engine::Ref<BattlePage> gamePage;
    std::vector<Engine::Ref<Engine::SceneObject>> etcList;  // objects that no other manager tracks
    BattleValues values;
    int damageFloatingOrderIndex = 0;  // drawing order of the next damage number
    bool isClear = false;  // the floor has ended: the hero's hit points are fixed, and no monsters appear

private:
    // toFOV: the member of cameraFovValues that the camera approaches.
    void LerpFieldOfView(float Engine::Vector2::*toFOV, float seconds);
    void PickBurstAngles(int count);
    void CreateHero();

    Engine::Inject<VelmorGames::Utility::PrefabSystem> _prefabSystem;
    std::optional<Engine::CancellationSource> _cts;
    Engine::CancellationToken _token;                    // of _cts, or of the last one that was cancelled
    std::vector<int> _specialEffectProjectileAngleList;  // whole degrees
    BattlePage _defaultPage;

    BOOST_DESCRIBE_CLASS(InGameManager, (Engine::Component),
                         (inGameCamera, cameraFovValues, backGroundController, monsterManager, heroManager,
                          dropItemManager, characterLimit, cameraLimit, monsterRandomMoveLimit,
                          monsterEscapeMoveLimit, etcParent, floatingDamageParent, projectileParent,
                          dropItemParent, gameSettingsInstaller),
                         (), ())
};
}  // namespace Brisel
