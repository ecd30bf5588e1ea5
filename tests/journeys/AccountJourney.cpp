// A guest links an account, continues on another device, chooses between two saves, logs out, and deletes
// everything.
#include "tests/journeys/AccountGame.h"

// The first device links a guest at floor 12, then the second gives up its floor 3 for that save.
// The first game stays open throughout, because the last lines check that it is told about the
// other login.
TEST_F(AccountJourney, MovesLinkedSaveToSecondDevice) {
    AccountGame first(folder / "first", backend);
    // Delays the profile text that the choice shows.
    first.QueueForAllAttempts("zantor.v1.player.PlayerSvc/Update", {.status = StatusCode::Unavailable});
    first.MakeProgress(12);
    first.EnterCamp();
    first.OpenAccount();
    first.Picture("AccountGuest");
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("Logout")));
    const std::string guest = PlayerId();
    // The two seconds keep the link call open while Escape is pressed after one second. With an
    // immediate reply the popup could already have closed itself, and the check would show
    // nothing.
    first.link.Inside()->QueueOutcome(ACCOUNT + "Link", {.delay = 2});
    first.Press("ConnectGoogle");
    first.Run(1);
    first.device.Key("Escape");
    first.Run(0.5);
    EXPECT_EQ(first.Top(), "AccountPopup");  // cannot be closed while linking
    EXPECT_TRUE(first.Meet("PausePopup"));
    // Linking attaches the login to the existing guest, so the player id stays the same. The
    // second device must arrive at this id too.
    EXPECT_EQ(PlayerId(), guest);
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("Account")));
    first.Picture("PauseLinked");
    first.OpenAccount();
    first.Picture("AccountLinked");
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("ConnectGoogle")));
    // The uploads have to finish before the snapshot is taken, or the second device could load an
    // older save than the one it is compared with.
    first.Close();
    const PlayerSnapshot owned = PlayerSnapshot::Stored();
    {
        AccountGame second(SecondDevice(), backend);
        second.MakeProgress(3);
        second.EnterCamp();
        second.OpenAccount();
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        second.Picture("TwoSaves");
        EXPECT_EQ(second.Read("Device/Now"), Format(LocalizeHelper::FromOption("Now_X_Floor"), 3));
        EXPECT_EQ(second.Read("Account/Max"), Format(LocalizeHelper::FromOption("Max_X_Floor"), 12));
        second.PressAndMeet("Account/Use", "CommonPopup");
        EXPECT_EQ(second.Read("Info"), LocalizeHelper::FromPopup("Restart_Game_Noti"));
        // The models still hold the guest's progress, which must not reach the account.
        second.MakeProgress(4);
        // Escape must not dismiss the restart notice: five seconds later it is still on top, and
        // Ok is what leads back to the lobby.
        second.device.Key("Escape");
        second.Run(5);
        EXPECT_EQ(second.Top(), "CommonPopup");
        second.Press("Ok");
        ASSERT_TRUE(second.Meet("LobbyPage", 20));
        EXPECT_EQ(PlayerId(), guest);
        EXPECT_EQ(PlayerSnapshot::Stored().DifferenceTo(owned), "");
        EXPECT_THAT(second.errors, IsEmpty());
        second.Close();
    }
    first.Run(1);
    // The gold gives the first device a change to save, after which it is expected to report the
    // duplicate login.
    first.Player().AddCurrency(MasterData::CurrencyType::Gold, 1);
    EXPECT_TRUE(first.Meet("CommonPopup"));
    EXPECT_EQ(first.Read("Info"), LocalizeHelper::FromPopup("Duplicate_Login_Info"));
}

