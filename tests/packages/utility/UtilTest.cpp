/*
 * Pins down the results of the general helpers: random choices, pausing, text checks, server times
 * and version comparison. Where chance is involved, a test prescribes the next random number and
 * then checks the choice that follows from it. Others set the state of the simulated device, such
 * as its time zone, or read back what was logged.
 */
#include "packages/utility/Util.h"

#include <gmock/gmock.h>
#include <set>
#include "packages/logging/Log.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility;
using testing::ElementsAre;

TEST(Util, ExcludesMaxFromRandomIntegersAndMultiples) {
    Play play;
    std::set<float> halves;
    std::set<int> tens;
    // With 500 draws a value that can occur is practically certain to appear, so the sets show
    // both that the maximum is left out and that the other steps are reached.
    for (int i = 0; i < 500; ++i) {
        halves.insert(Util::RandomRange(1.0f, 3.0f, 0.5f));
        tens.insert(Util::RandomRange(10, 30, 10));
        EXPECT_LT(Util::RandomRange(0, 10), 10);
    }
    EXPECT_THAT(halves, ElementsAre(1, 1.5f, 2, 2.5f));
    EXPECT_THAT(tens, ElementsAre(10, 20));
}

TEST(Util, TakesOneRandomNumberForEachPercentage) {
    Play play;
    struct Case {
        double drawn;
        float percent;
        bool hit;
    };
    // A hit needs a drawn number below the percentage: 29 hits at 30 percent, 30 does not.
    for (const Case& roll : {Case{0, 0, false}, Case{99, 100, true}, Case{29, 30, true}, Case{30, 30, false},
                             Case{0, 0.5f, true}, Case{1, 0.5f, false}, Case{0, -1, false}}) {
        play.app.random.Prescribe({roll.drawn});
        const long draws = play.app.random.Draws();
        EXPECT_EQ(Util::RandomPercentage(roll.percent), roll.hit) << roll.drawn << " " << roll.percent;
        // Even 0, 100 and negative percentages use up one number, so the percentage does not shift
        // the random numbers that come later.
        EXPECT_EQ(play.app.random.Draws(), draws + 1);
    }
    EXPECT_TRUE(Util::RandomBool(1));
}

TEST(Util, ChoosesIndexAndValueByWeight) {
    Play play;
    const auto pick = [&](double roll, const std::vector<int>& weights) {
        play.app.random.Prescribe({roll});
        return Util::RandomPercentageList(weights);
    };
    // The roll is a fraction of the sum: 0.29 * 100 = 29 lies below the first weight of 30, while
    // 31 falls into the second.
    EXPECT_EQ(pick(0.29, {30, 70}), 0);
    EXPECT_EQ(pick(0.31, {30, 70}), 1);
    // The comparison is strict, so a weight of 0 is not chosen even by a roll of 0.
    EXPECT_EQ(pick(0, {0, 100}), 1);
    EXPECT_EQ(pick(1, {0, 100}), 0);  // a roll of 1 reaches the sum, so no weight exceeds it
    EXPECT_EQ(pick(0.5, {0, 0}), 0);
    // An empty list also gives 0, so callers cannot tell it from a choice of the first entry.
    EXPECT_EQ(pick(0.5, {}), 0);
    EXPECT_EQ(Util::RandomPerTenThousandSignList(std::vector<int>{0, 10000, 0}), 1);

    const std::vector<std::string> values{"a", "b", "c"};
    // The weights add up to 1, 1 and 4. A drawn 0 is below 1 and gives "a"; 1 and 3 are only below
    // 4 and give "c", so "b" with weight 0 is passed over.
    for (const auto& [drawn, expected] : std::map<double, std::string>{{0, "a"}, {1, "c"}, {3, "c"}}) {
        play.app.random.Prescribe({drawn});
        EXPECT_EQ(Util::Choice({1, 0, 3}, values).first, expected);
    }
    EXPECT_EQ(Util::Choice({0, 0}, values), std::pair(std::string("a"), 0));
    EXPECT_THROW(Util::Choice(std::vector<int>()), Engine::IndexOutOfRangeError);
}

