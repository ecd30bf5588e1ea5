/*
 * Runs particle effects in a small game and counts the quads they draw. Effect builds an object
 * with a particle system and, if given, children below it. The tests start it, let time pass with
 * Run and then compare Seen and IsPlaying with what rate, duration and lifetime lead to.
 */
#include <gmock/gmock.h>
#include "engine/render/Painter.h"
#include "engine/render/Particles.h"
#include "engine/text/GlyphAtlas.h"
#include "tests/engine/render/Art.h"
#include "tests/Play.h"

using namespace Engine;

namespace {
struct Effect {
    const Art art;
    Play play{art.folder};
    SceneObject& object;
    Particles& particles;
    explicit Effect(const std::string& fields, const std::string& below = "")
        : object(play.Make("<Object><Particles sprites='Art/red' " + fields + "/>" + below + "</Object>")),
          particles(object.Need<Particles>()) {}

    // Draws into a fresh batch, with four corners for each particle. The view is 100 units high,
    // so moving particles do not leave it and get skipped.
    std::size_t Seen() {
        Batch batch;
        GlyphAtlas glyphs;
        Painter painter(batch, glyphs);
        painter.SetView(View::Orthographic(Affine::Of({0, 0, -10}, {}, {1, 1, 1}), 50, {1000, 1000}));
        particles.Draw(painter);
        return batch.Vertices().size() / 4;
    }
};
}  // namespace

TEST(Particles, EndWithLastParticleWithoutUsingGameRandomNumbers) {
    Effect effect("burst='5' rate='10' duration='0.5' lifetime='0.4 0.4' speed='1 2'");
    EXPECT_FALSE(effect.particles.IsPlaying());
    effect.particles.Play();
    // Five come from the burst and one from the rate, at time 0. By 0.35 those of 0.1, 0.2 and 0.3
    // have joined, which makes 9.
    EXPECT_EQ(effect.Seen(), 6u);
    effect.play.Run(0.35);
    EXPECT_EQ(effect.Seen(), 9u);
    effect.play.Run(0.45);
    // The effect ends at 0.5 + 0.4 = 0.9, so it still plays at 0.8 and is over at 0.95.
    EXPECT_TRUE(effect.particles.IsPlaying());
    effect.play.Run(0.15);
    EXPECT_FALSE(effect.particles.IsPlaying());
    EXPECT_EQ(effect.Seen(), 0u);
    EXPECT_EQ(effect.play.app.random.Draws(), 0);
}

TEST(Particles, PlayAndStopTogetherWithChildren) {
    Effect effect(
        "rate='10' loops='true' lifetime='0.2 0.2'",
        "<Object name='Ring'><Particles sprites='Art/red' burst='1' duration='9' lifetime='3 3'/></Object>");
    effect.particles.Play();
    effect.play.Run(5);
    EXPECT_TRUE(effect.particles.IsPlaying(false));  // endless
    effect.particles.Stop();
    effect.play.Run(0.3);
    // Stop has to reach the child as well: with its duration of 9, Ring would otherwise still be
    // playing.
    EXPECT_FALSE(effect.particles.IsPlaying());
    // Playing again uses the new duration and lifetime. Negative ones end the effect immediately.
    auto& ring = effect.object.Find("Ring")->Need<Particles>();
    ring.duration = -0.5f;
    ring.lifetime = {-0.5f, -0.5f};
    effect.particles.Play();
    EXPECT_FALSE(ring.IsPlaying());
    effect.object.SetActive(false);
    EXPECT_FALSE(effect.particles.IsPlaying());
}
