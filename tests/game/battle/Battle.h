// A battle for tests: the hero, a page that records calls, and dummy monsters that take hits but do not
// attack. It uses the game's own tables, so tests compare with the values of the view models.
#pragma once
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "game/battle/BaseMiniHpBar.h"
#include "game/battle/BattleTemplates.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/weapons/HeroWeapon.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/TsvTableData.h"
#include "packages/logging/Log.h"
#include "packages/utility/PrefabSystem.h"
#include "tests/Play.h"

namespace Brisel {
// Stands in for the battle page. Calls from the battle end up in a log or a counter, and the
// answers come from plain fields that a test can set. The remaining time stays at its value unless
// a test changes it.
struct TestPage : BattlePage {
    VelmorVariableJoystick* GetJoystick() override { return joystick; }
    bool IsTutorialActive() const override { return isTutorial; }
    void ReviveHeroFromStageMode() override { log.push_back("revive"); }
    void RestartIdleModePlay() override { log.push_back("restart idle"); }
    void OpenGameOver(HeroController&) override { log.push_back("game over"); }
    void PlayAniGetBossBox() override { log.push_back("boss box"); }
    float GetRemainTime() const override { return remainTime; }
    void SetStageClear() override { ++stagesCleared; }
    // Adds 1 when the banner appears and 0 when it goes, so it counts banners, not calls.
    void PlayBossTextAni(bool isAppear) override { bannersShown += isAppear; }

    VelmorVariableJoystick* joystick = nullptr;
    bool isTutorial = false;
    float remainTime = 60;
    int bannersShown = 0, stagesCleared = 0;
    std::vector<std::string> log;
    BOOST_DESCRIBE_CLASS(TestPage, (BattlePage), (), (), ())
};

// Keeps the controller's type and place in the battle but replaces its behaviour: hits, hit point
// changes and statuses are recorded for the tests to compare.
struct DummyMonster : MonsterController {
    // Calls the creation step of BaseCharacter directly, which skips the one of MonsterController.
    void OnCreate() override { BaseCharacter::OnCreate(); }
    void OnStep() override {}
    // Call this once the object is in the scene. Fractions of hp are cut off.
    void SetUp(float hp) {
        characterType = MasterData::CharacterType::Monster;
        InitCommon();
        InitHp(static_cast<int>(hp));
    }
    // A hit is entered in both lists, since AddHp records it too. Changes that reach AddHp by
    // another way are found in changes only. Damage is negative.
    void SetDamage(int add, bool isCri, float, Engine::Vector3, SpecialAbility) override {
        hits.push_back(add);
        AddHp(add, isCri);
    }
    void AddHp(int add, bool isCri = false, bool = true, bool = false) override {
        // The points stay between 0 and the maximum, but the list keeps the full amount: with 3
        // points left, -10 leads to 0 and is recorded as -10.
        _nowHp = std::clamp(_nowHp + static_cast<float>(add), 0.0f, _maxHp);
        changes.push_back(add);
        SetFloatingDamage(add, isCri);
        SetHit();
        baseMiniHpBar->SetHp(_nowHp);
    }
    // Statuses are noted, not carried out. Only instant death has an effect, and it sets the
    // points to 0 without an entry in changes.
    void SetSpecialStatus(SpecialAbility ability, float value, float damage, float) override {
        statuses.push_back(ability);
        statusValues.push_back({value, damage});
        if (ability == SpecialAbility::InstantDeath && !isImmune) _nowHp = 0;
    }
    void SetOffSpecialStatus(SpecialAbility) override { ++endedStatuses; }
    bool IsMonsterBoss() override { return isBoss; }
    int GetBodyAtk() override { return contactAtk; }

