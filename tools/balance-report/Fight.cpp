/*
 * Advances a fight in steps of a tenth of a second, with arrival times in place of positions. Each
 * step first adds the monsters that are due, then lets the ready weapons strike, and finally
 * charges the hero for each monster that has arrived, so a monster killed in a step no longer
 * hurts in it. A normal fight runs until the hero falls or the time is up and no boss is left;
 * idle play runs for a fixed time and revives the hero. All chance comes from the caller's random
 * generator, whose state carries on from one fight to the next.
 */
#include "tools/balance-report/Fight.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"

namespace Balance {
using namespace MasterData::Extension;

namespace {
// A weapon strikes at most once per step, so shorter pauses have no further effect.
constexpr float STEP = 0.1f;                // seconds
constexpr float ARRIVAL_DISTANCE = 4;       // world units from the place where a monster appears to the hero
constexpr float TOUCHES_A_SECOND = 0.022f;  // by each monster next to the moving hero
constexpr float SHOTS_THAT_HIT = 0.05f;     // fraction of the shots; more of the fast ones
constexpr float BY_SPEED = 0.015f;          // added per squared speed in world units per second
constexpr float BOSS_ATTACKS_A_SECOND = 0.22f;  // attacks that the hero does not dodge
constexpr float BOSSES_APPEAR = 7;              // seconds after the start
// With 8 monsters alive the factor for a weapon's extra targets is 0.5, with 16 it is 1, and from
// 28 on DENSEST caps it at 1.7.
constexpr float DENSE = 16;                     // monsters alive that fill the reach of a weapon
constexpr float DENSEST = 1.7f;                 // factor for the monsters in reach if they stand closer
constexpr float HEART_RATE = 0.07f;             // fraction of defeated monsters that drop one
constexpr float HEART_HEALING = 8;
// In idle play:
constexpr float TOUCHES_AT_REST = 0.3f;  // per second by each monster next to the resting hero
constexpr float PAIRS = 1.6f;            // factor for the monsters in reach: they arrive in pairs
constexpr float COLLECTED_A_SECOND = 6;  // drops per second
constexpr float REVIVAL_TIME = 5;        // seconds after a defeat

struct Monster {
    const MonsterTable* row;
    float life;
    float arrives;  // time at which it reaches the hero
};

// Serves for one run: nothing resets the clock, the groups or the outcome. It keeps references to
// the build, the stage and the random generator, which must outlive it.
class Field {
public:
    Field(const Build& build, const StageTable& stage, Engine::Random& random, bool isIdle = false)
        : _build(build),
          _stage(stage),
          _random(random),
          _isIdle(isIdle),
          _life(build.Total(AbilityType::MaxHpValue)),
          _maxLife(_life) {
        for (const auto* weapon : build.AllWeapons())
            _weapons.push_back({StrikeOf(build, *weapon), weapon, 0});
        const int groups = isIdle ? stage.IdleModeMonsterGroupIndex : stage.MonsterGroupIndex;
        for (const auto* group : TableExtension::GetMonsterGroupTableList(groups))
            _groups.push_back({group, group->FirstCreateTime + 1});
        // Counts the bosses still to be defeated, including those that have not appeared yet, so a
        // fight cannot end before they come.
        _bosses = isIdle ? 0 : stage.BossAmount;
    }

    IdleResult PlayIdle() {
        constexpr float MINUTES = 4;
        IdleResult result;
        float uncollected = 0, back = 0;
        while (_time < MINUTES * 60) {
            _time += STEP;
            // The clock runs on while the hero is down, so revival time lowers the averages per
            // minute.
            if (_time < back) continue;
            const int before = _outcome.kills;
            AddMonsters();
            Strike();
            TakeDamage();
            uncollected += float(_outcome.kills - before);
            // Drops are picked up only in steps that end without monsters, at most 0.6 in each:
            // ten drops take 17 such steps. The fractions need no rounding because only the
            // average counts.
            const float taken = _alive.empty() ? std::min(uncollected, COLLECTED_A_SECOND * STEP) : 0;
            uncollected -= taken;
            result.collected += taken / MINUTES;
            if (_life > 0) continue;
            result.defeats += 1 / MINUTES;
            _alive.clear();
            uncollected = 0;
            _life = _maxLife;
            back = _time + REVIVAL_TIME;
            // Starts the groups afresh after the revival. Otherwise those that fell due in the
            // meantime would all appear at once.
            for (Group& group : _groups) group.next = back + group.row->FirstCreateTime;
        }
        return result;
    }