// Here floor 5 of the second device wins over floor 12 of the account. The save is compared right
// after the choice and again in a new game on the same folder, so it must survive a restart as
// well.
TEST_F(AccountJourney, KeepsSaveOfThisDeviceIfChosen) {
    {
        AccountGame first(folder / "first", backend);
        first.MakeProgress(12);
        first.EnterCamp();
        first.Link();
        first.Close();
    }
    PlayerSnapshot owned;
    {
        AccountGame second(SecondDevice(), backend);
        second.MakeProgress(5);
        second.EnterCamp();
        // The refusal is set before the purchase starts. The purchase that resumes after linking
        // then ends in a failure notice and adds nothing to the save, so the save can still be
        // compared with the earlier snapshot.
        second.device.Services().store.refusal = "UserCancelled";
        second.AskForNoAds();
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        // Closing the choice gives up the link, and the waiting purchase must not go on without
        // it: two seconds later the store has recorded none.
        second.PressAndMeet("Close", "AccountPopup");
        second.Run(2);
        EXPECT_FALSE(IsLinked());
        EXPECT_EQ(second.Purchases(), 0);
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        // Taken while the choice is still open, so it holds what the device had before the link
        // could change anything.
        owned = PlayerSnapshot::Stored();
        second.Press("Device/Use");
        ASSERT_TRUE(second.Meet("CommonPopup"));  // the purchase continues, and the player cancels it
        EXPECT_EQ(second.Read("Info"), LocalizeHelper::FromShop("Purchase_Fail"));
        EXPECT_EQ(second.Purchases(), 1);
        EXPECT_TRUE(IsLinked());
        EXPECT_EQ(PlayerSnapshot::Stored().DifferenceTo(owned), "");
        second.Close();
    }
    AccountGame second(folder / "second", backend);
    EXPECT_EQ(PlayerSnapshot::Stored().DifferenceTo(owned), "");
}

// Including changes that were not uploaded before the logout.
TEST_F(AccountJourney, RestoresSaveAfterLogoutAndLogin) {
    // Each round has its own device folder and backend, so the second starts without the first
    // one's account.
    for (const char* connection : {"good", "lost"}) {
        SCOPED_TRACE(connection);
        AccountGame game(folder / connection, folder / connection / "backend");
        game.MakeProgress(9);
        // The account has hero 2 and the guest after the logout picks 3. Reading 2 at the end
        // shows that the hero comes back with the save and is not left over from the guest.
        DataHelper::SetHeroIndex(2);
        game.EnterCamp();
        game.Link();
        game.Player().AddCurrency(MasterData::CurrencyType::Coin, 77);  // still pending
        const PlayerSnapshot owned = PlayerSnapshot::Stored();
        game.OpenAccount();
        // In the "lost" round calls fail from here until the logout notice is open, so the logout
        // cannot upload the 77 coins. They must still be there after the next login.
        if (connection == std::string("lost"))
            game.link.Inside()->defaultOutcome = [] {
                return ZantorSDK::InProcessServer::Outcome{.status = StatusCode::Unavailable};
            };
        game.PressAndMeet("Logout", "CommonPopup");
        // The backend has to answer again before Ok is pressed, because the lobby then opens for a
        // new guest.
        game.link.Inside()->defaultOutcome = nullptr;
        // This progress is made between the logout and the restart and must reach nobody: the new
        // guest starts without money and at stage 1, and the account's save stays as it was.
        game.MakeProgress(4);
        game.Press("Ok");
        ASSERT_TRUE(game.Meet("LobbyPage", 20));
        EXPECT_FALSE(IsLinked());
        EXPECT_EQ(PlayerSnapshot::Now().money, RandomActions::Amounts{});  // a new guest
        EXPECT_EQ(game.Player().stageData.ReachedMaxStage, 1);

        DataHelper::SetHeroIndex(3);
        game.LogInAgain();
        EXPECT_TRUE(IsLinked());
        EXPECT_EQ(PlayerSnapshot::Stored().DifferenceTo(owned), "");
        game.EnterCamp();
        EXPECT_EQ(DataHelper::HeroIndex(), 2);
        EXPECT_THAT(game.errors, IsEmpty());
    }
}

