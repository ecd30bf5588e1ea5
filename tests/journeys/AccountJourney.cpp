// A guest links an account, goes on with another device, chooses between two saves, logs out, and deletes everything.
#include "tests/journeys/Machine.h"

TEST_F(AccountJourney, MovesLinkedSaveToSecondDevice) {
    Machine first(folder / "first", backend);
    for (int i = 0; i < 5; ++i)  // delays the profile text that the choice shows
        first.link.Inside()->Next("zantor.v1.player.PlayerSvc/Update", {.status = StatusCode::Unavailable});
    first.Achieve(12);
    first.GoHome();
    first.OpenAccount();
    first.Picture("AccountGuest");
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("Logout")));
    const std::string guest = PlayerId();
    first.link.Inside()->Next(ACCOUNT + "Link", {.delay = 2});
    first.Press("ConnectGoogle");
    first.Run(1);
    first.device.Key("Escape");
    first.Run(0.5);
    EXPECT_EQ(first.View(), "AccountPopup");  // cannot be closed while linking
    EXPECT_TRUE(first.Meet("PausePopup"));
    EXPECT_EQ(PlayerId(), guest);
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("Account")));
    first.Picture("PauseLinked");
    first.OpenAccount();
    first.Picture("AccountLinked");
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("ConnectGoogle")));
    first.Close();
    const AllBelongings owned = AllBelongings::Stored();
    {
        Machine second(SecondMachine(), backend);
        second.Achieve(3);
        second.GoHome();
        second.OpenAccount();
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        second.Picture("TwoSaves");
        EXPECT_EQ(second.Read("Device/Now"), Format(LocalizeHelper::FromOption("Now_X_Floor"), 3));
        EXPECT_EQ(second.Read("Account/Max"), Format(LocalizeHelper::FromOption("Max_X_Floor"), 12));
        second.PressAndMeet("Account/Use", "CommonPopup");
        EXPECT_EQ(second.Read("Info"), LocalizeHelper::FromPopup("Restart_Game_Noti"));
        second.Achieve(4);  // the models still hold the guest's progress, which must not reach the account
        second.device.Key("Escape");
        second.Run(5);
        EXPECT_EQ(second.View(), "CommonPopup");
        second.Press("Ok");
        ASSERT_TRUE(second.Meet("LobbyPage", 20));
        EXPECT_EQ(PlayerId(), guest);
        EXPECT_EQ(AllBelongings::Stored().DifferenceTo(owned), "");
        EXPECT_THAT(second.errors, IsEmpty());
        second.Close();
    }
    // The backend accepts the old session for 15 s more.
    first.Run(16);
    first.Player().AddCurrency(MasterData::CurrencyType::Gold, 1, false);
    EXPECT_TRUE(first.Meet("CommonPopup"));
    EXPECT_EQ(first.Read("Info"), LocalizeHelper::FromPopup("Duplicate_Login_Info"));
}

TEST_F(AccountJourney, KeepsSaveOfThisDeviceIfChosen) {
    {
        Machine first(folder / "first", backend);
        first.Achieve(12);
        first.GoHome();
        first.Link();
        first.Close();
    }
    AllBelongings owned;
    {
        Machine second(SecondMachine(), backend);
        second.Achieve(5);
        second.GoHome();
        second.device.Services().store.refusal = "UserCancelled";
        second.AskForNoAds();
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        second.PressAndMeet("Close", "AccountPopup");
        second.Run(2);
        EXPECT_FALSE(IsLinked());
        EXPECT_EQ(second.Purchases(), 0);
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        owned = AllBelongings::Stored();
        second.Press("Device/Use");
        ASSERT_TRUE(second.Meet("CommonPopup"));  // the purchase continues, and the player cancels it
        EXPECT_EQ(second.Read("Info"), LocalizeHelper::FromShop("Purchase_Fail"));
        EXPECT_EQ(second.Purchases(), 1);
        EXPECT_TRUE(IsLinked());
        EXPECT_EQ(AllBelongings::Stored().DifferenceTo(owned), "");
        second.Close();
    }
    Machine second(folder / "second", backend);
    EXPECT_EQ(AllBelongings::Stored().DifferenceTo(owned), "");
}

