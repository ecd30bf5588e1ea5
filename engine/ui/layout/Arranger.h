// A component that places or sizes rectangles by rules. It is asked once a frame, inner ones first, and again
// while anything still moves; it changes only what is not yet right.
#pragma once

namespace Engine {
class Arranger {
public:
    virtual ~Arranger() = default;
    virtual bool Arrange() = 0;  // whether it has changed anything
};
}  // namespace Engine
