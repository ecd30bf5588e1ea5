// A real battle for tests of monsters. The hero has no weapons and stays where the test places it. Only
// monsters that the test adds appear. It uses the game's own tables; a test adds rows for its own kinds of
// monsters.
#pragma once
#include <map>
#include "engine/core/Container.h"
#include "game/battle/BattleTemplates.h"
#include "game/battle/drops/DropItemManager.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "game/tables/AllTables.h"
#include "game/tables/BaseManager.h"
#include "game/tables/TableExtension.h"
#include "game/tables/TsvTableData.h"
#include "packages/utility/PrefabSystem.h"
#include "tests/Play.h"

namespace Brisel {
// The page of the battle: the test sets the remaining time and reads the recorded calls.
class ArenaPage : public BattlePage {
public:
    float remainTime = 60;
    int bannersShown = 0, stagesCleared = 0;

    float GetRemainTime() const override { return remainTime; }
    void SetStageClear() override { ++stagesCleared; }
    void PlayBossTextAni(bool isAppear) override { bannersShown += isAppear; }

private:
    BOOST_DESCRIBE_CLASS(ArenaPage, (BattlePage), (), (), ())
};

class ArenaInstaller : public Engine::Component, public Engine::Installer {
public:
    void Install(Engine::Container& container) override {
        container.Bind(*Owner().GetBelow<InGameManager>(true));
    }

private:
    BOOST_DESCRIBE_CLASS(ArenaInstaller, (Engine::Component), (), (), ())
};
}  // namespace Brisel

using Cells = std::map<std::string, std::string>;

// Adds a row to a table with the given cells; all others are empty.
template <class Table>
void AddRow(Cells cells) {
    auto& table = Table::Manager();
    cells.try_emplace("Index", std::to_string(10000 + table.size()));
    std::vector<std::string_view> line;
    boost::mp11::mp_for_each<typename MasterData::BaseManager<Table>::Columns>([&](auto column) {
        using Value = std::remove_cvref_t<decltype(std::declval<Table&>().*column.pointer)>;
        constexpr bool IS_NUMBER = std::is_arithmetic_v<Value> || std::is_enum_v<Value>;
        constexpr bool IS_TEXT =
            std::is_same_v<Value, std::string> || requires(Value value) { value.push_back({}); };
        const auto cell = cells.find(column.name);
        line.push_back(cell != cells.end() ? std::string_view(cell->second)
                       : IS_NUMBER         ? "0"
                       : IS_TEXT           ? ""
                                           : "0|0");
    });
    table.ReadRow(line);
}

struct Arena {
    using Vector2 = Engine::Vector2;
    static constexpr int STAGE = 900;  // no monsters appear by themselves, no stats are raised

    Play play;
    Brisel::ViewModel::PlayerViewModel player;
    Brisel::ViewModel::EquipmentViewModel* equipment = nullptr;
    Brisel::InGameManager* battle = nullptr;
    Brisel::ArenaPage* page = nullptr;
    Brisel::HeroController* hero = nullptr;
    Brisel::MonsterManager* monsters = nullptr;
    Brisel::DropItemManager* drops = nullptr;

    explicit Arena(int stage = STAGE, MasterData::GameMode mode = MasterData::GameMode::Manual,
                   Cells stageCells = {}) {
        using namespace Brisel;
        MasterData::TsvTableData::Initialize("MasterData");
        MasterData::TsvTableData::Load();
        stageCells.insert({{"StageNumber", std::to_string(STAGE)},
                           {"MonsterEyeColor", "FFD23D|FF5D47"},
                           {"MonsterBodyColor", "B2F0CF|FFE795"}});
        AddRow<MasterData::StageTable>(stageCells);
        auto& project = play.app.project;
        project.Bind(player);
        project.BindSingle<ViewModel::EquipmentViewModel>();
        auto& prefabs = play.Make("<Object name='Pools'><PrefabSystem/></Object>")
                            .Need<VelmorGames::Utility::PrefabSystem>();
        prefabs.Initialize();
        project.Bind(prefabs);
        RegisterBattleTemplates(prefabs);
        player.Initialize();
        player.SetSelectStage(stage);
        equipment = &project.Resolve<ViewModel::EquipmentViewModel>();
        equipment->Initialize();
        equipment->AddHeroEquipmentModelData(1101022, true);
        Helper::DataHelper::SetHeroIndex(
            MasterData::Extension::TableExtension::GetDefaultHeroTable().HeroIndex);
        auto& scene = play.Make(
            "<Object name='Arena'><ArenaInstaller/><ArenaPage/>"
            "<Object name='Battle' template='Character/Battle'/></Object>");
        battle = scene.GetBelow<InGameManager>();
        page = scene.Get<ArenaPage>();
        Helper::RunState::Get().gameMode = mode;
        battle->InitGame(*page);
        battle->Play();
        hero = battle->heroManager->heroController.Get();
        monsters = battle->monsterManager.Get();
        drops = battle->dropItemManager.Get();
        hero->weaponManager->DestroyAllWeapons();
        play.Run(1.5);  // until the hero's entrance is complete
    }

    void Run(double seconds) { play.Run(seconds); }
    void Steps(int count) { play.Frames(count); }
    void PlaceHero(Vector2 place) { hero->GetTransform().SetPosition(place); }
    Vector2 HeroPlace() const { return hero->GetTransform().Position().XY(); }

    // Adds a kind of monster that looks like the Desk Bell. It stands still and does only what the cells
    // define.
    int AddKind(Cells cells = {}, Cells ability = {{"MonsterSpecialAbilityType", "None"}}) {
        const std::string index = std::to_string(_nextKind);
        ability["MonsterSpecialAbilityIndex"] = index;
        AddRow<MasterData::MonsterSpecialAbilityTable>(ability);
        cells["MonsterIndex"] = cells["MonsterSpecialAbilityIndex"] = index;
        cells.insert({{"Enable", "1"},
                      {"PrefabName", "Monster_Bell"},
                      {"AniNameIdle", "Idle"},
                      {"AniNameMove", "Move"},
                      {"AniNameAttack", "Attack"},
                      {"AniNameAttack2", "Attack"},
                      {"BodyColorSlotsName", "Body"},
                      {"EyeColorSlotsName", "Eyes"},
                      {"WeaponActionType", "None"},
                      {"Hp", "100"},
                      {"MonsterStatusEffectScale", "1|1"}});
        AddRow<MasterData::MonsterTable>(cells);
        return _nextKind++;
    }
    Brisel::MonsterController& Add(int monsterIndex, Vector2 place) {
        monsters->CreateWaveMonster(monsterIndex, place, false);
        return *monsters->monsterList.back();
    }
    // Adds a monster and waits until it starts to move.
    Brisel::MonsterController& AddMoving(int monsterIndex, Vector2 place) {
        auto& monster = Add(monsterIndex, place);
        Run(0.5);
        monster.GetTransform().SetPosition(place);
        return monster;
    }
    static Vector2 CentreOf(const Brisel::MonsterController& monster) {
        return monster.GetTransform().Position().XY();
    }

private:
    int _nextKind = 900;
};
