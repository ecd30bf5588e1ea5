// Monkey test of the whole game: random and double presses, Back, short and long pauses of the app, window
// resizing, a lost connection, restarts from the title. Floors are won or lost at random. The field must
// always be reachable again.
#pragma once
#include "engine/render/Camera.h"
#include "engine/ui/controls/Button.h"
#include "tests/journeys/StageScreens.h"

// Plays one fight with random actions and stops at the first thing that goes wrong. Play repeats
// an action, a random wait and a check of errors and pause, and from time to time forces a way
// back to the field to inspect time, sound and camera. Each action is recorded before it is done,
// so that Fail can list the latest ones in the fault text. A restart replaces the page, so
// FindPage has to run before the page is used again.
class StageMonkey {
public:
    // The seed drives both the dice and the game, so a fault can be repeated from its number. The
    // money lets the shop buttons do something.
    explicit StageMonkey(unsigned seed) : _dice(seed), _fight(StageStart{.stage = 5, .seed = seed}) {
        _fight.game.device.recordsCalls = false;
        _fight.game.StartAds();
        _fight.game.Player().AddCurrency(MasterData::CurrencyType::Gpoint, 500);
        _fight.game.Player().AddCurrency(MasterData::CurrencyType::Coin, 500);
    }

    std::string fault;  // the first one found, with the actions before it; empty: none

    void Play(int actionCount) {
        while (actionCount-- > 0 && fault.empty()) {
            DoOne();
            // Range excludes its upper end for whole numbers. Two of three waits are therefore
            // shorter than 0.3 seconds and often hit a transition, while the rest leave time for
            // it to finish.
            _fight.game.Run(_dice.Range(0, 3) ? _dice.Range(0.0f, 0.3f) : _dice.Range(0.3f, 3.0f));
            _fight.game.FindPage();
            CheckPause();
            // Messages about the network are expected, since the monkey cuts the connection
            // itself.
            for (const std::string& error : _fight.game.errors)
                if (error.find("Network") == error.npos) Fail(error);
            // The counter has already been lowered, so Play(100) returns to the field after
            // actions 25, 50, 75 and 100.
            if (actionCount % 25 == 0) ReturnToField();
        }
    }

private:
    using Navigation = VelmorGames::Navigation::SingleNavigation;

    void DoOne() {
        // Of 40 equally likely numbers, 30 press a button, three each go to Back and to ending the
        // floor, and one each to the rest.
        switch (_dice.Range(0, 40)) {
            case 0:
                return Pause(_dice.Range(0, 2) ? 0.02 : 3600);
            case 1:
                Record("network");
                _fight.game.device.reachability = IsOnline() ? Reachability::None : Reachability::Local;
                return;
            case 2:
                return Restart();
            case 3:
            case 4:
            case 5:
                Record("back");
                return _fight.game.PressBack();
            case 6:
            case 7:
            case 8:
                return EndFloor();
            case 9:
                return Resize();
            default:
                return PressSomething();
        }
    }
    void Resize() {
        Record("resize");
        constexpr Vector2 SIZES[] = {{1080, 1920}, {1080, 2520}, {1536, 2048}, {540, 960}};
        auto& device = _fight.game.device;
        device.screenSize = SIZES[_dice.Range(0, 4)];
        device.safeArea = {{}, device.screenSize};
    }
    bool IsOnline() const { return _fight.game.device.reachability != Reachability::None; }

    // Excludes accounts and the end of the game.
    static bool IsForPlay(const std::string& button) {
        return button != "Leave" && button != "Account" && button != "DeleteAccount" && button != "Profile";
    }
    static std::vector<const Button*> ButtonsBelow(const SceneObject& view) {
        std::vector<const Button*> buttons;
        for (const Button* button : view.GetAllBelow<Button>())
            if (OnScreen::CanTouch(&button->Owner()) && IsForPlay(button->Owner().Name()))
                buttons.push_back(button);
        return buttons;
    }
    void PressSomething() {
        const std::string top = _fight.screens.Top();
        const auto* view = Navigation::Instance().GetViewController(top);
        if (!view) return;
        std::vector<const Button*> buttons = ButtonsBelow(view->Owner());
        // Important dialogs may lie above a view that was opened later.
        if (buttons.empty()) buttons = ButtonsBelow(Navigation::Instance().Owner());
        if (buttons.empty()) return;
        const SceneObject& button =
            buttons[static_cast<std::size_t>(_dice.Range(0, static_cast<int>(buttons.size())))]->Owner();
        Record(top + "/" + button.Name());
        // Taken before the first tap, which may remove the button.
        const Vector2 place = _fight.game.CentreOf(button);
        for (int taps = _dice.Range(0, 3) ? 1 : 2; taps > 0; --taps) {
            _fight.game.device.Tap(place);
            _fight.game.Run(0.08);
        }
        // Four of five presses end here. The others are followed by a short trip to the background
        // (one in three) or by Back.
        if (_dice.Range(0, 5)) return;
        _fight.game.Run(_dice.Range(0.0f, 0.7f));  // during the transition
        if (_dice.Range(0, 3) == 0) return Pause(0.02);
        Record("back");
        _fight.game.PressBack();
    }
    void CheckPause() {
        // During a transition the popup may not have stopped time yet, so such moments are
        // skipped. Idle play in the camp may go on below the popup.
        if (_fight.screens.Top() != "PausePopup" || Navigation::Instance().InTransition()) return;
        if (!_fight.IsInCamp() && _fight.game.app.time.scale == 1)
            Fail("the fight continues during the pause");
    }

