// The words of the rule tables: cells name these members exactly as written here, and saved data keeps their
// numbers, so a member is never renamed or renumbered.
#pragma once
#include <boost/describe/enum.hpp>

namespace MasterData {
// Stats of the hero, of equipment, relics, growth and special abilities. "…Value" counts whole points,
// "…Rate" percent, CoolDownTime seconds.
enum class AbilityType {
    None = -1,
    AtkValue,
    MaxHpValue,
    HpRegenerationValue,
    HpStealRate,
    DamageRate,
    NearDamageValue,
    FarDamageValue,
    ElementalDamageValue,
    WeaponAtkValue,
    AtkSpeedRate,
    CriRate,
    CriDamageRate,
    RangeValue,
    EngineeringValue,
    DefenceValue,
    DodgeRate,
    SpeedRate,
    LuckValue,
    HarvestingValue,
    MonsterSpeedRate,
    CostRate,
    HpRegenerationAmountValue,
    HpStealAmountValue,
    CoolDownTime,
    KnockBackValue,
    WeaponNearDamageRate,
    WeaponFarDamageRate,
    WeaponElementalDamageRate,
    WeaponEngineeringRate,
    WeaponRangeRate,
    ExplosionDamageRate,
    ExplosionRangeValue,
    EnemiesRate,
    PriceRate,
    GetRangeRate,
};
BOOST_DESCRIBE_ENUM(AbilityType, None, AtkValue, MaxHpValue, HpRegenerationValue, HpStealRate, DamageRate,
                    NearDamageValue, FarDamageValue, ElementalDamageValue, WeaponAtkValue, AtkSpeedRate,
                    CriRate, CriDamageRate, RangeValue, EngineeringValue, DefenceValue, DodgeRate, SpeedRate,
                    LuckValue, HarvestingValue, MonsterSpeedRate, CostRate, HpRegenerationAmountValue,
                    HpStealAmountValue, CoolDownTime, KnockBackValue, WeaponNearDamageRate,
                    WeaponFarDamageRate, WeaponElementalDamageRate, WeaponEngineeringRate, WeaponRangeRate,
                    ExplosionDamageRate, ExplosionRangeValue, EnemiesRate, PriceRate, GetRangeRate)

// What a special ability of a piece of equipment does.
enum class EquipmentSpecialAbilityType {
    None = -1,
    Penetrate,
    Bounce,
    Explosion,
    Burn,
    Lightning,
    Frozen,
    Bleeding,
    Poisoning,
    PoisoningPool,
    SlowDown,
    InstantDeath,
    ProjectileFar,
    ProjectileElement,
    AddMaxHp,
    AddDefence,
    AddDropItem,
    AddHarvesting,
    AddSpeedRate,
    AddDamageRateForMoveStop,
    CriRate100ForXAttackCount,
    GradeNearDamageValue,
    GradeFarDamageValue,
    GradeElementalDamageValue,
    GradeDamageRate,
    GradeCriRate,
    GradeCriDamageRate,
    GradeCoolDownTime,
    GradeExplosionDamageRate,
    GradeExplosionRangeValue,
    GradeSpeedRate,
    GradeDefenceValue,
    GradeDodgeRate,
    AddBulletThree,
    DodgeThenRecoverHp,
    DodgeThenAddDamageRate,
    MonsterMaxHpThenAddCriRate,
    CriThenAddAtkSpeedRate,
    ReviveAndStartHpRate,
    ReviveAndStartHpMax,
    FeverThenAddHpRate,
    MaxHpThenAddDefenceValue,
    HpHalfBelowThenAddSpeedRate,
    SpeedRatePerAddDamageRate,
};
BOOST_DESCRIBE_ENUM(EquipmentSpecialAbilityType, None, Penetrate, Bounce, Explosion, Burn, Lightning, Frozen,
                    Bleeding, Poisoning, PoisoningPool, SlowDown, InstantDeath, ProjectileFar,
                    ProjectileElement, AddMaxHp, AddDefence, AddDropItem, AddHarvesting, AddSpeedRate,
                    AddDamageRateForMoveStop, CriRate100ForXAttackCount, GradeNearDamageValue,
                    GradeFarDamageValue, GradeElementalDamageValue, GradeDamageRate, GradeCriRate,
                    GradeCriDamageRate, GradeCoolDownTime, GradeExplosionDamageRate, GradeExplosionRangeValue,
                    GradeSpeedRate, GradeDefenceValue, GradeDodgeRate, AddBulletThree, DodgeThenRecoverHp,
                    DodgeThenAddDamageRate, MonsterMaxHpThenAddCriRate, CriThenAddAtkSpeedRate,
                    ReviveAndStartHpRate, ReviveAndStartHpMax, FeverThenAddHpRate, MaxHpThenAddDefenceValue,
                    HpHalfBelowThenAddSpeedRate, SpeedRatePerAddDamageRate)

// Families of weapons and relics. Carrying several of one family gives a set bonus.
enum class EquipmentFeatureType {
    None = -1,
    Relic,
    Gun,
    Tool,
    Dull,
    Unarmed,
    Wicked,
    Elemental,
    Primitive,
    Accuracy,
    HeavyWeapon,
    Support,
    Knife,
    Explosion,
    MiddleAges,
    Medical,
};
BOOST_DESCRIBE_ENUM(EquipmentFeatureType, None, Relic, Gun, Tool, Dull, Unarmed, Wicked, Elemental, Primitive,
                    Accuracy, HeavyWeapon, Support, Knife, Explosion, MiddleAges, Medical)

// The slots of the hero; stage equipment is bought in the workshop and lasts for one run.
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

enum class WeaponDistanceType { None, Near, Far };
BOOST_DESCRIBE_ENUM(WeaponDistanceType, None, Near, Far)

// How a weapon of the hero or of a monster attacks.
enum class WeaponActionType { None = -1, Prod, Wield, Shoot, Install, Rush, SliceDelay };
BOOST_DESCRIBE_ENUM(WeaponActionType, None, Prod, Wield, Shoot, Install, Rush, SliceDelay)

// Currencies, keys, and whatever else a reward can be.
enum class CurrencyType {
    None = 100,
    Coin,
    Gold,
    Cash,
    Gpoint,
    Ad,
    Hp,
    BoxKeyNormal,
    BoxKeyAdvance,
    BoxKeySpecial,
};
BOOST_DESCRIBE_ENUM(CurrencyType, None, Coin, Gold, Cash, Gpoint, Ad, Hp, BoxKeyNormal, BoxKeyAdvance,
                    BoxKeySpecial)

enum class MonsterType { Normal, Elite, Boss };
BOOST_DESCRIBE_ENUM(MonsterType, Normal, Elite, Boss)

enum class MonsterBossAttackType { None, Attack01, Attack02, Attack03, Attack04, Attack05, Attack06 };
BOOST_DESCRIBE_ENUM(MonsterBossAttackType, None, Attack01, Attack02, Attack03, Attack04, Attack05, Attack06)

enum class MonsterMoveType { None, Follow, Escape, Random };
BOOST_DESCRIBE_ENUM(MonsterMoveType, None, Follow, Escape, Random)

enum class MonsterSpecialAbilityType {
    None = -1,
    DropItemAfterDie,
    AbsoluteDefence,
    MagicHeal,
    MagicPower,
    IncreaseSpeed,
    MonsterCreatorA,
    CrashAndDie,
    DieAndProjectile,
    Incorporate,
};
BOOST_DESCRIBE_ENUM(MonsterSpecialAbilityType, None, DropItemAfterDie, AbsoluteDefence, MagicHeal, MagicPower,
                    IncreaseSpeed, MonsterCreatorA, CrashAndDie, DieAndProjectile, Incorporate)

enum class DropItemType {
    None = -1,
    GearLittle,
    GearNormal,
    GearMany,
    GoldLittle,
    GoldNormal,
    GoldMany,
    CoinLittle,
    CoinNormal,
    CoinMany,
    Hp,
    BossBox,
};
BOOST_DESCRIBE_ENUM(DropItemType, None, GearLittle, GearNormal, GearMany, GoldLittle, GoldNormal, GoldMany,
                    CoinLittle, CoinNormal, CoinMany, Hp, BossBox)

enum class StageClearCondition { TimeOver, BossKill };
BOOST_DESCRIBE_ENUM(StageClearCondition, TimeOver, BossKill)

// The kind of a shop row.
enum class ItemType { None, Box, Coin, Gold, NoAds };
BOOST_DESCRIBE_ENUM(ItemType, None, Box, Coin, Gold, NoAds)

// The identity of a shop offer; saved by name.
enum class ShopId { None, BoxSpecial, BoxNormal, BoxAdvance, Coin, Gold, NoAds, AttendancePassPremium };
BOOST_DESCRIBE_ENUM(ShopId, None, BoxSpecial, BoxNormal, BoxAdvance, Coin, Gold, NoAds, AttendancePassPremium)

enum class ShopBoxButtonType { None, Ad, Coin };
BOOST_DESCRIBE_ENUM(ShopBoxButtonType, None, Ad, Coin)

enum class TutorialType { Wait, Dialog, ContentsOpen };
BOOST_DESCRIBE_ENUM(TutorialType, Wait, Dialog, ContentsOpen)

enum class AttendancePassType { Normal, Premium };
BOOST_DESCRIBE_ENUM(AttendancePassType, Normal, Premium)

// The mode of play: the player steers (Manual) or the hero fights by himself (Auto).
enum class GameMode { None, Manual, Auto };
BOOST_DESCRIBE_ENUM(GameMode, None, Manual, Auto)

// Whose body or attack it is. Colliders carry the member's name as their tag.
enum class CharacterType { Hero, Monster };
BOOST_DESCRIBE_ENUM(CharacterType, Hero, Monster)

// How the value of an ability is shown.
enum class AbilityRefType { None = -1, Int, Percent, Time };
BOOST_DESCRIBE_ENUM(AbilityRefType, None, Int, Percent, Time)

enum class BlockAniType { Idle, Touch };
BOOST_DESCRIBE_ENUM(BlockAniType, Idle, Touch)

enum class PrefabCategory { Hero, Monster, Object, Effect };
BOOST_DESCRIBE_ENUM(PrefabCategory, Hero, Monster, Object, Effect)

enum class HeroEquipmentType { None = -1, Weapon, Ring, Glove, Armor, Belt, Boots };
BOOST_DESCRIBE_ENUM(HeroEquipmentType, None, Weapon, Ring, Glove, Armor, Belt, Boots)

enum class TmpSprite {
    WeaponNearDamageRate,
    WeaponFarDamageRate,
    WeaponElementalDamageRate,
    WeaponEngineeringRate,
    WeaponRangeRate,
    Elemental,
};
BOOST_DESCRIBE_ENUM(TmpSprite, WeaponNearDamageRate, WeaponFarDamageRate, WeaponElementalDamageRate,
                    WeaponEngineeringRate, WeaponRangeRate, Elemental)

enum class PassStatus { Lock, Open, Close };
BOOST_DESCRIBE_ENUM(PassStatus, Lock, Open, Close)

enum class StarType { Star1, Star2, Star3, Perfect };
BOOST_DESCRIBE_ENUM(StarType, Star1, Star2, Star3, Perfect)

enum class ServerRewardType { VelmorCash, Gold, Coin };
BOOST_DESCRIBE_ENUM(ServerRewardType, VelmorCash, Gold, Coin)

// In the order in which they are loaded.
enum class TableName {
    AttendancePass,
    BossBoxTable,
    DefaultAbilityValueTable,
    DropItemTable,
    GiftBox,
    HeroEquipmentMergeTable,
    HeroEquipmentTable,
    SpecialAbilityTable,
    HeroTable,
    MonsterGroupTable,
    MonsterTable,
    MonsterSpecialAbilityTable,
    PlayerGrowthTable,
    PlayerGrowthValueTable,
    Shop,
    StageEquipmentAppearTable,
    StageRelicTable,
    StageTable,
    TutorialTable,
    WeaponFeatureSetTable,
    WeaponPositionTable,
};
BOOST_DESCRIBE_ENUM(TableName, AttendancePass, BossBoxTable, DefaultAbilityValueTable, DropItemTable, GiftBox,
                    HeroEquipmentMergeTable, HeroEquipmentTable, SpecialAbilityTable, HeroTable,
                    MonsterGroupTable, MonsterTable, MonsterSpecialAbilityTable, PlayerGrowthTable,
                    PlayerGrowthValueTable, Shop, StageEquipmentAppearTable, StageRelicTable, StageTable,
                    TutorialTable, WeaponFeatureSetTable, WeaponPositionTable)
}  // namespace MasterData
