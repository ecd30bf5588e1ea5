// Monkey test of the idle screens: random taps, holds, drags and Back presses, most of them on controls. Once
// a minute, all screens must still close.
#pragma once
#include "engine/core/Random.h"
#include "engine/ui/controls/Control.h"
#include "tests/journeys/CampMenus.h"
#include "tests/journeys/StageGame.h"

// Feeds a running game with random input and checks that its screens can still be closed. PlayFor
// repeats single actions until the device time is up, and each action is drawn by weight and
// followed by a short stretch of game time. Controls and start points are picked through one
// shared check that rejects the forbidden controls. A failure to close the screens ends the run,
// while errors collected by the game are read only afterwards.
class MenuMonkey {
public:
    MenuMonkey(StageGame& game, unsigned seed) : _game(game), _menus(game), _dice(seed) {}

    std::string fault;  // the first one found; empty: none
    long actions = 0;

    void PlayFor(double seconds) {
        constexpr double BETWEEN_LOOKS = 60;
        const double end = _game.device.Seconds() + seconds;
        for (double look = _game.device.Seconds() + BETWEEN_LOOKS;
             _game.device.Seconds() < end && fault.empty();) {
            DoOne();
            if (_game.device.Seconds() < look) continue;
            // Counts from the previous due time, not from now. After a pause of 600 s about ten
            // checks are overdue, so one follows each action until they have caught up.
            look += BETWEEN_LOOKS;
            // Read before CloseAll, which changes the screen on top.
            const std::string where = CampMenus::Top();
            if (!_menus.CloseAll(60)) fault = "cannot close " + CampMenus::Top() + ", opened from " + where;
        }
        if (!_game.errors.empty() && fault.empty()) fault = _game.errors[0];
    }

private:
    void DoOne() {
        ++actions;
        // The upper bound is exclusive, so the shares are 60, 12, 8, 10, 7 and 3 percent.
        const int draw = _dice.Range(0, 100);
        if (draw < 60)
            TapSomething();
        else if (draw < 72)
            _game.device.Tap(AnyPlace());
        else if (draw < 80)
            Hold(_dice.Range(0.2f, 2.0f));
        else if (draw < 90)
            Drag();
        else if (draw < 97)
            _game.PressBack();
        else
            PauseApp();
        // Time must pass even if the action did nothing, as when TapSomething finds no control;
        // otherwise PlayFor might not reach its end.
        _game.Run(_dice.Range(0.02f, 0.6f));
    }

    // Excludes controls that end the game, the account or idle play.
    static bool IsForbidden(const SceneObject& button) {
        constexpr const char* NAMES[] = {"nextStageButton", "DeleteAccount", "Account", "ConnectedAccount",
                                         "Climb"};
        constexpr const char* VIEWS[] = {"GameExitPopup", "AccountPopup", "DeleteAccountPopup",
                                         "ExistSaveDataPopup"};
        // Starts at the control itself and climbs to the root, so a harmless button inside a
        // forbidden popup is excluded too.
        for (const SceneObject* object = &button; object; object = object->Parent()) {
            for (const char* name : NAMES)
                if (object->Name() == name) return true;
            for (const char* view : VIEWS)
                if (object->Name() == view) return true;
        }
        return false;
    }
    std::vector<Vector2> Places() {
        std::vector<Vector2> places;
        for (const SceneObject* root : {&_game.app.scenes.Current().root, &_game.app.scenes.Persistent()})
            for (const Control* control : root->GetAllBelow<Control>())
                if (OnScreen::CanTouch(&control->Owner()) && !IsForbidden(control->Owner()))
                    places.push_back(_game.CentreOf(control->Owner()));
        return places;
    }
    void TapSomething() {
        const std::vector<Vector2> places = Places();
        if (places.empty()) return;
        const Vector2 place =
            places[static_cast<std::size_t>(_dice.Range(0, static_cast<int>(places.size())))];
        _game.device.Tap(place);
        if (_dice.Range(0, 8) == 0) _game.device.Tap(place);  // a double tap
    }
    // A random point without a forbidden control; the corner of the screen if none is found.
    Vector2 AnyPlace() {
        // Only the first object hit decides, and a point that hits nothing is accepted.
        for (int i = 0; i < 30; ++i) {
            const Vector2 place =
                _game.device.screenSize * Vector2(_dice.Range(0.0f, 1.0f), _dice.Range(0.0f, 1.0f));
            const auto hits = _game.app.Get<Pointers>().ObjectsAt(place);
            if (hits.empty() || !IsForbidden(*hits[0])) return place;
        }
        return {};
    }
    void Hold(double seconds) {
        const Vector2 place = AnyPlace();
        _game.device.Touch(TouchPhase::Began, place);
        _game.Run(seconds);
        _game.device.Touch(TouchPhase::Ended, place);
    }
    void Drag() {
        Vector2 place = AnyPlace();
        // The step of a single move, not the whole way: eight moves of (90, -160) add up to (720,
        // -1280), so a drag can leave the screen.
        const Vector2 way(_dice.Range(-90.0f, 90.0f), _dice.Range(-160.0f, 160.0f));
        _game.device.Touch(TouchPhase::Began, place);
        for (int i = 0; i < 8; ++i) {
            _game.app.RunFrame();
            _game.device.Touch(TouchPhase::Moved, place = place + way);
        }
        _game.device.Touch(TouchPhase::Ended, place);
    }
    void PauseApp() {
        _game.device.SendEvent({DeviceEvent::PAUSE});
        _game.app.RunFrame();
        // Must precede the frame after RESUME, which then arrives 10 to 600 s late, like a return
        // after a long absence.
        if (_dice.Range(0, 8) == 0) _game.device.DelayNextFrame(_dice.Range(10.0f, 600.0f));
        _game.device.SendEvent({DeviceEvent::RESUME});
        _game.app.RunFrame();
    }

    StageGame& _game;
    CampMenus _menus;
    // All choices draw from this one sequence, so an additional draw anywhere changes everything
    // that follows for a given seed.
    Random _dice;
};