    bool isBoss = false, isImmune = false;
    // With 0 the monster does no harm by touch, so tests of contact damage set it first.
    int contactAtk = 0, endedStatuses = 0;
    std::vector<int> hits, changes;  // damage of hits; all changes of its hit points
    std::vector<SpecialAbility> statuses;
    std::vector<std::pair<float, float>> statusValues;
    BOOST_DESCRIBE_CLASS(DummyMonster, (MonsterController), (), (), ())
};

constexpr int PAPER_KNIFE = 1101022;

// Sets up a whole battle in its constructor but does not begin it. Tests can add equipment or
// change the page between construction and Start, so that the battle begins with it.
class Battle {
public:
    using GameMode = MasterData::GameMode;
    explicit Battle(GameMode mode = GameMode::Manual, int heroWeapon = PAPER_KNIFE) {
        Log::SetLevel(Log::LogLevel::Warning);
        MasterData::TsvTableData::Initialize("MasterData");
        MasterData::TsvTableData::Load();
        // The view models and the pools have to be bound before they are resolved or used by the
        // battle spawned at the end.
        auto& project = play.app.project;
        project.BindSingle<ViewModel::PlayerViewModel>();
        project.BindSingle<ViewModel::EquipmentViewModel>();
        auto& pools =
            play.app.scenes.Persistent().AddChild("Pools").Add<VelmorGames::Utility::PrefabSystem>();
        project.Bind(pools);
        RegisterBattleTemplates(pools);
        player = &project.Resolve<ViewModel::PlayerViewModel>();
        player->Initialize();
        stats = &project.Resolve<ViewModel::EquipmentViewModel>();
        stats->Initialize();
        Helper::DataHelper::SetHeroIndex(1);
        Equip(heroWeapon);
        // Lies beyond the first floors, which start with a half-filled fever gauge in manual mode.
        player->SetSelectStage(10);

        page = &play.app.scenes.Current().root.AddChild("Page").Add<TestPage>();
        // Set before the battle is spawned, so its components find the right mode from their
        // creation on.
        Helper::RunState::Get().gameMode = mode;
        root = &play.app.Spawn("Character/Battle").Need<InGameManager>();
    }
    // Starts the battle and completes the hero's entrance.
    Battle& Start() {
        // Hands over the page before play begins. Time runs only after the flow of monsters has
        // been stopped, so the entrance ends on an empty field.
        root->InitGame(*page);
        root->Play();
        root->monsterManager->SetFlowTime(false);  // no monsters appear by themselves
        play.Run(1.4);
        return *this;
    }
    HeroController& Hero() { return *root->heroManager->heroController; }
    HeroWeapon& Weapon(std::size_t index = 0) { return *Hero().weaponManager->Weapons().at(index); }
    void Equip(int item) { stats->AddHeroEquipmentModelData(item, true); }
    void AddStageWeapon(int weapon) {
        stats->AddStageEquipmentModelData(MasterData::EquipmentType::StageWeapon, weapon);
    }
    void Run(double seconds) { play.Run(seconds); }
    void PlaceHero(Engine::Vector3 place) { Hero().GetTransform().SetPosition(place); }

    // Adds a monster at the given place, with enough hit points by default to outlast ordinary
    // fights. The returned reference belongs to the scene.
    DummyMonster& AddMonster(Engine::Vector3 place, float hp = 100'000) {
        // Several references point to the same few parts: Body serves as collider, hit point and
        // origin of the damage numbers. Its circle has a radius of 0.45, which decides when the
        // hero touches it.
        static const std::string XML = R"(
            <Object name="Dummy">
                <DummyMonster charRotationTransform="Skeleton" skeletonTransform="Skeleton" bodyCollider="Body"
                              baseMiniHpBar="HpBar" hitTransform="Body" floatingDamagePos="Body"/>
                <Object name="Skeleton" position="0 -0.6"><Figure plan="Figures/Monster_Bell"/><Animator/><FigureShadow/></Object>
                <Object name="Body" tag="Monster">
                    <CircleCollider trigger="true" layer="MonsterBody" radius="0.45"/><BodyCollider collider="Body"/>
                </Object>
                <Object name="HpBar" template="Character/MiniHpBar" position="0 0.8" scale="0.7 0.6"/>
            </Object>)";
        auto made = Engine::Template::Parse(play.app.resources, XML, "Dummy.xml")->Copy();
        auto& monster = play.app.Place(std::move(made), &root->Owner()).Need<DummyMonster>();
        monster.GetTransform().SetPosition(place);
        monster.SetUp(hp);
        // The hero picks its targets from this list. A test that clears it keeps the monster in
        // the scene without being attacked.
        root->monsterManager->monsterList.emplace_back(&monster);
        return monster;
    }

    // Holds the application with its scenes and bindings. The pointers below own nothing and are
    // valid only as long as it lives.
    Play play;
    ViewModel::PlayerViewModel* player;
    ViewModel::EquipmentViewModel* stats;
    TestPage* page;
    InGameManager* root;
};
}  // namespace Brisel
