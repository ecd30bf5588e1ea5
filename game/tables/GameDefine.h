// Names and numbers that are compiled into the game. The enum members are names of templates, categories and
// animations, so keep their spelling.
#pragma once
#include <array>
#include "game/tables/Enums.h"

namespace Brisel::Define {
namespace GameDefine {
// ---- products of the store
constexpr const char* ProductCoin160 = "502_coin_160";
constexpr const char* ProductCoin1000 = "502_coin_1000";
constexpr const char* ProductCoin2400 = "502_coin_2400";
constexpr const char* ProductCoin5000 = "502_coin_5000";
constexpr const char* ProductCoin13000 = "502_coin_13000";
constexpr const char* ProductCoin28000 = "502_coin_28000";
constexpr const char* ProductNoAds = "502_no_ads";
constexpr const char* ProductAttendancePassPremium = "502_daily_pass";

constexpr float NumberAnimationDuration = 1;  // seconds
constexpr const char* WithId_CheatMode = "CheatMode";
constexpr const char* PlayerJsonFileName = "player.json";

// ---- weapons: {0} is the equipment's local index
constexpr const char* WEAPON_ANI_FORMAT_BULLET = "{0}/Bullet";
constexpr const char* WEAPON_ANI_FORMAT_ATTACK = "{0}/Attack";
constexpr const char* WEAPON_BULLET_PREFAB_NAME_FORMAT = "ProjectileGun{0}";
// Weapons that fire in a special way: fans (2002, 2009), bursts (2004, 2011, 2013) or steam (2018).
constexpr int EQUIPMENT_LOCAL_INDEX_2002 = 2002;
constexpr int EQUIPMENT_LOCAL_INDEX_2004 = 2004;
constexpr int EQUIPMENT_LOCAL_INDEX_2009 = 2009;
constexpr int EQUIPMENT_LOCAL_INDEX_2011 = 2011;
constexpr int EQUIPMENT_LOCAL_INDEX_2013 = 2013;
constexpr int EQUIPMENT_LOCAL_INDEX_2018 = 2018;

// ---- legal texts: default, Korea and Japan. A relative address is a page of the app server.
constexpr const char* TERMS_OF_SERVICE = "legal/terms";
constexpr const char* TERMS_OF_SERVICE_KR = "legal/terms/kr";
constexpr const char* TERMS_OF_SERVICE_JP = "legal/terms/jp";
constexpr const char* PRIVACY_POLICY = "legal/privacy";
constexpr const char* PRIVACY_POLICY_KR = "legal/privacy/kr";
constexpr const char* PRIVACY_POLICY_JP = "legal/privacy/jp";

// ---- preferences
constexpr const char* KEY_AGREE = "KEY_AGREE";
constexpr const char* KEY_LANGUAGE_INDEX = "KEY_LANGUAGE_INDEX";
constexpr const char* KEY_DAILY_PUSH_SETTING_TIME = "KEY_DAILY_PUSH_SETTING_TIME";

// ---- ids of local notifications; a daily one uses seven ids from here
constexpr int PUSH_ID_FOR_OFFLINE_REWARD = 1;
constexpr int PUSH_ID_FOR_DAILY_AFTERNOON = 10;
constexpr int PUSH_ID_FOR_DAILY_EVENING = 20;

DEFINE_ENUM_WITH_NONE(eLanguage, -1, English, German, Spanish, Portuguese, Korean, Japanese,
                      ChineseTraditional, ChineseSimplified, Vietnamese, Indonesian, MAX)
// By eLanguage: the name used in the text tables, and the name shown to the player.
constexpr std::array<const char*, 10> aLanguage = {"English",
                                                   "German",
                                                   "Spanish",
                                                   "Portuguese",
                                                   "Korean",
                                                   "Japanese",
                                                   "Chinese (Traditional)",
                                                   "Chinese (Simplified)",
                                                   "Vietnamese",
                                                   "Indonesian"};
constexpr std::array<const char*, 10> aLanguageName = {
    "English", "Deutsch", "Español", "Português",  "한국어",
    "日本語",  "繁體字",  "简体字",  "tiếng Việt", "Bahasa Indonesia"};

}  // namespace GameDefine

// Registered in the category Character.
BOOST_DEFINE_ENUM_CLASS(ResourceEtcLoadName, DropItem, FloatingDamage, EffectWeaponSpecialExplosion,
                        Ui_Btn_Fever, Hero_Dragon_Appear, MonsterCircleDelay, MonsterDieBlood,
                        MonsterMovingSliceDelay, MonsterProjectile, MonsterShowMark, MonsterSliceDelay,
                        PoisoningPool, MonsterBossProjectile, Proj_Trail_Bounce, Proj_Trail_Penetrate,
                        SpecialEffectProjectile1002, SpecialEffectProjectile1036, Max)

// Registered in the category Effect.
BOOST_DEFINE_ENUM_CLASS(ResourceEffectLoadName, Buff_MagicHeal, Buff_MagicHeal_Range, Buff_MagicPower,
                        Buff_MagicPower_Range, Hero_Attack_Poisoningpool, Hero_Dragon_Appearl, Hit_Far,
                        Hit_MonsterDie, Hit_Near, SpecialExplosion_Bomb, Max)

// ---- unused in Brisel
BOOST_DEFINE_ENUM_CLASS(ResourceCategoryName, Character, Effect)
BOOST_DEFINE_ENUM_CLASS(ResourcePrefabName, EffectWeaponSpecialExplosion, Ui_Btn_Fever, Hero_Dragon_Appear,
                        Hit_MonsterDie, Proj_Trail_Bounce, Proj_Trail_Penetrate, MonsterDieBlood,
                        MonsterProjectile, MonsterSliceDelay, MonsterBossSliceDelay,
                        MonsterBossMovingSliceDelay, MonsterCircleDelay, MonsterBossProjectile, Boss_Die)
BOOST_DEFINE_ENUM_CLASS(eHeroAniParam, GroupIndex, Idle, Walk, Die, IdleFever, WalkFever, FeverStartEffect,
                        Dash)
}  // namespace Brisel::Define
