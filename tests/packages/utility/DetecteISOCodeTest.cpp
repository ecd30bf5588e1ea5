/*
 * Checks that the device's country is returned in lower case, or as an empty text for "--" and for
 * no country, and that a language name with an addition in brackets still gives its short code.
 */
#include <gtest/gtest.h>
#include "packages/utility/DetecteISOCode.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility;
using Engine::RecordedCall;

TEST(DetecteISOCode, ReturnsLowerCaseCodes) {
    Play play;
    play.device.language = "Chinese (Traditional)";
    for (const auto& [country, code] :
         std::map<std::string, std::string>{{"KR", "kr"}, {"--", ""}, {"", ""}}) {
        play.device.country = country;
        EXPECT_EQ(DetecteISOCode::GetCountryCode(), code);
    }
    EXPECT_EQ(DetecteISOCode::GetLanguageCode(), "zh");
    EXPECT_EQ(play.device.RecordedCalls(RecordedCall::LOG).back(), "Android lang: zh");
}
