// The few numbers that control the balance of the whole game: the growth by grade and by floor.
#pragma once
#include <boost/describe/class.hpp>
#include <cmath>
#include <vector>

namespace Maker {
struct Curves {
    float WeaponGradeFactor = 0;
    std::vector<int> WeaponPrices;
    std::vector<int> RelicPrices;
    float SellRate = 0;
    float PriceRise = 0;
    float MonsterLifeGrowth = 0;
    float MonsterAttackGrowth = 0;
    float ArrivalsAtFirst = 0;
    float ArrivalsGrowth = 0;
    float IdleArrivals = 0;
    float IdleArrivalsGrowth = 0;

    static Curves Read();  // from the sheet "curves", which must contain all of them

    // The damage factor of a weapon compared with grade 1.
    double GradeFactor(int grade) const { return std::pow(WeaponGradeFactor, grade - 1); }
};
BOOST_DESCRIBE_STRUCT(Curves, (),
                      (WeaponGradeFactor, WeaponPrices, RelicPrices, SellRate, PriceRise, MonsterLifeGrowth,
                       MonsterAttackGrowth, ArrivalsAtFirst, ArrivalsGrowth, IdleArrivals,
                       IdleArrivalsGrowth))

// Rounds to a number of decimals, which keeps the tables readable.
inline float Round(double value, double digits = 0) {
    const double unit = std::pow(10, digits);
    return float(std::round(value * unit) / unit);
}
}  // namespace Maker
