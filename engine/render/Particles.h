// Particle effects in the world and on canvases: sparks, puffs, rings, confetti.
//
// There is no simulation: a particle's state is computed from its number and the time since the effect
// started. So effects behave the same while invisible or headless, cost nothing there, and do not use the
// game's random numbers. Particles below the object belong to the effect: they play and stop with it.
#pragma once
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"

namespace Engine {
class Particles : public Renderer {
public:
    // Emission. A Vector2 is a range from minimum to maximum, except `pull`. Lengths are in local units:
    // canvas pixels below a canvas, otherwise world units.
    std::vector<Asset<Sprite>> sprites;  // each particle uses one of them
    int burst = 0;                       // number of particles at the start
    float rate = 0;                      // particles per second after that
    float duration = 1;                  // seconds of emission
    float delay = 0;                     // seconds before the start
    bool loops = false;                  // restarts after each duration, until stopped
    bool playsAtOnce = false;            // plays whenever its object becomes active
    bool realTime = false;               // continues while the game is paused

    // A single particle.
    Vector2 lifetime{0.5f, 0.5f};
    float radius = 0;       // of the circle in which particles start
    Vector2 angle{0, 360};  // direction of flight in degrees, 0 is right
    Vector2 speed;
    float damping = 0;  // loss of speed: 0 none, 1 nearly all within a second
    Vector2 pull;       // acceleration in x and y, such as gravity
    Vector2 scale{1, 1};
    float startScale = 1, endScale = 1;  // factors of `scale` over the particle's lifetime
    Vector2 turn;                        // initial rotation in degrees
    Vector2 spin;                        // degrees per second
    Color color, endColor;

    // Does nothing while the emission lasts. With a lifetime or a duration of 0 or less it ends immediately.
    void Play(bool withChildren = true);
    // Stops the emission. Existing particles remain until the end of their lifetime.
    void Stop(bool withChildren = true);
    bool IsPlaying(bool withChildren = true) const;  // true until the last particle is gone

    void OnEnable() override;
    void OnDisable() override;
    void Draw(Painter& painter) override;

private:
    // One run, from Play to Stop. Its last particles may still exist when the next one starts.
    struct Round {
        double begun;
        double stopped;  // seconds after `begun` + delay
        unsigned seed;
    };
    double Now() const;
    double Emitting(const Round& round) const;  // seconds of emission in this round
    bool IsOver(const Round& round, double now) const;
    template <class F>
    void ForChildren(F call) const;
    void DrawRound(Painter& painter, const Round& round, double now);
    void DrawOne(Painter& painter, unsigned number, float age, const Effects& effects);

    std::vector<Round> _rounds;
    unsigned _played = 0;

    BOOST_DESCRIBE_CLASS(Particles, (Renderer),
                         (sprites, burst, rate, duration, delay, loops, playsAtOnce, realTime, lifetime,
                          radius, angle, speed, damping, pull, scale, startScale, endScale, turn, spin, color,
                          endColor),
                         (), ())
};
}  // namespace Engine
