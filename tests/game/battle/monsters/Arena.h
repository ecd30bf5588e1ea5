// A real battle for tests of monsters. The hero has no weapons and stays where the test places it. Only
// monsters that the test adds appear. It uses the game's own tables; a test adds rows for its own kinds of
// monsters.
#pragma once
#include <map>
#include "game/battle/drops/DropItemManager.h"
#include "game/run/RunState.h"
#include "game/tables/AllTables.h"
#include "game/tables/BaseManager.h"
#include "game/tables/TableExtension.h"
#include "tests/game/battle/Battle.h"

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

// Indices of monsters in the game's own tables.
enum { BELL = 1, TRAIN = 101, GRAMOPHONE, BOILER, CLOCK, CASTLE, BASKET };

struct Arena : Brisel::Battle {
    using Vector2 = Engine::Vector2;
    static constexpr int STAGE = 900;  // no monsters appear by themselves, no stats are raised

    Brisel::InGameManager* battle = root;
    Brisel::HeroController* hero;
    Brisel::MonsterManager* monsters = root->monsterManager.Get();
    Brisel::DropItemManager* drops = root->dropItemManager.Get();

    explicit Arena(int stage = STAGE, GameMode mode = GameMode::Manual, Cells stageCells = {})
        : Battle(mode) {
        stageCells.insert({{"StageNumber", std::to_string(STAGE)},
                           {"MonsterEyeColor", "FFD23D|FF5D47"},
                           {"MonsterBodyColor", "B2F0CF|FFE795"}});
        AddRow<MasterData::StageTable>(stageCells);
        player->SetSelectStage(stage);
        root->InitGame(*page);
        root->Play();
        hero = &Hero();
        hero->weaponManager->DestroyAllWeapons();
        Run(1.5);  // until the hero's entrance is complete
    }

    void Steps(int count) { play.Frames(count); }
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
                      {"WeaponActionType", "None"},
                      {"Hp", "100"},
                      {"MonsterStatusEffectScale", "1|1"}});
        AddRow<MasterData::MonsterTable>(cells);
        return _nextKind++;
    }
    Brisel::MonsterController& Add(int monsterIndex, Vector2 place) {
        monsters->CreateWaveMonster(monsterIndex, place);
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
