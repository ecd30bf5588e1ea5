// The same questions as InputLegacyHelper, asked of the touch that is active, with phases that begin at None.
// While no finger is on the screen the mouse answers them.
// For games to come: Brisel asks InputLegacyHelper.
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

    static void EnableEnhancedTouch();  // from here on touches are followed
    static int GetTouches(std::span<InputTouch> touches);
    static bool IsTouch();  // the end of a tap, or the beginning of any touch or click
    static bool GetDown() { return Active().phase == TouchPhase::Began; }
    static bool GetUp() { return Active().phase == TouchPhase::Ended; }
    static bool GetPress();
    static bool IsInput() { return Active().phase != TouchPhase::None; }
    static bool IsCancel() { return Active().phase == TouchPhase::Canceled; }
    static Engine::Vector2 GetPosition() { return Active().position; }
    // Each at the place of its touch; that of the mouse also while no button is held.
    static int GetPositions(std::span<Engine::Vector2> positions);
    static bool IsPointerOverSceneObject(Engine::Pointers& pointers);

private:
    static std::vector<Engine::Touch> Fingers();
    static InputTouch Active();  // phase None without any
};
}  // namespace VelmorGames::Utility
