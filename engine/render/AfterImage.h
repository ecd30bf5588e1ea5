// Draws fading copies of a renderer at its previous positions, with the outline and fill of the after-image.
// Turn trailing on for a dash and off after it; the remaining copies then fade out.
#pragma once
#include <deque>
#include "engine/render/Renderer.h"

namespace Engine {
class AfterImage : public Renderer {
public:
    Ref<Renderer> target;                      // null: the first other renderer on this object or below
    float interval = 0.04f, lifetime = 0.25f;  // seconds of game time
    float opacity = 0.5f;                      // of the newest copy

    void SetTrailing(bool isTrailing) { trails = isTrailing; }
    bool IsTrailing() const { return trails; }

    void OnStep() override;
    void OnDisable() override { _trail.clear(); }
    void Draw(Painter& painter) override;

private:
    struct Moment {
        Vector3 at;
        double time;
    };
    Renderer* Target() const;

    bool trails = false;
    std::deque<Moment> _trail;

    BOOST_DESCRIBE_CLASS(AfterImage, (Renderer), (target, interval, lifetime, opacity), (), (trails))
};
}  // namespace Engine
