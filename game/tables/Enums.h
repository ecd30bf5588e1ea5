// Enums of the rule tables. Cells contain the names and saves contain the numbers, so never rename or
// renumber a member.
#pragma once
#include <boost/describe/enum.hpp>
#include <boost/describe/enumerators.hpp>
#include <boost/mp11/list.hpp>

// Like BOOST_DEFINE_ENUM_CLASS, with an additional first member None of the given number.
#define DEFINE_ENUM_WITH_NONE(NAME, NUMBER_OF_NONE, ...)    \
    enum class NAME { None = NUMBER_OF_NONE, __VA_ARGS__ }; \
    BOOST_DESCRIBE_ENUM(NAME, None, __VA_ARGS__)

namespace MasterData {
// Number of members, not counting None.
template <class Enum>
constexpr int COUNT_OF = boost::mp11::mp_size<boost::describe::describe_enumerators<Enum>>::value - 1;

// Stats of the hero, of equipment, relics, growth and special abilities. "…Value" counts whole points,
// "…Rate" percent, CoolDownTime seconds.
DEFINE_ENUM_WITH_NONE(AbilityType, -1, AtkValue, MaxHpValue, HpRegenerationValue, HpStealRate, DamageRate,
                      NearDamageValue, FarDamageValue, ElementalDamageValue, WeaponAtkValue, AtkSpeedRate,
                      CriRate, CriDamageRate, RangeValue, EngineeringValue, DefenceValue, DodgeRate,
                      SpeedRate, LuckValue, HarvestingValue, MonsterSpeedRate, CostRate,
                      HpRegenerationAmountValue, HpStealAmountValue, CoolDownTime, KnockBackValue,
                      WeaponNearDamageRate, WeaponFarDamageRate, WeaponElementalDamageRate,
                      WeaponEngineeringRate, WeaponRangeRate, ExplosionDamageRate, ExplosionRangeValue,
                      EnemiesRate, PriceRate, GetRangeRate)

// What a special ability of a piece of equipment does.
DEFINE_ENUM_WITH_NONE(EquipmentSpecialAbilityType, -1, Penetrate, Bounce, Explosion, Burn, Lightning, Frozen,
                      Bleeding, Poisoning, PoisoningPool, SlowDown, InstantDeath, ProjectileFar,
                      ProjectileElement, AddMaxHp, AddDefence, AddDropItem, AddHarvesting, AddSpeedRate,
                      AddDamageRateForMoveStop, CriRate100ForXAttackCount, GradeNearDamageValue,
                      GradeFarDamageValue, GradeElementalDamageValue, GradeDamageRate, GradeCriRate,
                      GradeCriDamageRate, GradeCoolDownTime, GradeExplosionDamageRate,
                      GradeExplosionRangeValue, GradeSpeedRate, GradeDefenceValue, GradeDodgeRate,
                      AddBulletThree, DodgeThenRecoverHp, DodgeThenAddDamageRate, MonsterMaxHpThenAddCriRate,
                      CriThenAddAtkSpeedRate, ReviveAndStartHpRate, ReviveAndStartHpMax, FeverThenAddHpRate,
                      MaxHpThenAddDefenceValue, HpHalfBelowThenAddSpeedRate, SpeedRatePerAddDamageRate)

// Families of weapons and relics. Carrying several of one family gives a set bonus.
DEFINE_ENUM_WITH_NONE(EquipmentFeatureType, -1, Relic, Gun, Tool, Dull, Unarmed, Wicked, Elemental, Primitive,
                      Accuracy, HeavyWeapon, Support, Knife, Explosion, MiddleAges, Medical)

// The slots of the hero; stage equipment is bought in the workshop and lasts for one climb.
enum class EquipmentType {
    None = -1,
    HeroWeapon = 0,
    HeroRing = 1,
    HeroGlove = 2,
    HeroArmor = 3,
    HeroBelt = 4,
    HeroBoots = 5,
    StageWeapon = 20,
    StageRelic = 21,
};
BOOST_DESCRIBE_ENUM(EquipmentType, None, HeroWeapon, HeroRing, HeroGlove, HeroArmor, HeroBelt, HeroBoots,
                    StageWeapon, StageRelic)

BOOST_DEFINE_ENUM_CLASS(WeaponDistanceType, None, Near, Far)

// How a weapon of the hero or of a monster attacks.
DEFINE_ENUM_WITH_NONE(WeaponActionType, -1, Prod, Wield, Shoot, Install, Rush, SliceDelay)

// Currencies, keys and other rewards.
DEFINE_ENUM_WITH_NONE(CurrencyType, 100, Coin, Gold, Cash, Gpoint, Ad, Hp, BoxKeyNormal, BoxKeyAdvance,
                      BoxKeySpecial)

BOOST_DEFINE_ENUM_CLASS(MonsterType, Normal, Elite, Boss)

BOOST_DEFINE_ENUM_CLASS(MonsterBossAttackType, None, Attack01, Attack02, Attack03, Attack04, Attack05,
                        Attack06)

BOOST_DEFINE_ENUM_CLASS(MonsterMoveType, None, Follow, Escape, Random)

DEFINE_ENUM_WITH_NONE(MonsterSpecialAbilityType, -1, DropItemAfterDie, AbsoluteDefence, MagicHeal, MagicPower,
                      IncreaseSpeed, MonsterCreatorA, CrashAndDie, DieAndProjectile, Incorporate)

DEFINE_ENUM_WITH_NONE(DropItemType, -1, GearLittle, GearNormal, GearMany, GoldLittle, GoldNormal, GoldMany,
                      CoinLittle, CoinNormal, CoinMany, Hp, BossBox)

BOOST_DEFINE_ENUM_CLASS(StageClearCondition, TimeOver, BossKill)

// The kind of a shop row.
BOOST_DEFINE_ENUM_CLASS(ItemType, None, Box, Coin, Gold, NoAds)

// Id of a shop product; saved by name.
BOOST_DEFINE_ENUM_CLASS(ShopId, None, BoxSpecial, BoxNormal, BoxAdvance, Coin, Gold, NoAds,
                        AttendancePassPremium)

BOOST_DEFINE_ENUM_CLASS(ShopBoxButtonType, None, Ad, Coin)

BOOST_DEFINE_ENUM_CLASS(TutorialType, Wait, Dialog, ContentsOpen)

BOOST_DEFINE_ENUM_CLASS(AttendancePassType, Normal, Premium)

// The mode of play: the player controls the hero (Manual), or the hero fights by itself (Auto).
BOOST_DEFINE_ENUM_CLASS(GameMode, None, Manual, Auto)

// The owner of a body or attack. Colliders use the member's name as their tag.
BOOST_DEFINE_ENUM_CLASS(CharacterType, Hero, Monster)

// How the value of a stat is shown.
DEFINE_ENUM_WITH_NONE(AbilityRefType, -1, Int, Percent, Time)

BOOST_DEFINE_ENUM_CLASS(BlockAniType, Idle, Touch)

BOOST_DEFINE_ENUM_CLASS(PrefabCategory, Hero, Monster, Object, Effect)

DEFINE_ENUM_WITH_NONE(HeroEquipmentType, -1, Weapon, Ring, Glove, Armor, Belt, Boots)

BOOST_DEFINE_ENUM_CLASS(TmpSprite, WeaponNearDamageRate, WeaponFarDamageRate, WeaponElementalDamageRate,
                        WeaponEngineeringRate, WeaponRangeRate, Elemental)

BOOST_DEFINE_ENUM_CLASS(PassStatus, Lock, Open, Close)

BOOST_DEFINE_ENUM_CLASS(StarType, Star1, Star2, Star3, Perfect)

BOOST_DEFINE_ENUM_CLASS(ServerRewardType, VelmorCash, Gold, Coin)

// In loading order.
BOOST_DEFINE_ENUM_CLASS(TableName, AttendancePass, BossBoxTable, DefaultAbilityValueTable, DropItemTable,
                        GiftBox, HeroEquipmentMergeTable, HeroEquipmentTable, SpecialAbilityTable, HeroTable,
                        MonsterGroupTable, MonsterTable, MonsterSpecialAbilityTable, PlayerGrowthTable,
                        PlayerGrowthValueTable, Shop, StageEquipmentAppearTable, StageRelicTable, StageTable,
                        TutorialTable, WeaponFeatureSetTable, WeaponPositionTable)
}  // namespace MasterData
