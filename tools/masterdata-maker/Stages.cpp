// What the figures of monsters must offer, made to fit these rows: the template "Monster_<Name>", of a boss
// "Boss_<Name>", with the clips "Idle", "Move" and "Attack"; a boss that strikes in
// two ways has "Attack2" too. Each drawn piece is a slot named as the last word of its drawing, so
// monster-metronome-rod is the slot "Rod". The slot "Eyes" takes the floor's eye colour, all others its body
// colour.
#include "tools/masterdata-maker/Stages.h"
#include "tools/masterdata-maker/Sheet.h"

namespace Maker {
using namespace MasterData;
using VelmorGames::Utility::RangeF;

namespace {
struct MonsterLine : MonsterTable {
    std::string Name;
    std::string BodySlots;
    float Life =
        0;  // in lives of the Desk Bell; of a boss 1, since each floor tells how strong its bosses are
    RangeF CoolDown;   // seconds between two attacks
    float Size = 1;    // of the marks over it
    RangeF Pack;       // how many come together
    float Spread = 0;  // side of the square in which they land, in world units; 0: each anywhere
    float Share = 0;   // how often it comes, compared with the others of its floor
};
BOOST_DESCRIBE_STRUCT(MonsterLine, (MonsterTable),
                      (Name, BodySlots, Life, CoolDown, Size, Pack, Spread, Share))

struct FloorLine : StageTable {
    std::vector<std::string> Monsters;  // in the order in which they first appear
    float Crowd = 1;                    // how much fuller it is than the curve says
    float Life = 1;                     // and how much longer its monsters live
    float Attack = 1;                   // and how much harder all strike
    float BossLife = 0;                 // hit points of each
    std::string Tint;                   // of the background, on a second visit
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
constexpr int STAGE_GROUPS = 1000, IDLE_GROUPS = 2000;  // plus the number of the floor

// Percent on top, after so many floors of compound growth, where the floor itself has its say.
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

    // The floor's monsters share its arrivals; each new kind shows itself a little later than the one before.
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
        throw std::invalid_argument("monsters.tsv has no " + name);
    }

    // `arrivals` a second, if all were Desk Bells: of stronger monsters fewer come, of weaker ones more.
    void AddGroup(int group, const std::vector<std::string>& names, double arrivals) {
        constexpr double FEWER = 0.7;  // 1 would make all kinds bring the same life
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

    // The first two kinds that are no stronger than a Desk Bell. Monsters grow faster than somebody who is left alone,
    // so from the floor on where Thimbles appear only these visit him.
    std::vector<int> IdleKinds(const FloorLine& floor) {
        const MonsterLine &bell = Find("Bell"), &thimble = Find("Thimble");
        std::vector<int> kinds;
        for (const std::string& name : floor.Monsters) {
            const MonsterLine& monster = Find(name);
            _thimblesAreThere |= &monster == &thimble;
            if (monster.Life <= bell.Life && monster.AtkBody <= bell.AtkBody && kinds.size() < 2)
                kinds.push_back(monster.MonsterIndex);
        }
        return _thimblesAreThere ? std::vector{thimble.MonsterIndex} : kinds;
    }

    // One or two at a time, then a pause: he gathers what lies about only while nobody is there.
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
    bool _thimblesAreThere = false;
};
}  // namespace

Stages MakeStages(const Curves& curves) {
    Stages made;
    const auto monsters = ReadSheet<MonsterLine>("monsters");
    const auto places = ReadSheet<PlaceLine>("places");
    for (const MonsterLine& monster : monsters) made.monsters.push_back(MakeMonster(monster));
    Waves waves(monsters, curves);
    for (const FloorLine& floor : ReadSheet<FloorLine>("floors")) {
        made.stages.push_back(MakeStage(floor, places.at(std::size_t(floor.BgType) - 1), curves));
        waves.Add(floor);
    }
    made.groups = waves.Rows();
    return made;
}
}  // namespace Maker
