// Monkey test of the whole game: random and double presses, Back, short and long pauses of the app, window
// resizing, a lost connection, restarts from the title. Floors are won or lost at random. The field must
// always be reachable again.
#pragma once
#include "engine/render/Camera.h"
#include "engine/ui/controls/Button.h"
#include "tests/journeys/GameStart.h"
#include "tests/journeys/StageScreens.h"

// Plays one fight by seeded random deeds and stops at the first fault. Live repeats a deed, a
// random wait and some checks; at intervals FindBack restores the connection and works its way to
// the field, where it checks time, sound and camera. Tell records the deeds so that Blame can list
// the latest ones. The page is looked up again after waits, because the game may be without one
// during a restart.
class RestlessPlayer {
public:
    // One seed feeds both the deeds and the fight, so a fault can be replayed.
    explicit RestlessPlayer(unsigned seed) : _dice(seed), _fight(StageStart{.stage = 5, .seed = seed}) {
        _fight.game.device.keepsDeeds = false;
        _fight.game.StartAds();
        _fight.game.Player().AddCurrency(MasterData::CurrencyType::Gpoint, 500, false);
        _fight.game.Player().AddCurrency(MasterData::CurrencyType::Coin, 500, false);
    }

    std::string fault;  // the first one found, with the actions before it; empty: none

    void Live(int howManyDeeds) {
        while (howManyDeeds-- > 0 && fault.empty()) {
            DoOne();
            // Two waits in three are shorter than 0.3 seconds, so that many deeds hit an
            // unfinished transition.
            _fight.game.Run(_dice.Range(0, 3) ? _dice.Range(0.0f, 0.3f) : _dice.Range(0.3f, 3.0f));
            _fight.game.FindPage();
            LookAtPause();
            // Errors about the network are expected, since the deeds cut the connection.
            for (const std::string& error : _fight.game.errors)
                if (error.find("Network") == error.npos) Blame(error);
            // The counter has already been lowered here: 100 deeds lead to checks at 75, 50, 25
            // and 0, so a run without faults ends with one.
            if (howManyDeeds % 25 == 0) FindBack();
        }
    }

private:
    using Navigation = VelmorGames::Navigation::SingleNavigation;

