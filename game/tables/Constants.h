// Numbers that apply to the whole game; all others are in the rule tables. Times are in seconds and rates in
// percent unless a name or comment says otherwise.
#pragma once

namespace MasterData::Constants {
// Conversion to world units, for table columns in hundredths.
inline constexpr float REAL_UNIT_FOR_ABILITY_RANGE_VALUE = 0.01f;
inline constexpr float REAL_UNIT_FOR_ABILITY_KNOCK_BACK_VALUE = 0.01f;
inline constexpr float REAL_UNIT_FOR_WEAPON_SPECIAL_EXPLOSION_RANGE_VALUE = 0.01f;

// Hero
inline constexpr int MAX_FEVER_AMOUNT = 300;  // points that fill the gauge
inline constexpr float FEVER_TIME = 7;
inline constexpr float FEVER_TIME_FOR_SPECIAL_ABILITY_REVIVE = 3;
inline constexpr float FEVER_ATK_UP_RATE = 100;
inline constexpr float FEVER_SPEED_UP_RATE = 50;
inline constexpr int ADD_FEVER_POINT_FOR_HERO_DAMAGE = 3;
inline constexpr int START_STAGE_HAVE_FEVER_HALF = 5;  // up to this floor, fights start with half a gauge
inline constexpr int MAX_HERO_REVIVE_COUNT = 3;        // per climb
inline constexpr int REVIVE_OPEN_COST = 300;           // coins that refill the revivals
inline constexpr float HERO_DASH_DURATION = 0.5f;
inline constexpr float HERO_DASH_SPEED = 4;

// Weapons
inline constexpr int MAX_EQUIPMENT_GRADE = 5;
inline constexpr float NEAR_WEAPON_MOVE_DURATION = 0.1f;
inline constexpr float NEAR_WEAPON_RANGE_CORRECTION_RATE =
    30;  // share of the hero's range that melee weapons get
inline constexpr int MAX_EQUIPMENT_FEATURE_TYPE_COUNT = 2;  // families of one weapon
inline constexpr int MAX_SET_COUNT_PER_WEAPON_FEATURE = 3;  // stats in the set bonus of a family
inline constexpr int MAX_ABILITY_COUNT_PER_WEAPON_FEATURE_SET =
    6;  // values per such stat, by number of weapons

// Status effects of weapons on monsters
inline constexpr int MOVE_SPEED_RATE_FOR_WEAPON_SPECIAL_EFFECT_FROZEN = 70;     // reduction of the speed
inline constexpr int MOVE_SPEED_RATE_FOR_WEAPON_SPECIAL_EFFECT_SLOW_DOWN = 40;  // reduction of the speed
inline constexpr float POISION_POOL_RADIUS = 100;                               // hundredths of a world unit
inline constexpr float POISION_POOL_DURATION = 3;
inline constexpr float MAX_WEAPON_SPECIAL_EFFECT_LIGHTNING_TOLERANCE_TIME = 10;  // tenths of a second
inline constexpr float WEAPON_SPECIAL_EFFECT_PROJECTILE_SPEED = 10;              // world units per second
inline constexpr float WEAPON_SPECIAL_EFFECT_PROJECTILE_DISTANCE = 3;            // world units
inline constexpr int WEAPON_SPECIAL_EFFECT_PROJECTILE_MAX_AMOUNT = 10;
inline constexpr int WEAPON_SPECIAL_EFFECT_PROJECTILE_MIN_ANGLE_SPACING = 20;  // degrees

// Monsters
inline constexpr int MAX_MONSTER_LIVE_AMOUNT = 80;
inline constexpr int MAX_DROP_ITEM_COUNT = 300;
inline constexpr float MONSTER_WEAPON_ACTION_SHOOT_BEFORE_DELAY_TIME = 1;
inline constexpr float MONSTER_WEAPON_ACTION_SHOOT_AFTER_DELAY_TIME = 1;
inline constexpr float MONSTER_WEAPON_ACTION_DELAY_SLICE_BEFORE_DELAY_TIME = 1;
inline constexpr float SHOW_MONSTER_BOSS_EFFECT_TIME = 5;
// Interval at which monsters become stronger in a boss fight after the time limit.
inline constexpr int MONSTER_ATK_UP_TIME_TERM_FOR_BOSS_MODE = 10;
inline constexpr float MONSTER_ATK_UP_RATE_FOR_BOSS_MODE = 10;  // per step

// Weights for drawing the weapons offered in the workshop: types like those already carried are more likely.
inline constexpr int DEFAULT_DISTANCE_TYPE_POINT = 10;
inline constexpr int MULTIPLY_DISTANCE_TYPE_POINT_PER_EQUIPPED = 3;
inline constexpr int DEFAULT_FEATURE_TYPE_POINT = 10;
inline constexpr int MULTIPLY_FEATURE_TYPE_POINT_PER_EQUIPPED = 10;

// Player
inline constexpr int PLAYER_GROWTH_MAX_LEVEL_LIMIT_FOR_STAGE_MULTIPLE = 3;  // growth levels per reached stage
inline constexpr int CHANGE_NICKNAME_COST = 100;
inline constexpr int SHOP_AD_COOL_DOWN_TIME = 300;
inline constexpr int MIN_OFF_LINE_REWARD_CHECK_TIME = 3;  // minimum offline minutes for a reward
inline constexpr int MAX_OFF_LINE_REWARD_TIME = 360;      // maximum of rewarded minutes
inline constexpr int GIFT_BOX_CHECK_TIME_TERM = 10;
inline constexpr int TUTORIAL_GIFT_BOX_GOLD_AMOUNT = 1000;
inline constexpr int ATTENDANCE_PASS_SHOW_DAYS = 14;

// Highest reached stage from which an offer is shown
inline constexpr int ATTENDANCE_PASS_CONDITION_STAGE = 5;
inline constexpr int NO_ADS_PURCHASE_CONDITION_STAGE = 7;
inline constexpr int REVIEW_CONDITION_STAGE = 10;

// Columns of lists
inline constexpr int MAX_SHOP_ITEM_2_COLUMN_COUNT = 2;
inline constexpr int MAX_SHOP_ITEM_3_COLUMN_COUNT = 3;
inline constexpr int MAX_STAGE_CLEAR_EQUIPMENT_AREA_COLUMN_COUNT = 6;
inline constexpr int MAX_MY_HERO_EQUIPMENT_AREA_COLUMN_COUNT = 5;

// Unused in Brisel
inline constexpr int MAX_REINFORCE_FOR_MAX_GRADE = 10;
inline constexpr float MIN_WEAPON_RANGE_VALUE = 0;
inline constexpr int MAX_INCREASE_NEAR_DAMAGE_SPECIAL_VALUE = 100;
inline constexpr int MAX_INCREASE_FAR_DAMAGE_SPECIAL_VALUE = 100;
inline constexpr int POISION_POOL_CREATE_RATE = 100;
inline constexpr float MONSTER_RANDOM_MOVE_RANGE_FROM_HERO = 6;
}  // namespace MasterData::Constants
