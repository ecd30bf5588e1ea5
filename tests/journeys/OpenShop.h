// Runs the whole game with its backend, from the title to the open shop of idle play.
#pragma once
#include <gmock/gmock.h>
#include "engine/ui/controls/ListView.h"
#include "game/player/equipment/StartingEquipment.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "tests/journeys/Game.h"

struct OpenShop : Game {
    static constexpr const char *COINS = "Coins/Pack1/Purchase", *NO_ADS = "NoAds/Offer/Purchase";
    static constexpr int PACK = 160;  // coins

    using Game::Game;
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
        Open("Shop");
    }
    void Open(const std::string& menu) {
        Press("bottomMenuButton_" + menu);
        Run(0.5);
    }
    Brisel::ViewModel::PlayerViewModel& Player() {
        return app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    }
    // Scrolls to an offer and returns its purchase button.
    Engine::SceneObject* PriceOf(const std::string& offer) {
        const auto* shop = Find("Shop");
        if (!shop) throw std::logic_error("the shop is not open");
        auto& list = *shop->GetBelow<Engine::ListView>();
        for (float offset = 0; offset <= list.LongestOffset(); offset += 200) {
            for (const auto* cell : list.ActiveCells())
                if (auto* price = cell->Owner().Find(offer); OnScreen::CanTouch(price)) return price;
            list.ScrollTo(offset);
            Run(0.1);
        }
        return nullptr;
    }
    void Touch(const Engine::SceneObject* button) {
        ASSERT_TRUE(OnScreen::CanTouch(button));
        device.Tap(OnScreen::CentreOf(*button));
        Run(0.3);
    }
    void Buy(const std::string& offer = COINS) {
        Touch(PriceOf(offer));
        Run(1);
    }
};
