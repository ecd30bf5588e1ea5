// The worst case of a floor: 80 monsters of all kinds, 300 drops, and six weapons with bursts, splinters,
// blasts, fire and rust. Prints the time of a step of the whole game.
// --draw [FILE.png]: draws at 720 x 1280 instead, and saves the last frame.
// --idle [HOURS]: runs idle play, and prints a line for every ten minutes of game time.
#include <malloc.h>
#include <cstring>
#include "game/battle/drops/DropItemManager.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/PlayerGrowthTable.h"
#include "game/tables/stage/MonsterTable.h"
#include "game/tables/TableExtension.h"
#include "Measurement.h"
#include "packages/utility/PrefabSystem.h"
#include "tests/journeys/StageGame.h"

namespace {
constexpr int FLOOR = 23, STEPS = 6000, WARM_UP = 12000;

// Adds five stage weapons of this grade to the hero weapon, with bursts, blasts, fire and rust, and raises
// all growth levels.
void Arm(StageGame& game, int grade, int growth) {
    auto& equipment = game.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
    for (const int line : {2'002'004, 2'002'011, 2'002'013, 2'002'018, 2'001'014})
        equipment.AddStageEquipmentModelData(MasterData::EquipmentType::StageWeapon, line + grade * 100'000);
    for (const auto* stat : MasterData::Extension::TableExtension::GetPlayerGrowthTableList())
        game.Player().AddPlayerGrowthLevel(stat->AbilityType, growth);
}

class WorstFloor {
public:
    WorstFloor() : _game({.stage = FLOOR, .screen = {720, 1280}}) {
        _game.device.recordsCalls = false;
        Brisel::Helper::DataHelper::SetIsCheat(true);
        RunState::Get().cheatIsHeroNodie = true;
        Arm(_game, 5, FLOOR * 3);
        FillPools();
        _game.Run(4);
        _game.Hero().weaponManager->CheckRefreshWeapon();
    }

    void Step() {
        KeepFull();
        _game.app.RunFrame();
    }
    void Draw() {
        _game.device.Draw(_game.device.screenSize);
        _game.app.Get<Drawing>();
    }
    void SavePicture(const std::string& path) { _game.app.Get<Drawing>().SaveScreenshot(path); }
    int Kills() const { return RunState::Get().counters.monsterNormalKillAmount; }
    bool HasFailed() const {
        for (const std::string& error : _game.errors) fmt::print(stderr, "{}\n", error);
        return !_game.errors.empty();
    }

private:
    // Preloads as many of each kind as can exist at the same time, so that none is created later.
    void FillPools() {
        auto& pools = _game.app.project.Resolve<VelmorGames::Utility::PrefabSystem>();
        for (const auto* monster : MasterData::Extension::TableExtension::GetMonsterTableList())
            pools.Preload("Character", monster->PrefabName, 40);
        for (const char* thing : {"MonsterProjectile", "MonsterSliceDelay", "MonsterDieBlood",
                                  "PoisoningPool", "FloatingDamage", "SpecialEffectProjectile1002"})
            pools.Preload("Character", thing, 150);
        for (const char* effect : {"Hit_MonsterDie", "Hit_Near", "Hit_Far", "Buff_MagicHeal",
                                   "Buff_MagicPower", "EffectWeaponSpecialExplosion"})
            pools.Preload("Effect", effect, 100);
    }
    void KeepFull() {
        constexpr int KINDS = 18;  // without bosses
        constexpr int THIMBLE = 9, MUSIC_BOX = 14, LANTERN = 16;
        constexpr std::size_t MOST_MONSTERS = MasterData::Constants::MAX_MONSTER_LIVE_AMOUNT;
        auto& monsters = _game.Monsters();
        while (monsters.monsterList.size() < MOST_MONSTERS) {
            const Vector2 place = _game.app.random.InsideUnitCircle() * 6;
            const int kind = 1 + _created % KINDS, round = _created++ / KINDS;
            // Monsters with an aura survive longer than others; real floors have only a few.
            const bool isTooMany = (kind == MUSIC_BOX || kind == LANTERN) && round % 4 != 0;
            monsters.CreateWaveMonster(isTooMany ? THIMBLE : kind, {place, 0});
        }
        while (_game.Battle().dropItemManager->dropItemList.size() <
               MasterData::Constants::MAX_DROP_ITEM_COUNT)
            monsters.CheatCreateDropItem();
        if (_game.app.time.frame % 600 == 0) _game.Clock().Cheat_SetTime(60);  // the floor never ends
    }

    StageGame _game;
    int _created = 0;
};

int MeasureSteps() {
    WorstFloor floor;
    for (int i = 0; i < WARM_UP; ++i) floor.Step();
    const int before = floor.Kills();
    Measurement::Steps steps;
    steps.Run(STEPS, [&] { floor.Step(); });
    fmt::print("{} allocations={} kills={}\n", steps.Summary(), steps.Allocations(), floor.Kills() - before);
    return floor.HasFailed() ? 1 : 0;
}

int MeasureFrames(const char* picture) {
    constexpr int FRAMES_BEFORE = 600;
    WorstFloor floor;
    floor.Draw();
    Measurement::Frames(FRAMES_BEFORE, [&] { floor.Step(); });
    if (picture) floor.SavePicture(picture);
    return floor.HasFailed() ? 1 : 0;
}

// Memory and step time must not grow, and no monster may stay forever.
int PlayIdle(double hours) {
    constexpr int STEPS_A_LINE = 10 * 60 * 60;
    StageGame game({.mode = GameMode::Auto, .stage = 12});
    game.device.recordsCalls = false;
    Arm(game, 2, 20);
    game.Run(1);
    game.Hero().weaponManager->CheckRefreshWeapon();
    for (int line = 1; line <= hours * 6; ++line) {
        Measurement::Steps steps;
        int defeats = 0;
        steps.Run(STEPS_A_LINE, [&] {
            const bool wasAlive = !game.Hero().isDie;
            game.app.RunFrame();
            defeats += wasAlive && game.Hero().isDie;
        });
        const auto& monsters = game.Monsters().monsterList;
        const int span = monsters.empty() ? 0 : monsters.back()->createIndex - monsters.front()->createIndex;
        fmt::print("minutes={} {} defeats={} monsters={} created_since_oldest={} drops={} memory_kb={}\n",
                   line * 10, steps.Summary(), defeats, monsters.size(), span,
                   game.Battle().dropItemManager->dropItemList.size(), mallinfo2().uordblks / 1024);
    }
    for (const std::string& error : game.errors) fmt::print(stderr, "{}\n", error);
    return game.errors.empty() ? 0 : 1;
}
}  // namespace

int main(int count, char** arguments) {
    const auto wants = [&](const char* option) { return count > 1 && !std::strcmp(arguments[1], option); };
    if (wants("--draw")) return MeasureFrames(count > 2 ? arguments[2] : nullptr);
    if (wants("--idle")) return PlayIdle(count > 2 ? std::atof(arguments[2]) : 2);
    return MeasureSteps();
}