// Killed at any moment, the game must find one of the two saves, or none after a logout or deletion.
TEST_F(AccountJourney, KeepsOneCompleteSaveIfKilledDuringAccountChange) {
    // The play time section is left out, so that a later time alone does not count as a different
    // save.
    const auto owned = [] {
        PlayerSnapshot all = PlayerSnapshot::Stored();
        std::erase_if(all.sections, [](const auto& section) { return section.first == "LastPlayTimeData"; });
        return all;
    };
    // Floor 12 also marks the device that links the account; with any other floor the player stays
    // a guest. The number here and in the call below must change together.
    const auto prepare = [&](const fs::path& data, int floor) {
        AccountGame game(data, backend);
        game.MakeProgress(floor);
        game.EnterCamp();
        if (floor == 12) game.Link();
        game.Close();
        return owned();
    };
    // The order matters: SecondDevice copies the login file out of the first folder, so the first
    // device must have been prepared by then. The two values are initialised from left to right.
    const PlayerSnapshot ofAccount = prepare(folder / "first", 12), ofDevice = prepare(SecondDevice(), 5);
    // The copy lies beside the folder, not in it, because the folder is deleted before each case.
    // It includes the backend, so devices and accounts go back to the same state together.
    const fs::path before = folder.string() + "-before";
    fs::copy(folder, before, fs::copy_options::recursive);

    // The device is a folder name, and the last button is the one whose effect is interrupted.
    struct Action {
        const char* device;
        std::vector<const char*> buttons;  // to press, starting in the pause popup
        const char* last;
    };
    const Action actions[] = {{"second", {"Account", "ConnectGoogle"}, "Device/Use"},
                              {"second", {"Account", "ConnectGoogle"}, "Account/Use"},
                              {"first", {"ConnectedAccount"}, "Logout"},
                              {"first", {"DeleteAccount"}, "Ok"}};
    struct Moment {
        int frames;
        bool isReplyLost;  // the backend has executed the call, but the game has no reply
    };
    // Four actions at three moments give twelve cases, each starting from the saved copy.
    for (const Action& action : actions)
        for (const Moment& moment : {Moment{2, false}, Moment{12, false}, Moment{12, true}}) {
            SCOPED_TRACE(Format("{0}, frame {1}", action.last, moment.frames));
            fs::remove_all(folder);
            fs::copy(before, folder, fs::copy_options::recursive);
            {
                AccountGame game(folder / action.device, backend);
                game.EnterCamp();
                game.PressAndMeet("Pause", "PausePopup");
                for (const char* button : action.buttons) {
                    game.Press(button);
                    game.Run(1);
                }
                // Only the deletion popup has an input field here, and it needs the confirmation
                // word before Ok works.
                if (game.Find("InputField")) game.Type("ok");
                // Set just before the last tap, so the steps leading there get normal replies. The
                // delay of 0.1 seconds lets the kill fall between a call and its reply.
                game.link.Inside()->defaultOutcome = [moment]() -> ZantorSDK::InProcessServer::Outcome {
                    return {.delay = 0.1, .replyIsLost = moment.isReplyLost};
                };
                game.device.Tap(OnScreen::CentreOf(*game.Find(action.last)));
                for (int i = 0; i < moment.frames; ++i) game.app.RunFrame();
                // A killed process loses the preferences it has not yet written. Without this line
                // the case would be closer to an orderly exit.
                game.device.Preferences().DiscardUnsavedChanges();
            }
            // A plain Game is used because the constructor of AccountGame expects the lobby, while
            // a deleted account may lead to NotFoundAccountPopup first.
            Game next(folder / action.device, backend);
            next.Begin();
            ASSERT_TRUE(next.RunUntil(
                [] { return Game::Top() == "LobbyPage" || Game::Top() == "NotFoundAccountPopup"; }, 20));
            // The popup can also appear shortly after the lobby, so it is looked for once more
            // after half a second.
            next.Run(0.5);
            if (Game::Top() == "NotFoundAccountPopup") next.Press("Ok");
            ASSERT_TRUE(next.Meet("LobbyPage", 20));
            const PlayerSnapshot found = owned();
            // On the second device, no link means that the change did not happen, and "Device/Use"
            // keeps the device's save even once linked. For example, "Account/Use" must give floor
            // 5 if still a guest and floor 12 if linked. A first device without a link must hold a
            // new guest without money.
            const bool isOfDevice = action.device == std::string("second") &&
                                    (!IsLinked() || action.last == std::string("Device/Use"));
            if (isOfDevice)
                EXPECT_EQ(found.DifferenceTo(ofDevice), "");
            else if (IsLinked())
                EXPECT_EQ(found.DifferenceTo(ofAccount), "");
            else
                EXPECT_EQ(found.money, RandomActions::Amounts{});
            next.link.WaitForUploads();
        }
    // The fixture removes only its own folder, so this copy beside it needs its own cleanup.
    fs::remove_all(before);
}

