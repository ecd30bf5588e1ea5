// Rules for player names, and the change of name.
#include <gmock/gmock.h>
#include "game/player/DataHelper.h"
#include "game/popups/profile/ProfileStatusChangeNickName.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "tests/journeys/Spender.h"

TEST(Profile, ShowsWhyNameIsInvalid) {
    StageGame game({.mode = GameMode::Auto, .stage = 3});
    CampMenus menus(game);
    game.Run(1);
    // The player's present name, against which the last two cases are checked. The comparison
    // respects case: "Brisel" is refused as the same name, "brisel" is accepted.
    Brisel::Helper::DataHelper::AuthenticationRepository().SetNickname("Brisel");
    menus.PressAndWait("Profile");
    menus.PressAndWait("EditNickName");
    auto& panel = game.Find("ChangeNickName")->Need<Brisel::ProfileStatusChangeNickName>();
    // A name needs 2 to 15 characters as the reader sees them, not bytes or code points. So one
    // accented e is too short although it has two code points, and the long row of them is valid
    // although it has more than 16. Some punctuation is allowed, but spaces, dots and certain
    // symbols are not, and a banned word is found inside a longer one.
    struct {
        std::string name;
        const char* why;  // key of the message; empty: the name is valid
    } const cases[] = {
        {"", "Too_Short_Name"},
        {"a", "Too_Short_Name"},
        {"e\u0301", "Too_Short_Name"},  // one character with a combining accent
        {"ab", ""},
        {"123456789012345", ""},
        {"1234567890123456", "Too_Long_Name"},
        {"가나다라마바사아자차카타파하거", ""},
        {"e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e"
         "\u0301",
         ""},
        {"a b", "Not_Allowed_Contain_Name"},
        {"a.b", "Not_Allowed_Contain_Name"},
        {"a€b", "Not_Allowed_Contain_Name"},
        {"a«b", "Not_Allowed_Contain_Name"},
        {"a_b-c:d\"e^[f]", ""},
        {"xfuckx", "Not_Allowed_Contain_Name"},
        {"Brisel", "Warning_Same_Name"},
        {"brisel", ""},
    };
    for (const auto& [name, why] : cases) {
        SCOPED_TRACE(name);
        // The function returns true for a name that is refused, so an empty key means false.
        EXPECT_EQ(panel.CheckInvalidInputNickName(name), *why != 0);
        game.Run(0.1);
        // No message is checked for a valid name, since one from an earlier case may still be
        // showing.
        if (*why) EXPECT_EQ(game.Read("ProfilePopup/Toast"), Brisel::Helper::LocalizeHelper::FromPopup(why));
    }
    EXPECT_THAT(game.errors, testing::IsEmpty());
}

// The backend replies after the player has left the name panel or the popup.
TEST(Profile, ShowsNewNameIfReplyIsDelayed) {
    const TemporaryFolder folder;
    Spender spender(folder.path);
    spender.game.Player().AddCurrency(MasterData::CurrencyType::Coin, 1000);
    // Each reply takes 3 seconds, longer than the presses that close the panel or the popup.
    spender.game.link.Inside()->defaultOutcome = [] {
        return ZantorSDK::InProcessServer::Outcome{.delay = 3};
    };
    spender.menus.PressAndWait("Profile");
    spender.menus.PressAndWait("EditNickName");
    const std::string widest = "WWWWWWWWWWWWWWW";
    spender.TypeName(widest);
    EXPECT_THAT(OnScreen::OverflowingTexts(*spender.game.Find("ProfilePopup")), testing::IsEmpty());
    spender.menus.PressAndWait("ChangeNickName/Change");
    spender.menus.PressAndWait("ChangeNickName/Close");
    // The old name must still be there, which proves that the reply has not arrived yet. The 4
    // seconds below outlast the delay.
    EXPECT_NE(spender.game.Read("ProfilePopup/Default/NickName"), widest);
    spender.game.Run(4);
    EXPECT_EQ(spender.game.Read("ProfilePopup/Default/NickName"), widest);
    EXPECT_THAT(OnScreen::OverflowingTexts(*spender.game.Find("ProfilePopup")), testing::IsEmpty());

    spender.menus.PressAndWait("EditNickName");
    // Differs from the first name, since the same one would be refused, but is about as wide.
    spender.TypeName("MWWWWWWWWWWWWWW");
    spender.menus.PressAndWait("ChangeNickName/Change");
    // This time the whole popup is gone before the reply, so the name is read from the profile
    // display outside it.
    ASSERT_TRUE(spender.menus.CloseAll());
    spender.game.Run(4);
    EXPECT_EQ(spender.game.Read("Profile/NickName"), "MWWWWWWWWWWWWWW");
    EXPECT_THAT(OnScreen::OverflowingTexts(*spender.game.Find("Profile")), testing::IsEmpty());
}

TEST(Profile, ChargesNothingForTakenName) {
    const TemporaryFolder folder;
    Spender spender(folder.path);
    auto& player = spender.game.Player();
    player.AddNameEditCount();  // so that the next change costs coins
    player.AddCurrency(MasterData::CurrencyType::Coin, 100);
    // Taken after the coins were added, so any charge shows as a difference.
    const int before = player.Coin();
    spender.menus.PressAndWait("Profile");
    spender.menus.PressAndWait("EditNickName");
    spender.TypeName("Tin");
    // Queued just before the press, so that it answers the update which the press sends.
    spender.game.link.Inside()->QueueOutcome("zantor.v1.player.PlayerSvc/Update",
                                             {.status = ZantorSDK::StatusCodeExtension::NicknameDuplicate});
    spender.menus.PressAndWait("ChangeNickName/Change");
    EXPECT_EQ(spender.game.Read("ProfilePopup/Toast"),
              Brisel::Helper::LocalizeHelper::FromPopup("Duplicate_Name"));
    EXPECT_EQ(player.Coin(), before);
    // The 1 comes from the call above. A refused change must not count as an edit.
    EXPECT_EQ(player.playerData.NameEditCount, 1);
}