    void EndFloor() {
        // A floor can be won or lost only in a running fight with nothing above it; otherwise the
        // action does nothing and is not recorded.
        if (!_fight.game.page || _fight.IsInCamp() || !_fight.screens.IsOnTheField()) return;
        if (_dice.Range(0, 2)) {
            Record("win");
            _fight.game.Clock().SetStageClear();
        } else {
            Record("lose");
            _fight.game.Hero().AddHp(-1'000'000);
        }
    }
    void Pause(double seconds) {
        Record("pause");
        _fight.game.device.SendEvent({DeviceEvent::PAUSE});
        _fight.game.Run(0.02);
        _fight.game.device.DelayNextFrame(seconds);
        _fight.game.device.SendEvent({DeviceEvent::RESUME});
        _fight.game.Run(0.02);
    }
    void Restart() {
        if (!_fight.game.page) return;
        Record("restart");
        // Back online first, so that failing to enter the tower cannot be due to the lost
        // connection.
        _fight.game.device.reachability = Reachability::Local;
        _fight.game.page->RestartGame();
        _fight.game.Run(1);
        EnterTower();
    }
    void EnterTower() {
        // Each failed attempt may have met a dialog, so its Ok is pressed before the next one.
        for (int i = 0; i < 5 && !_fight.game.WalkIntoTower(10); ++i)
            if (_fight.game.CanTouch("Ok")) _fight.screens.PressAndWait("Ok", 1);
        if (!_fight.game.WalkIntoTower(30)) return Fail("the tower does not open");
        _fight.game.Player().CheatSetAllCompleteTutorial();
        _fight.game.Run(1);
    }

    void ReturnToField() {
        _fight.game.FindPage();
        _fight.game.device.reachability = Reachability::Local;
        for (int i = 0; i < 60 && !IsOnField(); ++i) {
            const std::string top = _fight.screens.Top();
            // The monkey has left the tower altogether. Entering it again puts it back in play,
            // and the checks below wait for the next return.
            if (top == "LobbyPage" || top == "TitlePage" || top == "EntryPointPage") return EnterTower();
            if (!_fight.screens.IsOnTheField()) _fight.game.PressBack();
            _fight.game.Run(0.6);
            // Three ways out of a stuck screen: Ok if there is no page, then the usual way back if
            // Back changed nothing, and a random button if that fails too.
            if (!_fight.game.page) {
                if (_fight.game.CanTouch("Ok")) _fight.screens.PressAndWait("Ok", 1);
            } else if (_fight.screens.Top() == top && !_fight.screens.ReturnToField())
                PressSomething();
        }
        if (!IsOnField()) return Fail("cannot return to the field");
        _fight.game.Run(0.6);  // buttons ignore clicks for a moment after a press
        if (_fight.game.CanTouch("bottomMenuButton_Home")) _fight.game.Press("bottomMenuButton_Home");
        _fight.game.Run(0.6);
        if (!_fight.screens.IsOnTheField()) return;  // the floor has ended meanwhile
        if (_fight.game.app.time.scale != 1) Fail("the game is still paused");
        if (RunState::Get().isQuietVolume) Fail("the battle is still muted");
        if (!_fight.game.Battle().Owner().Find("Camera")->Need<Camera>().IsEnabled())
            Fail("the battle camera is off");
    }

    bool IsOnField() {
        _fight.game.FindPage();
        return _fight.game.page && _fight.screens.IsOnTheField() && !Navigation::Instance().InTransition();
    }
    void Record(const std::string& action) { _actions.push_back(action); }
    // Keeps the first fault, since later ones may merely follow from it.
    void Fail(const std::string& what) {
        if (!fault.empty()) return;
        _fight.game.Picture("Fault");
        fault = what + " on " + _fight.screens.Top() + " after";
        // Lists the last 12 actions at most: with 15 recorded, it starts at index 3.
        for (std::size_t i = _actions.size() > 12 ? _actions.size() - 12 : 0; i < _actions.size(); ++i)
            fault += " " + _actions[i];
    }

    Engine::Random _dice;
    Fight _fight;
    std::vector<std::string> _actions;
};