// Including changes that were not uploaded before the logout.
TEST_F(AccountJourney, RestoresSaveAfterLogoutAndLogin) {
    for (const char* line : {"good", "cut"}) {
        SCOPED_TRACE(line);
        Machine machine(folder / line, folder / line / "backend");
        machine.Achieve(9);
        DataHelper::SetHeroIndex(2);
        machine.GoHome();
        machine.Link();
        machine.Player().AddCurrency(MasterData::CurrencyType::Coin, 77, false);  // still pending
        const AllBelongings owned = AllBelongings::Stored();
        machine.OpenAccount();
        if (line == std::string("cut"))
            machine.link.Inside()->weather = [] {
                return ZantorSDK::InProcessServer::Event{.status = StatusCode::Unavailable};
            };
        machine.PressAndMeet("Logout", "CommonPopup");
        machine.link.Inside()->weather = nullptr;
        machine.Achieve(4);
        machine.Press("Ok");
        ASSERT_TRUE(machine.Meet("LobbyPage", 20));
        EXPECT_FALSE(IsLinked());
        EXPECT_EQ(AllBelongings::Now().money, RandomDeeds::Purse{});  // a new guest
        EXPECT_EQ(machine.Player().stageData.ReachedMaxStage, 1);

        DataHelper::SetHeroIndex(3);
        machine.ComeBack();
        EXPECT_TRUE(IsLinked());
        EXPECT_EQ(AllBelongings::Stored().DifferenceTo(owned), "");
        machine.GoHome();
        EXPECT_EQ(DataHelper::HeroIndex(), 2);
        EXPECT_THAT(machine.errors, IsEmpty());
    }
}

// Killed at any moment, the game must find one of the two saves, or none after a logout or deletion.
TEST_F(AccountJourney, KeepsOneCompleteSaveIfKilledDuringAccountChange) {
    const auto owned = [] {
        AllBelongings all = AllBelongings::Stored();
        std::erase_if(all.sections, [](const auto& section) { return section.first == "LastPlayTimeData"; });
        return all;
    };
    const auto prepare = [&](const fs::path& data, int floor) {
        Machine machine(data, backend);
        machine.Achieve(floor);
        machine.GoHome();
        if (floor == 12) machine.Link();
        machine.Close();
        return owned();
    };
    const AllBelongings ofAccount = prepare(folder / "first", 12), ofDevice = prepare(SecondMachine(), 5);
    const fs::path before = folder.string() + "-before";
    fs::copy(folder, before, fs::copy_options::recursive);

    struct Deed {
        const char* machine;
        std::vector<const char*> road;  // buttons to press, starting in the pause popup
        const char* last;
    };
    const Deed deeds[] = {{"second", {"Account", "ConnectGoogle"}, "Device/Use"},
                          {"second", {"Account", "ConnectGoogle"}, "Account/Use"},
                          {"first", {"ConnectedAccount"}, "Logout"},
                          {"first", {"DeleteAccount"}, "Ok"}};
    struct Moment {
        int frames;
        bool isAnswerLost;  // the backend has executed the call, but the game has no reply
    };
    for (const Deed& deed : deeds)
        for (const Moment& moment : {Moment{2, false}, Moment{12, false}, Moment{12, true}}) {
            SCOPED_TRACE(Format("{0}, frame {1}", deed.last, moment.frames));
            fs::remove_all(folder);
            fs::copy(before, folder, fs::copy_options::recursive);
            {
                Machine machine(folder / deed.machine, backend);
                machine.GoHome();
                machine.PressAndMeet("Pause", "PausePopup");
                for (const char* button : deed.road) {
                    machine.Press(button);
                    machine.Run(1);
                }
                if (machine.Find("InputField")) machine.Type("ok");
                machine.link.Inside()->weather = [moment]() -> ZantorSDK::InProcessServer::Event {
                    return {.delay = 0.1, .replyIsLost = moment.isAnswerLost};
                };
                machine.device.Tap(OnScreen::PlaceOf(*machine.Find(deed.last)));
                for (int i = 0; i < moment.frames; ++i) machine.app.RunFrame();
                machine.device.Preferences().Forget();
            }
            GameStart next(folder / deed.machine, backend);
            next.Begin();
            ASSERT_TRUE(next.Until(
                [] {
                    return GameStart::View() == "LobbyPage" || GameStart::View() == "NotFoundAccountPopup";
                },
                20));
            next.Run(0.5);
            if (GameStart::View() == "NotFoundAccountPopup") next.Press("Ok");
            ASSERT_TRUE(next.Meet("LobbyPage", 20));
            const AllBelongings found = owned();
            const bool isOfDevice =
                deed.machine == std::string("second") && (!IsLinked() || *deed.last == 'D');
            if (isOfDevice)
                EXPECT_EQ(found.DifferenceTo(ofDevice), "");
            else if (IsLinked())
                EXPECT_EQ(found.DifferenceTo(ofAccount), "");
            else
                EXPECT_EQ(found.money, RandomDeeds::Purse{});
            next.link.WaitForUploads();
        }
    fs::remove_all(before);
}

