// Many small pictures that fly, turn, grow and fade: sparks, puffs, rings, confetti; in the world and on
// canvases.
//
// Nothing is simulated. Where a particle is follows from its number and the time since the effect began, so
// an effect plays in the same way unseen and headless, costs nothing there, and never touches the game's own
// chance. Particles below the object belong to the effect: they play and stop with it.
#pragma once
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"

namespace Engine {
class Particles : public Renderer {
public:
    // What leaves how often. Numbers in pairs are the least and the most. Lengths are in the object's own
    // units: world units, or canvas pixels below a canvas.
    std::vector<Asset<Sprite>> sprites;  // each particle takes one
    int burst = 0;                       // at the beginning
    float rate = 0;                      // per second afterwards
    float duration = 1;                  // seconds during which they leave
    float delay = 0;                     // before the first
    bool loops = false;                  // begins again after each duration, until stopped
    bool playsAtOnce = false;            // whenever its object becomes active
    bool realTime = false;               // goes on while the game is paused

    // How one lives.
    Vector2 lifetime{0.5f, 0.5f};
    float radius = 0;       // of the circle in which they begin
    Vector2 angle{0, 360};  // degrees: where they fly to, 0 being right
    Vector2 speed;
    float damping = 0;  // part of the speed that is lost in a second, 1 being nearly all
    Vector2 pull;       // acceleration, such as gravity
    Vector2 scale{1, 1};
    float startScale = 1, endScale = 1;  // of that scale, over its life
    Vector2 turn;                        // degrees at the beginning
    Vector2 spin;                        // degrees per second
    bool facesFlight = false;            // turned to where it flies, `turn` being added
    Color color, endColor;

    // Nothing if it plays already. A lifetime or a duration of 0 or less is over at once.
    void Play(bool withChildren = true);
    // No more leave; those that are there end their lives.
    void Stop(bool withChildren = true);
    bool IsPlaying(bool withChildren = true) const;  // whether anything of it is still to come or to be seen
    void SetLifetime(float seconds) { lifetime = {seconds, seconds}; }

    void OnEnable() override;
    void OnDisable() override;
    void Draw(Painter& painter) override;

private:
    // One playing, from Play to Stop. Its last particles may still be there when the next one begins.
    struct Round {
        double begun;
        double stopped;  // seconds after the beginning
        unsigned seed;
    };
    double Now() const;
    double Emitting(const Round& round) const;  // how long particles leave in this round
    bool IsOver(const Round& round, double now) const;
    template <class F>
    void ForChildren(F call) const;
    void DrawRound(Painter& painter, const Round& round, double now);
    void DrawOne(Painter& painter, unsigned number, float age, const Effects& now);

    std::vector<Round> _rounds;
    unsigned _played = 0;

    BOOST_DESCRIBE_CLASS(Particles, (Renderer),
                         (sprites, burst, rate, duration, delay, loops, playsAtOnce, realTime, lifetime,
                          radius, angle, speed, damping, pull, scale, startScale, endScale, turn, spin,
                          facesFlight, color, endColor),
                         (), ())
};
}  // namespace Engine