    Outcome Play() {
        while (!IsOver()) {
            _time += STEP;
            AddMonsters();
            Strike();
            TakeDamage();
        }
        _outcome.won = _life > 0;
        // The last hit can push life below zero, which counts as 0 percent.
        _outcome.lifeLeft = 100 * std::max(0.0f, _life) / _maxLife;
        _outcome.seconds = _time;
        return _outcome;
    }

private:
    struct Weapon {
        Balance::Strike strike;
        const HeroEquipmentTable* row;
        float ready;  // time of the next attack
    };
    struct Group {
        const MonsterGroupTable* row;
        float next;
    };

    bool IsOver() const {
        if (_life <= 0) return true;
        // Past the play time the fight goes on until the last boss is dead, while TakeDamage
        // raises the damage.
        return _time >= float(_stage.PlayTime) && _bosses == 0;
    }

    void AddMonsters() {
        // The condition covers only the step that crosses the seven seconds; later steps must not
        // add the bosses again. They reach the hero at once and ignore the limit on living
        // monsters.
        if (!_isIdle && _time >= BOSSES_APPEAR && _time - STEP < BOSSES_APPEAR)
            for (int i = 0; i < _stage.BossAmount; ++i) Add(*TableExtension::GetMonsterBossList()[0], _time);
        for (Group& group : _groups) {
            if (_time < group.next) continue;
            // Monsters that exceed the limit are dropped, not postponed, and the group still waits
            // for its next turn. A monster with speed 2 arrives 2 seconds after it appears.
            for (int i = _random.Range(group.row->MinAmount, group.row->MaxAmount + 1); i > 0; --i) {
                const auto* monster = TableExtension::GetMonsterTable(group.row->MonsterIndex);
                if (_alive.size() < Constants::MAX_MONSTER_LIVE_AMOUNT)
                    Add(*monster, _time + ARRIVAL_DISTANCE / monster->MoveSpeed);
            }
            group.next = _time + _random.Range(group.row->MinRepeatTime, group.row->MaxRepeatTime);
        }
        _outcome.mostAlive = std::max(_outcome.mostAlive, int(_alive.size()));
    }
    void Add(const MonsterTable& row, float arrives) {
        const float up =
            row.MonsterType == MonsterType::Boss ? _stage.BossMonsterHpUpRate : _stage.MonsterHpUpRate;
        _alive.push_back({&row, row.Hp * (1 + up / 100), arrives});
    }

    void Strike() {
        const bool fever = _time < _feverEnds;
        for (Weapon& weapon : _weapons) {
            if (_time < weapon.ready) continue;
            const float reach = TableExtension::GetAbilityValue(*weapon.row, AbilityType::RangeValue) / 100;
            const float crowd = _isIdle ? PAIRS : std::min(DENSEST, float(_alive.size()) / DENSE);
            // A weapon with 5 targets and 8 monsters alive gets 1 + 4 * 0.5 = 3 targets; in idle
            // play it gets 1 + 4 * 1.6 = 7.4. The first target does not depend on the crowd.
            float targets = 1 + (weapon.strike.targets - 1) * crowd;
            bool struck = false;
            // A monster can be hit before it arrives, by the time it needs to cross the reach: 1.5
            // seconds for reach 3 and speed 2. The lower limit of 0.5 for the speed avoids a
            // division by zero. Monsters killed by an earlier weapon in this step are still in the
            // list and must be skipped.
            for (Monster& monster : _alive) {
                if (targets <= 0) break;
                // Monsters in reach, in the order of arrival.
                if (monster.life <= 0 ||
                    _time < monster.arrives - reach / std::max(0.5f, monster.row->MoveSpeed))
                    continue;
                // A remaining fraction of a target deals that fraction of the damage: with 7.4
                // targets the eighth monster takes 40 percent.
                monster.life -= weapon.strike.damage * std::min(1.0f, targets) * (fever ? 2 : 1);
                // Holding delays the arrival, so a monster already at the hero stops hurting for
                // that time. It counts from now at the earliest, as an arrival long past would
                // swallow the delay. Bosses are not held.
                if (monster.row->MonsterType != MonsterType::Boss)
                    monster.arrives = std::max(monster.arrives, _time) + weapon.strike.hold;
                targets -= 1;
                struck = true;
            }
            // A weapon without a target stays ready and strikes in the first step that offers one;
            // it does not heal either.
            if (!struck) continue;
            weapon.ready = _time + weapon.strike.pause;
            Heal(weapon.strike.healing);
        }
        RemoveDefeated();
    }

