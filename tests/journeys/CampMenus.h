// Uses the menus of idle play as a player does: opens one, scrolls to an item, presses it.
#pragma once
#include <fmt/format.h>
#include "engine/ui/controls/ListView.h"
#include "game/menus/equipment/MyHeroEquipmentListArea.h"
#include "packages/navigation/SingleNavigation.h"
#include "tests/journeys/Game.h"

class CampMenus {
public:
    explicit CampMenus(Game& game) : _game(game) {}

    // Shop, Equipment, Growth, or Home.
    void Open(const std::string& menu) {
        if (!_game.Find(menu)) PressAndWait("bottomMenuButton_" + menu, 0.4);
    }
    void PressAndWait(const std::string& button, double seconds = 0.4) {
        _game.Press(button);
        _game.Run(seconds);
    }

    static std::string Top() { return Game::Top(); }
    // Closes all popups and menus. Returns false if one of them stays open.
    bool CloseAll(double longest = 30) {
        const auto isHome = [] {
            return Top() == "GamePage" &&
                   !VelmorGames::Navigation::SingleNavigation::Instance().InTransition();
        };
        return _game.RunUntil(isHome, longest, [&] { CloseOne(); });
    }

    // ---- the shop

    // Returns an object in the shop by its path, such as "Golds/Pack1/Purchase", after scrolling to it.
    SceneObject* FindInShop(const std::string& path) {
        ListView& list = *_game.Find("Shop")->GetBelow<ListView>();
        if (SceneObject* seen = InSight(list, path); OnScreen::CanTouch(seen)) return seen;
        for (float offset = 0; offset <= list.LongestOffset(); offset += 150) {
            list.ScrollTo(offset);
            _game.Run(0.05);
            if (SceneObject* seen = InSight(list, path); OnScreen::CanTouch(seen)) return seen;
        }
        return nullptr;
    }
    void PressInShop(const std::string& path, double seconds = 0.4) {
        const SceneObject* button = FindInShop(path);
        if (!button) throw std::logic_error(path + " cannot be touched");
        _game.device.Tap(OnScreen::CentreOf(*button));
        _game.Run(seconds);
    }
    // Returns false if no box is open.
    bool CloseBox() {
        const bool isOpen = _game.RunUntil([&] { return _game.CanTouch("TapToContinue"); }, 8);
        if (isOpen) PressAndWait("TapToContinue");
        return isOpen;
    }

    // ---- equipment

    // Presses an item in the open equipment list.
    void PressItem(const std::string& uid) {
        const std::string page = _game.Find("EquippedManager") ? "EquippedManager" : "MergeManager";
        auto& list = _game.Find(page + "/Things")->Need<Brisel::MyHeroEquipmentListArea>();
        const int count = list.GetNumberOfCells(*_game.Find(page)->GetBelow<ListView>()) *
                          Brisel::MyHeroEquipmentListArea::COLUMNS;
        int index = 0;
        while (index < count && list.Item(index).modelData.UniqueID != uid) ++index;
        if (index == count) throw std::logic_error("the item is not in the list");
        const int row = index / Brisel::MyHeroEquipmentListArea::COLUMNS;
        _game.Find(page)->GetBelow<ListView>()->JumpTo(row);
        _game.Run(0.05);
        PressAndWait(fmt::format("{}/myHeroEquipmentIconCell_{}_{}", page, row,
                                 index % Brisel::MyHeroEquipmentListArea::COLUMNS));
    }
    void Equip(const std::string& uid) {
        Open("Equipment");
        PressAndWait("Tab1");
        PressItem(uid);
        PressAndWait("heroWeaponEquipButton");
    }
    void Merge(const std::vector<std::string>& alike) {
        Open("Equipment");
        PressAndWait("Tab2");
        for (const std::string& uid : alike) PressItem(uid);
        PressAndWait("Merge", 0.8);
        PressAndWait("BoardBg/Close");
    }

private:
    void CloseOne() {
        const std::string view = Top();
        if (view == "LobbyPage") return;  // the game has restarted; Back would ask whether to leave it
        _game.PressBack();
        _game.Run(0.4);
        if (Top() != view || view == "GameExitPopup") return;
        // Two views of the same name may be stacked.
        const auto* front = VelmorGames::Navigation::SingleNavigation::Instance().GetViewController(view);
        for (const char* button :
             {"TapToContinue", "getCurrencyPopupOkButton", "Ok", "Close", "stageShopIdleButton"}) {
            const SceneObject* found = front ? OnScreen::Find(front->Owner(), button) : nullptr;
            if (!OnScreen::CanTouch(found)) continue;
            _game.device.Tap(OnScreen::CentreOf(*found));
            return _game.Run(0.4);
        }
    }
    static SceneObject* InSight(const ListView& list, const std::string& path) {
        for (const CellView* cell : list.ActiveCells())
            if (cell->Owner().Name() == path.substr(0, path.find('/'))) return cell->Owner().Find(path);
        return nullptr;
    }

    Game& _game;
};
