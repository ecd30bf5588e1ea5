// The sounds of the game. A member's name is the name of its sound group.
#pragma once
#include <boost/describe.hpp>

namespace Brisel::Helper {
BOOST_DEFINE_ENUM_CLASS(Bgm, None, bgm_01, bgm_02, bgm_boss_01)

BOOST_DEFINE_ENUM_CLASS(Voice, None)

BOOST_DEFINE_ENUM_CLASS(Fx, None, button_click, atk_melee, atk_ranged, atk_knife, atk_gun,
                        monster_hit_defaut_01, monster_hit_explosion, monster_hit_fire, monster_hit_ice,
                        monster_hit_Lightning, monster_hit_bleeding, monster_hit_poisoning, monster_hit_slow,
                        pickup_clover, pickup_gold, pickup_hp, character_appear, character_die,
                        character_fever, boss_appear_01, result_success, gacha_open, gacha_get_01,
                        gacha_get_02, stage_clear, clear_stamp)
}  // namespace Brisel::Helper
