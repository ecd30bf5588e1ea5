// The fingers on the screen in one shape, for code that asks every frame. The first touch speaks for all
// where only one is asked for.
#pragma once
#include <span>
#include "engine/ui/input/Pointers.h"
#include "engine/ui/input/Touches.h"

namespace VelmorGames::Utility {
struct InputTouch {
    int pointerId = 0;
    Engine::TouchPhase phase = Engine::TouchPhase::Began;
    Engine::Vector2 position;  // pixels
};

class InputLegacyHelper {
public:
    // Fills as many as there is room for and tells how many; the rest stays as it was.
    static int GetTouches(std::span<InputTouch> touches);
    static bool GetDown();
    static bool GetUp();
    static bool GetPress();
    static bool IsInput();
    static bool IsCancel();
    static Engine::Vector2 GetPosition();  // 0 0 without touches
    // Needs room for every touch; a list that is too short is filled, and then an error.
    static int GetPositions(std::span<Engine::Vector2> positions);
    static bool IsPointerOverSceneObject(const Engine::Pointers& pointers) {
        return pointers.IsOverObject(0);
    }
};
}  // namespace VelmorGames::Utility
