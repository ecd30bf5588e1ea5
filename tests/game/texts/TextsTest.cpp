/*
 * Checks how numbers, times and colours become text, which sounds reach the device, and what
 * settings a new device reports. Each test builds its own Play first and then calls static
 * helpers, comparing return values, recorded device calls or collected errors. State set through a
 * helper, such as the language, quiet mode or the music switch, holds for the lines after it, so
 * their order matters.
 */
#include <gmock/gmock.h>
#include "engine/sound/SoundSystem.h"
#include "game/player/DataHelper.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/AudioHelper.h"
#include "game/services/ConfigHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"
#include "tests/Play.h"
using namespace Brisel::Helper;
using testing::ElementsAre;

TEST(KX_Util, FormatsNumbersColoursAndTimes) {
    Play play;
    // Halves go to the even neighbour: 0.5 gives 0, 1.5 gives 2 and -2.5 gives -2. Rounding halves
    // up would already fail on the first line.
    EXPECT_EQ(KX_Util::GetRoundValue(0.5f), 0);
    EXPECT_EQ(KX_Util::GetRoundValue(1.5f), 2);
    EXPECT_EQ(KX_Util::GetRoundValue(-2.5f), -2);
    EXPECT_EQ(KX_Util::GetThousandCommaText(1234567), "1,234,567");
    LocalizeHelper::SetCurrentLanguage("German");
    EXPECT_EQ(KX_Util::GetThousandCommaText(1234567), "1.234.567");
    // German separators apply to the two patterns with a format, while the plain {0} keeps its
    // decimal point.
    EXPECT_EQ(Engine::Format("{0:0.##} {0:N1} {0}", 1234.5), "1234,5 1.234,5 1234.5");
    LocalizeHelper::SetCurrentLanguage("English");
    EXPECT_EQ(KX_Util::GetThousandCommaText(-150), "-150");
    // 3725 is 1 * 3600 + 2 * 60 + 5. The second form has no hours, so its minutes run past 59: 62
    // * 60 + 5.
    EXPECT_EQ(KX_Util::GetStringHMSTimeForScecond(3725), "1:02:05");
    EXPECT_EQ(KX_Util::GetStringMSTimeForSecond(3725), "62:05");
    // 0.5 * 255 is 127.5 and is cut to 127, hex 7F. Below, 1.2 * 255 is 306, hex 132, which takes
    // three digits and makes the code nine long.
    EXPECT_EQ(KX_Util::GetColorCodeFromColor({1, 0.5f, 0, 1}), "FF7F00FF");
    EXPECT_EQ(KX_Util::GetColorCodeFromColor({1.2f, 0, 0, 1}), "1320000FF");
    EXPECT_EQ(KX_Util::CombineTextWithColor({1, 1, 1, 1}, "x"), "<color=#FFFFFFFF>x</color>");
    EXPECT_EQ(KX_Util::GetColorFromColorCode("F00"), (Engine::Color{1, 0, 0, 1}));
    EXPECT_EQ(KX_Util::GetColorFromColorCode("12"), (Engine::Color{0, 0, 0, 0}));
    // The three-digit code is accepted without a message; "12" yields zeros in all four channels
    // and the one error.
    EXPECT_THAT(play.Errors(), ElementsAre("[E] [KX_Util] GetColorWithColorCode colorCode: 12"));
}

TEST(Sounds, OfBattleAreDroppedInQuietMode) {
    Play play;
    const auto played = [&] { return play.device.RecordedCalls(Engine::RecordedCall::SOUND); };
    RunState::Get().isQuietVolume = true;
    for (const Fx fx : {Fx::pickup_gold, Fx::monster_hit_fire, Fx::atk_gun, Fx::None, Fx::button_click})
        AudioHelper::Play(fx);
    EXPECT_THAT(played(), ElementsAre("button_click"));
    AudioHelper::Play(Bgm::bgm_01);
    EXPECT_TRUE(AudioHelper::IsPlayingSound("bgm_01"));
    AudioHelper::StopNowBgm();
    EXPECT_FALSE(AudioHelper::IsPlayingSound("bgm_01"));
    AudioHelper::SetBgmActive(false);
    // Music requested while music is off is neither played nor remembered: switching it on brings
    // back bgm_01, not bgm_02.
    AudioHelper::Play(Bgm::bgm_02);
    AudioHelper::SetBgmActive(true);  // plays the last music again
    EXPECT_THAT(played(), ElementsAre("button_click", "bgm_01", "bgm_01"));
    AudioHelper::SetFxActive(false);
    AudioHelper::SetFxVolume(0.2f);
    EXPECT_EQ(play.app.Get<Engine::SoundSystem>().Volume(Bus::fx), 1);
}

TEST(Settings, HaveDefaultsOnNewDevice) {
    Play play;
    EXPECT_EQ(Brisel::ConfigHelper::SfxVolume(), 1);
    EXPECT_TRUE(Brisel::ConfigHelper::Vibration());
    // A stored 2 counts as off although it is not zero.
    play.device.Preferences().SetInt("Vibration", 2);
    EXPECT_FALSE(Brisel::ConfigHelper::Vibration());
    EXPECT_EQ(DataHelper::LanguageIndex(), -1);
    EXPECT_FALSE(DataHelper::IsCheat());
    DataHelper::SetIsCheat(true);
    EXPECT_TRUE(DataHelper::IsCheat());
    // The lookup depends on case: the known name has a capital L in "OffLine".
    EXPECT_TRUE(NavigationHelper::IsPopup("OffLineRewardPopup"));
    EXPECT_FALSE(NavigationHelper::IsPopup("OfflineRewardPopup"));
}
