// Like InputLegacyHelper, but with a phase None, and with the mouse while no finger is on the screen.
// Brisel uses InputLegacyHelper instead.
#pragma once
#include <span>
#include "engine/ui/input/Pointers.h"
#include "engine/ui/input/Touches.h"

namespace VelmorGames::Utility {
class NewInputSystemHelper {
public:
    enum class TouchPhase { None, Began, Moved, Ended, Canceled, Stationary };
    struct InputTouch {
        int pointerId = 0;
        TouchPhase phase = TouchPhase::None;
        Engine::Vector2 position;  // pixels
    };

    static void EnableEnhancedTouch();  // starts to track touches
    static int GetTouches(std::span<InputTouch> touches);
    static bool IsTouch();  // the end of a tap, or the beginning of any touch or click
    static bool GetDown() { return Active().phase == TouchPhase::Began; }
    static bool GetUp() { return Active().phase == TouchPhase::Ended; }
    static bool GetPress();
    static bool IsInput() { return Active().phase != TouchPhase::None; }
    static bool IsCancel() { return Active().phase == TouchPhase::Canceled; }
    static Engine::Vector2 GetPosition() { return Active().position; }
    // Includes the mouse even if no button is pressed, unless there are touches.
    static int GetPositions(std::span<Engine::Vector2> positions);
    static bool IsPointerOverSceneObject(Engine::Pointers& pointers);

private:
    static std::vector<Engine::Touch> Fingers();
    static InputTouch Active();  // phase None if there is none
};
}  // namespace VelmorGames::Utility
