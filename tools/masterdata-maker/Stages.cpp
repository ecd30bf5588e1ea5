// These rows require certain names in the monsters' templates: "Monster_<Name>" or "Boss_<Name>", with the
// clips "Idle", "Move" and "Attack"; a boss with two attacks also needs "Attack2". Each drawn part is a slot
// with the last word of its drawing as name: monster-metronome-rod is the slot "Rod". The slots in
// BodySlots get the floor's body colour.
#include "tools/masterdata-maker/Stages.h"
#include "tools/masterdata-maker/Sheet.h"

namespace Maker {
using namespace MasterData;
using VelmorGames::Utility::RangeF;

namespace {
struct MonsterLine : MonsterTable {
    std::string Name;
    std::string BodySlots;
    float Life = 0;    // multiple of the Bell's life; 1 for bosses, whose life depends on the floor
    RangeF CoolDown;   // seconds between two attacks
    float Size = 1;    // of the status signs above it
    RangeF Pack;       // number of monsters that appear together
    float Spread = 0;  // side of the square in which they appear, in world units; 0: anywhere
    float Share = 0;   // relative frequency on its floors
};
BOOST_DESCRIBE_STRUCT(MonsterLine, (MonsterTable),
                      (Name, BodySlots, Life, CoolDown, Size, Pack, Spread, Share))

struct FloorLine : StageTable {
    std::vector<std::string> Monsters;  // in the order of their first appearance
    float Crowd = 1;                    // factor for the number of monsters given by the curve
    float Life = 1;                     // factor for the monsters' life
    float Attack = 1;                   // factor for all attacks
    float BossLife = 0;                 // hit points of each boss
    std::string Tint;                   // of the background, on later floors with the same place
};
BOOST_DESCRIBE_STRUCT(FloorLine, (StageTable), (Monsters, Crowd, Life, Attack, BossLife, Tint))

struct PlaceLine {
    int BgType = 0;
    std::string Name, Outline, BodyColor, EyeColor, BossBodyColor, BossEyeColor;
};
BOOST_DESCRIBE_STRUCT(PlaceLine, (),
                      (BgType, Name, Outline, BodyColor, EyeColor, BossBodyColor, BossEyeColor))

constexpr float BELL_LIFE = 14;
constexpr float BOSS_LIFE = 100;
constexpr int STAGE_GROUPS = 1000, IDLE_GROUPS = 2000;  // added to the floor number

// The compound growth up to this floor in percent, multiplied by the floor's own factor.
float RiseOf(float growth, int floor, float share) {
    return Round((std::pow(1 + growth / 100, std::max(0, floor - 1)) * share - 1) * 100);
}

MonsterTable MakeMonster(const MonsterLine& line) {
    MonsterTable row = line;
    const bool boss = line.MonsterType == MonsterType::Boss;
    row.Enable = true;
    row.PrefabName = (boss ? "Boss_" : "Monster_") + line.Name;
    row.SkinName = "Default";
    row.AniNameIdle = "Idle";
    row.AniNameMove = "Move";
    row.AniNameAttack = "Attack";
    row.AniNameAttack2 = line.MonsterBossAttackType == MonsterBossAttackType::Attack05 ? "Attack2" : "Attack";
    row.EyeColorSlotsName = "Eyes";
    row.BodyColorSlotsName = line.BodySlots;
    row.Hp = boss ? BOSS_LIFE : Round(line.Life * BELL_LIFE, 1);
    row.MinWeaponCoolDown = line.CoolDown.min;
    row.MaxWeaponCoolDown = line.CoolDown.max;
    row.MonsterStatusEffectScale = {line.Size, line.Size};
    return row;
}

StageTable MakeStage(const FloorLine& floor, const PlaceLine& place, const Curves& curves) {
    StageTable row = floor;
    const int number = floor.StageNumber;
    row.StageClearCondition =
        floor.BossAmount ? StageClearCondition::BossKill : StageClearCondition::TimeOver;
    row.MonsterGroupIndex = STAGE_GROUPS + number;
    row.IdleModeMonsterGroupIndex = IDLE_GROUPS + number;
    row.ResetCostItem = 4 + number;
    row.ResetCostItemRate = 50;
    row.ResetCostCoin = 10;
    row.ResetCostCoinRate = 50;
    row.StageEquipmentCostUpRate = Round(curves.PriceRise * float(std::max(0, number - 1)));
    row.MonsterHpUpRate = RiseOf(curves.MonsterLifeGrowth, number, floor.Life);
    row.MonsterBodyAtkUpRate = row.MonsterWeaponAtkUpRate =
        RiseOf(curves.MonsterAttackGrowth, number, floor.Attack);
    row.BossMonsterHpUpRate = floor.BossAmount ? Round((floor.BossLife / BOSS_LIFE - 1) * 100) : 0;
    row.BossMonsterBodyAtkUpRate = row.BossMonsterWeaponAtkUpRate = row.MonsterBodyAtkUpRate;
    row.BgTileAniName = place.Name;
    row.IdleModeOutlineBgColor = place.Outline;
    row.BgColor = floor.Tint;
    row.MonsterBodyColor = {place.BodyColor, place.BossBodyColor};
    row.MonsterEyeColor = {place.EyeColor, place.BossEyeColor};
    return row;
}

class Waves {
public:
    Waves(const std::vector<MonsterLine>& monsters, const Curves& curves)
        : _monsters(monsters), _curves(curves) {}