    void RemoveDefeated() {
        std::erase_if(_alive, [&](const Monster& monster) {
            if (monster.life > 0) return false;
            ++_outcome.kills;
            _bosses -= monster.row->MonsterType == MonsterType::Boss;
            _fever += float(monster.row->FeverPoint) + 1;
            // Each kill heals the average of 0.07 * 8 = 0.56 instead of drawing whether a heart
            // drops.
            Heal(HEART_RATE * HEART_HEALING);
            return true;
        });
        // Kills during a fever fill the bar too, and a full bar then restarts the fever time.
        // Whatever exceeds the maximum is lost.
        if (_isIdle || _fever < Constants::MAX_FEVER_AMOUNT) return;
        _fever = 0;
        _feverEnds = _time + Constants::FEVER_TIME;
    }

    void TakeDamage() {
        const float regeneration = std::max(0.0f, _build.Total(AbilityType::HpRegenerationValue)) - 1;
        // With a regeneration value of 1 the hero regains the regeneration amount once in 5
        // seconds, with 3.2 twice.
        Heal(STEP * _regenerationAmount * (regeneration / 2.2f + 1) / 5);
        // During a fever the hero takes no damage but still regenerates.
        if (_time < _feverEnds) return;
        float damage = 0;
        for (const Monster& monster : _alive)
            if (_time >= monster.arrives) damage += DamageOf(*monster.row) * STEP;
        // Defence 0 gives 20 and leaves the damage unchanged; defence 30 gives 40 and halves it.
        // The lower limit of 1 below keeps a very negative defence from dividing by zero or
        // turning damage into healing.
        const float defence = _defence / 1.5f + 20;
        const float overtime = _isIdle ? 0 : std::max(0.0f, _time - float(_stage.PlayTime)) / 10;
        // Damage grows by a tenth for each full ten seconds of overtime: 25 seconds make it 1.21
        // times as high.
        damage *= std::pow(1.1f, std::floor(overtime));
        _life -= damage * 20 / std::max(1.0f, defence) * (1 - _dodge);
    }
    // Damage per second of one monster that has arrived, before defence and dodging. The boss
    // asking is itself still counted in _bosses, so the root is not zero; four bosses together
    // hurt twice as much as one.
    float DamageOf(const MonsterTable& row) const {
        if (row.MonsterType == MonsterType::Boss)
            // Several bosses block one another.
            return BOSS_ATTACKS_A_SECOND / std::sqrt(float(_bosses)) * row.AtkBody *
                   (1 + _stage.BossMonsterBodyAtkUpRate / 100);
        float damage = (_isIdle ? TOUCHES_AT_REST : TOUCHES_A_SECOND) * row.AtkBody *
                       (1 + _stage.MonsterBodyAtkUpRate / 100);
        // Shots are added to the touches. At weapon speed 4 the fraction that hits is 0.05 + 0.015
        // * 16 = 0.29.
        if (row.MaxWeaponCoolDown > 0 && row.WeaponAtk > 0)
            damage += (SHOTS_THAT_HIT + BY_SPEED * row.WeaponSpeed * row.WeaponSpeed) *
                      float(row.WeaponAtk * std::max(1, row.FireAmount)) / (row.MaxWeaponCoolDown + 2) *
                      (1 + _stage.MonsterWeaponAtkUpRate / 100);
        return damage;
    }
    void Heal(float amount) { _life = std::min(_maxLife, _life + amount); }

    // Must stay ahead of the members below, whose initial values read the build and the stage.
    const Build& _build;
    const StageTable& _stage;
    Engine::Random& _random;
    bool _isIdle;
    std::vector<Weapon> _weapons;
    std::vector<Group> _groups;
    // In the order of appearance, which removal preserves; Strike serves the front first.
    std::vector<Monster> _alive;
    float _life, _maxLife;
    float _defence = _build.Total(AbilityType::DefenceValue);
    float _dodge = std::clamp(_build.Total(AbilityType::DodgeRate), 0.0f,
                              TableExtension::GetLimitMaxAbility(AbilityType::DodgeRate)) /
                   100;
    float _regenerationAmount = _build.Total(AbilityType::HpRegenerationAmountValue);
    float _time = 0, _fever = _stage.StageNumber <= Constants::START_STAGE_HAVE_FEVER_HALF ? 150 : 0,
          _feverEnds = 0;
    int _bosses = 0;
    Outcome _outcome;
};
}  // namespace

Outcome Fight(const Build& build, const StageTable& stage, Engine::Random& random) {
    return Field(build, stage, random).Play();
}
IdleResult SimulateIdlePlay(const Build& build, const StageTable& stage, Engine::Random& random) {
    return Field(build, stage, random, true).PlayIdle();
}
}  // namespace Balance