// Runs once with normal replies and once with lost replies to the deletion, which must look the
// same to the player.
TEST_F(AccountJourney, DeletesAccountAfterConfirmation) {
    for (const bool isReplyLost : {false, true}) {
        AccountGame game(folder / "first", backend);
        game.MakeProgress(8);
        game.EnterCamp();
        game.Link();
        game.PressAndMeet("DeleteAccount", "DeleteAccountPopup");
        game.Picture("DeleteAccount");
        const auto type = [&](const std::string& text) {
            game.Type(text);
            game.Press("Ok");
            game.Run(1);
        };
        game.Press("Ok");  // nothing typed
        // Blanks, a leading space and another word are refused, while "Ok" is accepted here and
        // "ok" in other tests. Type presses Backspace three times, just enough to clear the
        // longest of these entries, " ok".
        for (const char* wrong : {"  ", " ok", "no"}) type(wrong);
        EXPECT_EQ(game.Top(), "DeleteAccountPopup");
        // Only the replies to Delete are lost; other calls still get through, and the game must
        // reach the completion notice. The next test loses all replies and expects an error
        // instead.
        if (isReplyLost) game.QueueForAllAttempts(ACCOUNT + "Delete", {.replyIsLost = true});
        type("Ok");
        game.Picture("DeleteTyped");
        ASSERT_TRUE(game.Meet("CommonPopup", 20));
        EXPECT_EQ(game.Read("Info"), LocalizeHelper::FromPopup("Complete_Delete_Account_Info"));
        game.MakeProgress(4);
        game.Press("Ok");
        ASSERT_TRUE(game.Meet("LobbyPage", 20));
        EXPECT_EQ(PlayerSnapshot::Now().money, RandomActions::Amounts{});
        EXPECT_EQ(game.Player().stageData.ReachedMaxStage, 1);

        // The login has no account any more and can be linked again.
        game.MakeProgress(2);
        game.EnterCamp();
        // Link expects the pause popup directly after signing in. If the deleted account were
        // still found, the choice between two saves would open and this would fail.
        game.Link();
        EXPECT_THAT(game.errors, IsEmpty());
        game.Close();
        // The backend folder stays, so the second round is a new device on a backend that has
        // already deleted an account.
        fs::remove_all(folder / "first");
    }
}

// All replies are lost, so the game does not know at first that the account is deleted.
TEST_F(AccountJourney, ReportsDeletedAccountAtNextCall) {
    AccountGame game(folder / "first", backend);
    game.MakeProgress(8);
    game.EnterCamp();
    game.PressAndMeet("Pause", "PausePopup");
    game.PressAndMeet("DeleteAccount", "DeleteAccountPopup");
    game.Type("ok");
    game.link.Inside()->defaultOutcome = [] {
        return ZantorSDK::InProcessServer::Outcome{.replyIsLost = true};
    };
    game.Press("Ok");
    // The wait is long because the game may try again several times before it gives up.
    ASSERT_TRUE(game.Meet("CommonPopup", 60));
    EXPECT_EQ(game.Read("Info"), LocalizeHelper::FromCommon("Error_Retry_Info"));
    game.link.Inside()->defaultOutcome = nullptr;
    // Replies arrive again, and the gold gives the game something to save. This is how it finds
    // out that the account is gone; Ok then leads to a new player at stage 1.
    game.Player().AddCurrency(MasterData::CurrencyType::Gold, 1);
    ASSERT_TRUE(game.Meet("NotFoundAccountPopup", 60));
    game.Press("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    EXPECT_EQ(game.Player().stageData.ReachedMaxStage, 1);
}
