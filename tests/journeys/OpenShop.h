// Runs the whole game with its backend, from the title to the open shop of idle play.
#pragma once
#include <gmock/gmock.h>
#include "game/player/equipment/StartingEquipment.h"
#include "game/run/RunState.h"
#include "tests/journeys/CampMenus.h"

struct OpenShop : Game {
    static constexpr const char *COINS = "Coins/Pack1/Purchase", *NO_ADS = "NoAds/Offer/Purchase";
    static constexpr int PACK = 160;  // coins

    using Game::Game;
    CampMenus menus{*this};
    void Enter() {
        Agree(device);
        Begin();
        ContinueToShop();
    }
    // Call while the title loads.
    void ContinueToShop() {
        using Brisel::Helper::NavigationHelper;
        EXPECT_TRUE(Meet("LobbyPage", 60));
        Brisel::Helper::RunState::Get().gameMode = MasterData::GameMode::Auto;
        Brisel::StartingEquipment::Complete();
        Player().tutorialData.isNeedTutorial = false;
        Player().stageData.ReachedMaxStage = 3;
        Player().SetSelectStage(3);
        NavigationHelper::ChangeScene(Brisel::Helper::Scene::Game);
        EXPECT_TRUE(Meet("GamePage"));
        Run(2);
        menus.Open("Shop");
    }
    void Buy(const std::string& offer = COINS) { menus.PressInShop(offer, 1.3); }
};
