// The small popups about the player himself: his name, and the language in which he reads.
#include "engine/base/Format.h"
#include "engine/ui/controls/TextInput.h"
#include "game/boot/EntryPointPageController.h"
#include "game/boot/Login.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/texts/KX_Util.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "tests/journeys/Game.h"

using Brisel::Login;
using MasterData::CurrencyType;

namespace {
struct SignedIn : Game {
    SignedIn() {
        Brisel::EntryPointPageController::Prepare(app.project.Resolve<Brisel::Installer::ProjectInstaller>());
        app.Run([]() -> Task<> {
            co_await Login::SignInAndLoad({.Tell = [](Login::Trouble) -> Task<> { co_return; }});
        });
        Run(3);
    }
    Brisel::ViewModel::PlayerViewModel& Player() {
        return app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    }
    static std::string Name() { return DataHelper::AuthenticationRepository().Nickname(); }
    void Open(Popup popup) {
        NavigationHelper::PushPopup(popup);
        Run(0.5);
        EXPECT_EQ(Top(), ToText(popup));
    }
    // Submits the name and tells what is said about it.
    std::string Choose(const std::string& name) {
        Find("NicknameInputField")->Need<TextInput>().SetText(name);
        Find("Toast/Message")->Need<Text>().SetText("");
        Press("Change");
        Run(0.6);
        return Read("Toast/Message");
    }
};
}  // namespace

TEST(Profile, RefusesWhatIsNoName) {
    SignedIn game;
    game.Open(Popup::ProfilePopup);
    game.Press("CopyMID");
    EXPECT_EQ(game.device.Deeds(Deed::CLIPBOARD).back(), DataHelper::AuthenticationRepository().PlayerId());
    game.Press("EditNickName");
    game.Run(0.5);
    const std::pair<const char*, const char*> cases[] = {{"a", "Too_Short_Name"},
                                                         {"e\u0301", "Too_Short_Name"},
                                                         {"abcdefghijklmnop", "Too_Long_Name"},
                                                         {"Tin Hero", "Not_Allowed_Contain_Name"},
                                                         {"Tin.Hero", "Not_Allowed_Contain_Name"},
                                                         {"Velmor1", "Not_Allowed_Contain_Name"},
                                                         {game.Name().c_str(), "Warning_Same_Name"}};
    for (const auto& [name, why] : cases)
        EXPECT_EQ(game.Choose(name), LocalizeHelper::FromPopup(why)) << name;
    EXPECT_EQ(game.Player().playerData.NameEditCount, 0);
}

TEST(Profile, TheFirstNameIsFreeAndEachLaterOneCostsOnce) {
    SignedIn game;
    game.Player().SetCurrency(CurrencyType::Coin, 150);
    game.Open(Popup::ProfilePopup);
    game.Press("EditNickName");
    game.Run(0.5);
    EXPECT_TRUE(game.Find("Free"));
    EXPECT_EQ(game.Choose("가나다라마바사아자차카타파하가"), "");
    EXPECT_EQ(game.Name(), "가나다라마바사아자차카타파하가");
    EXPECT_EQ(game.Player().Coin(), 150);
    EXPECT_FALSE(game.Find("Free"));
    EXPECT_EQ(game.Choose("Tin_Hero"), "");
    EXPECT_EQ(game.Player().Coin(), 50);
    game.Choose("Tin-Hero");  // out of reach
    EXPECT_EQ(game.Name(), "Tin_Hero");
    EXPECT_EQ(game.Player().Coin(), 50);

    // Whoever closes the popup while the backend still thinks pays all the same.
    game.Player().SetCurrency(CurrencyType::Coin, 200);
    game.PressBack();
    game.Press("EditNickName");
    game.Run(0.5);
    game.Find("NicknameInputField")->Need<TextInput>().SetText("Tin-Hero");
    game.Press("Change");
    game.PressBack();
    game.PressBack();
    game.Run(1);
    EXPECT_EQ(game.Top(), "QuietPage");
    EXPECT_EQ(game.Name(), "Tin-Hero");
    EXPECT_EQ(game.Player().Coin(), 100);
}

TEST(Language, ReachesEverythingInSight) {
    SignedIn game;
    const auto floor = Format(LocalizeHelper::FromGame("X_Floor"), 7);
    const std::string thing = "<color=#FF0000>" + LocalizeHelper::FromGame("EQUIPMENT_GRADE_3") + "</color>";
    NavigationHelper::PushPopup(Popup::CommonPopup,
                                NavigationHelper::SpawnParam()
                                    .Set("title", floor)
                                    .Set("info", thing + "\n" + KX_Util::GetThousandCommaText(7200)));
    game.Run(0.5);
    game.Open(Popup::LanguagePopup);
    EXPECT_TRUE(game.Find("Item0/Now"));
    EXPECT_EQ(game.Read("Item6"), "繁體中文");
    game.Press("Item1");
    game.Run(0.5);
    EXPECT_EQ(game.Top(), "CommonPopup");
    EXPECT_EQ(game.Read("Title"), "Etage 7");
    EXPECT_EQ(game.Read("Info"), "<color=#FF0000>Rarität</color>\n7.200");
    EXPECT_EQ(DataHelper::LanguageIndex(), 1);
    game.Open(Popup::LanguagePopup);
    EXPECT_TRUE(game.Find("Item1/Now"));
}