    // Divides the floor's arrival rate among its monsters. Each kind first appears a little later than the
    // previous one.
    void Add(const FloorLine& floor) {
        const double arrivals =
            _curves.ArrivalsAtFirst + _curves.ArrivalsGrowth * std::max(0, floor.StageNumber - 1);
        AddGroup(STAGE_GROUPS + floor.StageNumber, floor.Monsters, arrivals * floor.Crowd);
        AddIdleGroup(IDLE_GROUPS + floor.StageNumber, floor);
    }
    const std::vector<MonsterGroupTable>& Rows() const { return _rows; }

private:
    const MonsterLine& Find(const std::string& name) const {
        for (const MonsterLine& monster : _monsters)
            if (monster.Name == name) return monster;
        throw std::invalid_argument("monsters.tsv has no \"" + name + "\", which floors.tsv names");
    }

    // arrivals: monsters per second if all were as strong as the Bell, the first monster of the game.
    // Stronger ones appear less often, weaker ones more often.
    void AddGroup(int group, const std::vector<std::string>& names, double arrivals) {
        constexpr double FEWER = 0.7;  // exponent: 1 would give every group the same total life
        double shares = 0, lives = 0;
        for (const std::string& name : names) {
            shares += Find(name).Share;
            lives += Find(name).Share * Find(name).Life;
        }
        arrivals /= std::pow(lives / shares, FEWER);
        float first = 0;
        for (const std::string& name : names) {
            const MonsterLine& monster = Find(name);
            const double pack = (monster.Pack.min + monster.Pack.max) / 2;
            const double pause = pack / (arrivals * monster.Share / shares);
            MonsterGroupTable& row = _rows.emplace_back();
            row.MonsterGroupIndex = group;
            row.MonsterIndex = monster.MonsterIndex;
            row.CreateRate = 100;
            row.FirstCreateTime = first;
            row.MinAmount = int(monster.Pack.min);
            row.MaxAmount = int(monster.Pack.max);
            row.MinRepeatTime = Round(pause * 0.8, 1);
            row.MaxRepeatTime = Round(pause * 1.2, 1);
            row.CreateDistance = monster.Spread;
            first += 3;
        }
    }

    // Returns the first two kinds that are not stronger than a Bell. Monsters grow faster than a hero in idle
    // play, so only Thimbles appear from the first floor that has them.
    std::vector<int> IdleKinds(const FloorLine& floor) {
        const MonsterLine &bell = Find("Bell"), &thimble = Find("Thimble");
        std::vector<int> kinds;
        for (const std::string& name : floor.Monsters) {
            const MonsterLine& monster = Find(name);
            _hasThimbleAppeared |= &monster == &thimble;
            if (monster.Life <= bell.Life && monster.AtkBody <= bell.AtkBody && kinds.size() < 2)
                kinds.push_back(monster.MonsterIndex);
        }
        if (_hasThimbleAppeared) return {thimble.MonsterIndex};
        if (kinds.empty())
            throw std::invalid_argument(fmt::format(
                "floors.tsv, floor {}: no monster is weak enough for the camp", floor.StageNumber));
        return kinds;
    }

    // One or two monsters at a time, then a pause: the hero collects drops only while no monster is alive.
    void AddIdleGroup(int group, const FloorLine& floor) {
        constexpr double ROUND = 16, PAUSE = 7;  // seconds
        constexpr int LEAST = 1, MOST = 2;
        const std::vector<int> kinds = IdleKinds(floor);
        const double arrivals =
            _curves.IdleArrivals * std::pow(std::max(1, floor.StageNumber), _curves.IdleArrivalsGrowth);
        const int packs = std::max(2, int(std::lround(arrivals * ROUND * 2 / (LEAST + MOST))));
        for (int i = 0; i < packs; ++i) {
            MonsterGroupTable& row = _rows.emplace_back();
            row.MonsterGroupIndex = group;
            row.MonsterIndex = kinds.at(std::size_t(i) % kinds.size());
            row.CreateRate = 100;
            row.FirstCreateTime = Round((ROUND - PAUSE) * i / (packs - 1), 1);
            row.MinAmount = LEAST;
            row.MaxAmount = MOST;
            row.MinRepeatTime = row.MaxRepeatTime = ROUND;
            row.CreateDistance = 2;
        }
    }

    const std::vector<MonsterLine>& _monsters;
    const Curves& _curves;
    std::vector<MonsterGroupTable> _rows;
    bool _hasThimbleAppeared = false;
};
}  // namespace

Stages MakeStages(const Curves& curves) {
    Stages made;
    const auto monsters = ReadSheet<MonsterLine>("monsters");
    const auto places = ReadSheet<PlaceLine>("places");
    for (const MonsterLine& monster : monsters) made.monsters.push_back(MakeMonster(monster));
    Waves waves(monsters, curves);
    for (const FloorLine& floor : ReadSheet<FloorLine>("floors")) {
        const std::size_t place = std::size_t(floor.BgType) - 1;
        if (place >= places.size())
            throw std::invalid_argument(fmt::format("floors.tsv, floor {}: places.tsv has no BgType {}",
                                                    floor.StageNumber, floor.BgType));
        made.stages.push_back(MakeStage(floor, places[place], curves));
        waves.Add(floor);
    }
    made.groups = waves.Rows();
    return made;
}
}  // namespace Maker
