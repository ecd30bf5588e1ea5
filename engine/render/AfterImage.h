// Fading copies of a renderer at the places where it has just been, with the outline and the filling of the
// after-image. Switched on for a dash, switched off after it; the copies that are left fade out by themselves.
#pragma once
#include <deque>
#include "engine/render/Renderer.h"

namespace Engine {
class AfterImage : public Renderer {
public:
    Ref<Renderer> target;                      // none: the first other renderer here or below
    float interval = 0.04f, lifetime = 0.25f;  // seconds of game time
    float opacity = 0.5f;                      // of the newest copy

    void SetTrailing(bool isTrailing) { trails = isTrailing; }
    bool IsTrailing() const { return trails; }

    void OnStep() override;
    void OnDisable() override { _places.clear(); }
    void Draw(Painter& painter) override;

private:
    struct Place {
        Vector3 at;
        double time;
    };
    Renderer* Target() const;

    bool trails = false;
    std::deque<Place> _places;

    BOOST_DESCRIBE_CLASS(AfterImage, (Renderer), (target, interval, lifetime, opacity), (), (trails))
};
}  // namespace Engine