TEST(Util, ResumesTimeAfterAnyNumberOfPauses) {
    Play play;
    Util::PauseTime();
    Util::PauseTime();
    // Slowed down almost to a stop, but not 0. Pauses are not counted, so one resume ends both.
    EXPECT_EQ(play.app.time.scale, 0.00001);
    Util::ResumeTime();
    EXPECT_EQ(play.app.time.scale, 1);
}

TEST(Util, ChecksAndFormatsTexts) {
    Play play;
    // Needed for the [V] lines that are compared below.
    Log::SetLevel(Log::LogLevel::Verbose);
    EXPECT_TRUE(Util::CheckHangul("가a"));
    // Ends at the lone consonant, which is why the log has no line for either character of this
    // text.
    EXPECT_FALSE(Util::CheckHangul("ㄱ나"));
    EXPECT_THAT(
        play.device.RecordedCalls(Engine::RecordedCall::LOG),
        ElementsAre("[V] [Util] rtnVal: 가 : Lo    한글완성형", "[V] [Util] rtnVal: a : Ll    한글아님",
                    "[V] [Util] isHangul: True", "[V] [Util] isHangul: False"));
    for (const char* special : {"hello world", "a_b", "a€", "\\", "a,"})
        EXPECT_TRUE(Util::ExistSpecialChar(special));
    for (const char* plain : {"hello", "a:b", "^\"[]", "가나", ""})
        EXPECT_FALSE(Util::ExistSpecialChar(plain)) << plain;
    EXPECT_EQ(Util::PercentValueToString(99.9f), "99");
    // Rounded down, not towards zero, which would give 0 here.
    EXPECT_EQ(Util::PercentValueToString(-0.5f), "-1");
    EXPECT_EQ(Util::CombineTextWithColorCode("ff5842", "5"), "<color=#ff5842>5</color>");
    EXPECT_TRUE(Util::Any(3, 1, 3));
    EXPECT_FALSE(Util::All(3, 3, 3, 1));
    EXPECT_THROW(Util::CheckNotNull(static_cast<int*>(nullptr)), Engine::ArgumentNullError);
}

TEST(Util, ConvertsServerTimeToLocalTime) {
    Play play;
    play.device.zoneOffsetTicks = 9 * Engine::TimeSpan::HOUR;
    EXPECT_EQ(Util::UniversalToLocalDateTime("2024-03-07T09:05:01.250Z"),
              Engine::DateTime::Of(2024, 3, 7, 18, 5, 1, 250));
    for (const char* bad :
         {"2024-03-07T09:05:01.25Z", "2024-03-07T09:05:01Z", "2024-02-30T09:05:01.250Z", ""}) {
        // A time that cannot be read counts as the start of year 1 in UTC and is still moved to
        // local time, hence 9 o'clock. Exactly three decimals are required, and the day must
        // exist.
        EXPECT_EQ(Util::UniversalToLocalDateTime(bad), Engine::DateTime::Of(1, 1, 1, 9)) << bad;
    }
    play.device.zoneOffsetTicks = -9 * Engine::TimeSpan::HOUR;
    // Nine hours before the start of year 1 cannot be represented, so the result stays at the
    // earliest time.
    EXPECT_EQ(Util::UniversalToLocalDateTime(""), Engine::DateTime());
}

TEST(Util, ComparesVersionsByFirstDifferentPart) {
    struct Case {
        const char *app, *market;
        bool newer;
    };
    // Parts are compared as numbers, so 10 is more than 9. Only parts that both versions have
    // count: 1.2.1 is not newer than 1.2.
    for (const Case& version :
         {Case{"1.2.9", "2.0.0", false}, Case{"1.10.0", "1.9.9", true}, Case{"1.2", "1.2", false},
          Case{"1.2.1", "1.2", false}, Case{"2", "1.9.9", true}}) {
        EXPECT_EQ(Util::CheckVersion(version.app, version.market), version.newer) << version.app;
    }
    EXPECT_THROW(Util::CheckVersion("1..2", "1.2"), Engine::FormatError);
}
