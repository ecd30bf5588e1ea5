// A simulated player on his way up: he fights, spends what he has found, waits a little when he was beaten,
// and tries again.
#pragma once
#include "tools/balance-report/Fight.h"

namespace Balance {
// What a floor was like for one player.
struct FloorVisit {
    int tries = 0;
    int kills = 0;
    int mostAlive = 0;
    float lifeLeft = 0;
    float seconds = 0;                         // of the fight that was won
    float gpoint = 0, gold = 0, coins = 0;     // what it brought
    int bought = 0;                            // things in the workshop and levels of growth, afterwards
    float weapons = 0, grade = 0, growth = 0;  // how many, and how good on average
    float damage = 0;                          // a second, on one monster
    float life = 0;
    double hours = 0;  // since the beginning
};

struct Drops {
    double gpoint = 0, gold = 0, coins = 0;
};
Drops DropsPerKill(bool idle);

class Climb {
public:
    explicit Climb(std::uint64_t seed);
    FloorVisit Take(const StageTable& stage);

private:
    void Wait(const StageTable& stage, double minutes);
    int Spend(const StageTable& stage, bool afterClear);
    int VisitWorkshop(const StageTable& stage, bool afterClear);
    bool BuyWeapon(const HeroEquipmentTable& weapon, int price);
    void MergeWeapons();
    int Grow(const StageTable& stage);
    void OpenBoxes();
    void Wear(const HeroEquipmentTable& thing);
    int DrawGrade(int stage);

    Engine::Random _random;
    Build _build;
    std::vector<const HeroEquipmentTable*> _chest;  // hero equipment that is not worn
    double _gpoint = 0, _gold = 0, _coins = 0, _hours = 0;
    double _freeBoxes = 0;
    int _highest = 0;
};
}  // namespace Balance
