/*
 * Follows one text through parameter replacement: names keep their braces until Initialize, then
 * an unset name becomes empty and a set one its value, while {0}, {1} and an unclosed brace stay
 * as they are.
 */
#include <gtest/gtest.h>
#include "extras/game/LocalizeParameterHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/Play.h"
#include "tests/ResourceFiles.h"

using namespace Brisel::Helper;

TEST(Texts, ReplaceNamedParameters) {
    const ResourceFiles files({{"Texts/en.tsv", "Popup/Hello\tHello {player}, {0} of {1}{\n"}});
    Play play(files.folder);
    EXPECT_EQ(LocalizeHelper::FromPopup("Hello"), "Hello {player}, {0} of {1}{");
    auto& parameters = LocalizeParameterHelper::Instance();
    parameters.Initialize();
    EXPECT_EQ(LocalizeHelper::FromPopup("Hello"), "Hello , {0} of {1}{");
    parameters.SetParam("player", 7);
    EXPECT_EQ(LocalizeHelper::FromPopup("Hello"), "Hello 7, {0} of {1}{");
}