TEST_F(AccountJourney, DeletesAccountAfterConfirmation) {
    std::string key;
    for (const bool isAnswerLost : {false, true}) {
        Machine machine(folder / "first", backend);
        machine.Achieve(8);
        machine.GoHome();
        machine.Link();
        machine.PressAndMeet("DeleteAccount", "DeleteAccountPopup");
        machine.Picture("DeleteAccount");
        const auto type = [&](const std::string& text) {
            machine.Type(text);
            machine.Press("Ok");
            machine.Run(1);
        };
        machine.Press("Ok");  // nothing typed
        for (const char* wrong : {"  ", " ok", "no"}) type(wrong);
        EXPECT_EQ(machine.View(), "DeleteAccountPopup");
        if (isAnswerLost) machine.LoseAnswersTo("Delete");
        type("Ok");
        machine.Picture("DeleteTyped");
        ASSERT_TRUE(machine.Meet("CommonPopup", 20));
        EXPECT_EQ(machine.Read("Info"), LocalizeHelper::FromPopup("Complete_Delete_Account_Info"));
        machine.Achieve(4);
        machine.Press("Ok");
        ASSERT_TRUE(machine.Meet("LobbyPage", 20));
        EXPECT_EQ(AllBelongings::Now().money, RandomDeeds::Purse{});
        EXPECT_EQ(machine.Player().stageData.ReachedMaxStage, 1);

        // The login has no account any more and can be linked again.
        machine.Achieve(2);
        machine.GoHome();
        machine.Link();
        EXPECT_THAT(machine.errors, IsEmpty());
        machine.Close();
        fs::remove_all(folder / "first");
    }
}

// All replies are lost, so the game does not know at first that the account is deleted.
TEST_F(AccountJourney, ReportsDeletedAccountAtNextCall) {
    Machine machine(folder / "first", backend);
    machine.Achieve(8);
    machine.GoHome();
    machine.PressAndMeet("Pause", "PausePopup");
    machine.PressAndMeet("DeleteAccount", "DeleteAccountPopup");
    machine.Type("ok");
    machine.link.Inside()->weather = [] { return ZantorSDK::InProcessServer::Event{.replyIsLost = true}; };
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("CommonPopup", 60));
    EXPECT_EQ(machine.Read("Info"), LocalizeHelper::FromCommon("Error_Retry_Info"));
    machine.link.Inside()->weather = nullptr;
    machine.Player().AddCurrency(MasterData::CurrencyType::Gold, 1, false);
    ASSERT_TRUE(machine.Meet("NotFoundAccountPopup", 60));
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 20));
    EXPECT_EQ(machine.Player().stageData.ReachedMaxStage, 1);
}
