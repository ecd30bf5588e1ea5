// Simulates the progress of a player: fights, spends the income, waits a little after a defeat, and tries
// again.
#pragma once
#include "tools/balance-report/Fight.h"

namespace Balance {
// Result of a floor for one player.
struct FloorVisit {
    int tries = 0;
    int kills = 0;
    int mostAlive = 0;
    float lifeLeft = 0;
    float seconds = 0;                         // of the victory
    float gpoint = 0, gold = 0, coins = 0;     // income
    int bought = 0;                            // workshop purchases and growth levels afterwards
    float weapons = 0, grade = 0, growth = 0;  // number, average grade, average level
    float damage = 0;                          // per second, on one monster
    float life = 0;
    double hours = 0;  // since the start
};

struct Drops {
    double gpoint = 0, gold = 0, coins = 0;
};
Drops DropsPerKill(bool idle);

class Climb {
public:
    explicit Climb(std::uint64_t seed);
    FloorVisit PlayFloor(const StageTable& stage);

private:
    void Wait(const StageTable& stage, double minutes);
    int Spend(const StageTable& stage, bool afterClear);
    int VisitWorkshop(const StageTable& stage, bool afterClear);
    bool BuyWeapon(const HeroEquipmentTable& weapon, int price);
    void MergeWeapons();
    int BuyGrowth();
    void OpenBoxes();
    void Equip(const HeroEquipmentTable& item);
    int DrawGrade(int stage);

    Engine::Random _random;
    Build _build;
    std::vector<const HeroEquipmentTable*> _inventory;  // all owned hero equipment
    double _gpoint = 0, _gold = 0, _coins = 0, _hours = 0;
    double _freeBoxes = 0;
    int _highest = 0;
};
}  // namespace Balance