    void DoOne() {
        // Thirty of the forty numbers press a button; Back and the end of a floor get three each.
        switch (_dice.Range(0, 40)) {
            case 0:
                return Away(_dice.Range(0, 2) ? 0.02 : 3600);
            case 1:
                Tell("line");
                _fight.game.device.reachability = IsOnline() ? Reachability::None : Reachability::Local;
                return;
            case 2:
                return BeginAnew();
            case 3:
            case 4:
            case 5:
                Tell("back");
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
        Tell("resize");
        constexpr Vector2 SIZES[] = {{1080, 1920}, {1080, 2520}, {1536, 2048}, {540, 960}};
        auto& device = _fight.game.device;
        device.screenSize = SIZES[_dice.Range(0, 4)];
        // Must change together with the size, or the safe area would still describe the old
        // screen.
        device.safeArea = {{}, device.screenSize};
    }
    bool IsOnline() const { return _fight.game.device.reachability != Reachability::None; }

    // Excludes accounts and the end of the game.
    static bool IsForPlay(const std::string& button) {
        return button != "Leave" && button != "Account" && button != "DeleteAccount" && button != "Profile";
    }
    // The pointers are for use before the next frame, which may destroy the buttons.
    static std::vector<const Button*> ButtonsBelow(const SceneObject& view) {
        std::vector<const Button*> buttons;
        for (const Button* button : view.GetAllBelow<Button>())
            if (OnScreen::CanTouch(&button->Owner()) && IsForPlay(button->Owner().Name()))
                buttons.push_back(button);
        return buttons;
    }
    void PressSomething() {
        const std::string top = _fight.passage.Top();
        const auto* view = Navigation::Instance().GetViewController(top);
        if (!view) return;
        std::vector<const Button*> buttons = ButtonsBelow(view->Owner());
        // Important dialogs may lie above a view that was opened later.
        if (buttons.empty()) buttons = ButtonsBelow(Navigation::Instance().Owner());
        if (buttons.empty()) return;
        const SceneObject& button =
            buttons[static_cast<std::size_t>(_dice.Range(0, static_cast<int>(buttons.size())))]->Owner();
        Tell(top + "/" + button.Name());
        // Taken before the first tap. A double tap hits the same place even if the first one
        // closed the view, and the button is not used once frames have run.
        const Vector2 place = _fight.game.PlaceOf(button);
        for (int taps = _dice.Range(0, 3) ? 1 : 2; taps > 0; --taps) {
            _fight.game.device.Tap(place);
            _fight.game.Run(0.08);
        }
        // One press in five is followed by an interruption: a short absence in a third of these
        // cases, otherwise Back.
        if (_dice.Range(0, 5)) return;
        _fight.game.Run(_dice.Range(0.0f, 0.7f));  // during the transition
        if (_dice.Range(0, 3) == 0) return Away(0.02);
        Tell("back");
        _fight.game.PressBack();
    }
    void LookAtPause() {
        // During a transition the time scale may not have been set yet, so nothing is judged then.
        if (_fight.passage.Top() != "PausePopup" || Navigation::Instance().InTransition()) return;
        if (!_fight.IsHome() && _fight.game.app.time.scale == 1) Blame("a fight goes on in its pause");
    }

    void EndFloor() {
        // Only a running fight on the open field can be ended; the camp has no victory or defeat.
        if (!_fight.game.page || _fight.IsHome() || !_fight.passage.IsOnTheField()) return;
        if (_dice.Range(0, 2)) {
            Tell("win");
            _fight.game.Clock().SetStageClear();
        } else {
            Tell("lose");
            _fight.game.Hero().AddHp(-1'000'000);
        }
    }
    void Away(double seconds) {
        Tell("away");
        _fight.game.device.Happen({DeviceEvent::PAUSE});
        _fight.game.Run(0.02);
        // Set after the pause has been handled, so that the long frame falls into the absence and
        // the game meets it on resuming.
        _fight.game.device.DelayNextFrame(seconds);
        _fight.game.device.Happen({DeviceEvent::RESUME});
        _fight.game.Run(0.02);
    }
    void BeginAnew() {
        if (!_fight.game.page) return;
        Tell("anew");
        // The restart begins online, so that a connection cut earlier cannot be the reason for
        // finding no way in.
        _fight.game.device.reachability = Reachability::Local;
        _fight.game.page->RestartGame();
        _fight.game.Run(1);
        ComeIn();
    }
    void ComeIn() {
        for (int i = 0; i < 5 && !GameStart::WalkIntoTower(_fight.game.device, 10); ++i)
            if (_fight.game.CanTouch("Ok")) _fight.passage.PressAndLook("Ok", 1);
        // This also runs after a successful try in the loop, so it must succeed at once when the
        // tower is already entered.
        if (!GameStart::WalkIntoTower(_fight.game.device, 30)) return Blame("no way in");
        _fight.game.Player().CheatSetAllCompleteTutorial();
        _fight.game.Run(1);
    }

    void FindBack() {
        _fight.game.FindPage();
        _fight.game.device.reachability = Reachability::Local;
        // Sixty rounds bound the search. On a title or lobby page the way leads through ComeIn
        // instead, and the checks below wait for the next call.
        for (int i = 0; i < 60 && !IsThere(); ++i) {
            const std::string top = _fight.passage.Top();
            if (top == "LobbyPage" || top == "TitlePage" || top == "EntryPointPage") return ComeIn();
            if (!_fight.passage.IsOnTheField()) _fight.game.PressBack();
            _fight.game.Run(0.6);
            if (!_fight.game.page) {
                if (_fight.game.CanTouch("Ok")) _fight.passage.PressAndLook("Ok", 1);
            } else if (_fight.passage.Top() == top && !_fight.passage.GoOn())
                PressSomething();
        }
        if (!IsThere()) return Blame("no way back to the field");
        _fight.game.Run(0.6);  // buttons ignore clicks for a moment after a press
        if (_fight.game.CanTouch("bottomMenuButton_Home")) _fight.game.Press("bottomMenuButton_Home");
        _fight.game.Run(0.6);
        if (!_fight.passage.IsOnTheField()) return;  // the floor has ended meanwhile
        if (_fight.game.app.time.scale != 1) Blame("time stands still");
        if (RunState::Get().isQuietVolume) Blame("the battle is not heard");
        if (!_fight.game.Battle().Owner().Find("Camera")->Need<Camera>().IsEnabled())
            Blame("the battle is not seen");
    }

    bool IsThere() {
        _fight.game.FindPage();
        return _fight.game.page && _fight.passage.IsOnTheField() && !Navigation::Instance().InTransition();
    }
    void Tell(const std::string& deed) { _deeds.push_back(deed); }
    void Blame(const std::string& what) {
        // Later faults are often results of the first, so only that one is kept.
        if (!fault.empty()) return;
        _fight.game.Picture("Fault");
        fault = what + " on " + _fight.passage.Top() + " after";
        // Lists at most twelve deeds: of 30 it begins at index 18, of 5 at index 0. The comparison
        // comes first because the unsigned subtraction would wrap around.
        for (std::size_t i = _deeds.size() > 12 ? _deeds.size() - 12 : 0; i < _deeds.size(); ++i)
            fault += " " + _deeds[i];
    }

    Engine::Random _dice;
    Fight _fight;
    std::vector<std::string> _deeds;
};
