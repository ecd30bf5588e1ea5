// The current touches, for code that polls them in each frame. Functions that return a single
// value use the first touch.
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
    // Fills the list up to its size and returns the number of touches written.
    static int GetTouches(std::span<InputTouch> touches);
    static bool IsInput();

    // ---- unused in Brisel
    static bool GetDown();
    static bool GetUp();
    static bool GetPress();
    static bool IsCancel();
    static Engine::Vector2 GetPosition();  // 0 0 without touches
    // Throws after filling the list if there are more touches than elements.
    static int GetPositions(std::span<Engine::Vector2> positions);
    static bool IsPointerOverSceneObject(const Engine::Pointers& pointers) { return pointers.IsOverObject(); }
};
}  // namespace VelmorGames::Utility
