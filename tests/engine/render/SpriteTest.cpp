/*
 * Follows a sprite from its lookup in the atlas, through the corners a painter makes of it, to its
 * place in the drawing order. The painter tests share Painting, whose painter writes into a batch,
 * and they read positions, texture coordinates and colours from its vertices instead of from a
 * picture. The tests of the order build objects from XML, collect them and compare their names in
 * sequence.
 */
#include <gmock/gmock.h>
#include "engine/render/DrawOrder.h"
#include "engine/render/Painter.h"
#include "engine/render/Renderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/GlyphAtlas.h"
#include "tests/engine/render/Art.h"
#include "tests/Play.h"

using namespace Engine;

TEST(Sprites, AnnounceFolderIfMissing) {
    const Art art;
    Play play(art.folder);
    std::vector<std::string> wanted;
    // The subscription comes before the loads, as the event is raised during the one that fails.
    // It passes the path without its last part.
    play.app.Get<MissingSprites>().onWanted.SubscribeForever(
        [&](const std::string& folder) { wanted.push_back(folder); });
    EXPECT_NE(play.app.resources.Load<Sprite>("Art/red"), nullptr);
    EXPECT_EQ(play.app.resources.Load<Sprite>("Ui/Moon/full"), nullptr);
    EXPECT_THAT(wanted, testing::ElementsAre("Ui/Moon"));
}

TEST(Sprites, AreFoundByPathAndByDrawingName) {
    const Art art;
    Play play(art.folder);
    Resources& resources = play.app.resources;
    // Sprites/game.tsv leads this path to the drawing "panel".
    EXPECT_EQ(resources.Load<Sprite>("Ui/Button")->name, "panel");
    EXPECT_TRUE(resources.Load<Sprite>("Art/panel")->IsSliced());
    EXPECT_FALSE(resources.Load<Sprite>("Ui/Other"));
}

TEST(Sprites, ReportLineOfDamagedAtlas) {
    // The first line lacks cells. In the second, a drawing of width 60 at x = 2000 exceeds the page of 2048.
    for (const char* line : {"red\t100", "red\t1 1\t0 0\t0 0 0 0\t0 2000 0 60 60 1 0 0\t0 0 0 1 1 1 0 0"}) {
        const ResourceFiles files{{"Art/atlas.tsv", std::string("pages\t1\n") + line + "\n"}};
        Resources resources(files.folder);
        try {
            resources.Load<Sprite>("Art/red");
            ADD_FAILURE() << line;
        } catch (const std::runtime_error& error) {
            EXPECT_STREQ(error.what(), "Art/atlas.tsv:2: damaged");
        }
    }
}

// Art.h defines where each drawing is on the page, which is 2048 pixels wide.
struct Painting {
    Art art;
    Play play{art.folder};
    Batch batch;
    GlyphAtlas glyphs;
    Painter painter{batch, glyphs};
    Asset<Sprite> red = play.app.resources.Load<Sprite>("Art/red"),
                  panel = play.app.resources.Load<Sprite>("Art/panel");
    // In the flat view a unit is a pixel. The painter is built from batch and glyphs, which
    // therefore stand before it.
    Painting() { painter.SetView(View::Flat({1080, 1920})); }

    Rect Bounds() const {
        // Starts inside out, so that the first vertex replaces both corners; an empty batch leaves
        // it that way.
        Rect bounds{{1e9f, 1e9f}, {-1e9f, -1e9f}};
        for (const Vertex& v : batch.Vertices())
            bounds = {{std::min(bounds.min.x, v.pixel.x), std::min(bounds.min.y, v.pixel.y)},
                      {std::max(bounds.max.x, v.pixel.x), std::max(bounds.max.y, v.pixel.y)}};
        return bounds;
    }
    static Affine At(float x, float y, float scale = 1) { return Affine::Of({x, y}, {}, {scale, scale, 1}); }
};

TEST(Painter, DrawsOnlyTheVisiblePart) {
    Painting p;
    p.painter.DrawSprite(*p.red, Painting::At(200, 300), 1, {});
    // The sprite is centred at (200, 300) and its visible part begins 20 inside its corner: 200 -
    // 50 + 20 = 170, and 60 further is 230.
    EXPECT_EQ(p.Bounds(), (Rect{{170, 270}, {230, 330}}));
    EXPECT_FLOAT_EQ(p.batch.Vertices()[0].uv.x, 100 / 2048.0f);  // the large copy
    p.batch.Clear();
    // At this scale the part is 24 pixels wide, for which the copy with 30 is enough.
    p.painter.DrawSprite(*p.red, Painting::At(200, 300, 0.4f), 1, {});
    EXPECT_FLOAT_EQ(p.batch.Vertices()[0].uv.x, 300 / 2048.0f);  // the small copy
}

TEST(Painter, ClipsSpritesAndSkipsThoseOutside) {
    Painting p;
    p.painter.SetClip({{200, 0}, {1000, 1000}});
    p.painter.DrawSprite(*p.red, Painting::At(200, 300), 1, {});
    EXPECT_EQ(p.Bounds(), (Rect{{200, 270}, {230, 330}}));
    float left = 1;
    for (const Vertex& v : p.batch.Vertices()) left = std::min(left, v.uv.x);
    EXPECT_FLOAT_EQ(left, (100 + 30) / 2048.0f);  // 30 pixels are cut off
    const auto count = p.batch.Vertices().size();
    // This one would span 70 to 130, wholly left of the clip at 200.
    p.painter.DrawSprite(*p.red, Painting::At(100, 300), 1, {});
    EXPECT_EQ(p.batch.Vertices().size(), count);
}

TEST(Painter, ShrinksBordersOnlyIfAreaIsTooSmall) {
    Painting p;
    const auto borderOf = [&](Vector2 size) {
        p.batch.Clear();
        p.painter.DrawSliced(*p.panel, {{0, 0}, size}, Painting::At(0, 0), 1, {});
        return p.batch.Vertices()[1].pixel.x;  // right edge of the lower left corner
    };
    EXPECT_FLOAT_EQ(borderOf({500, 200}), 20);
    // Two borders of 20 do not fit into a height of 20, so they are halved. The value checked is
    // horizontal: both directions shrink by the same factor, although the width would suffice.
    EXPECT_FLOAT_EQ(borderOf({500, 20}), 10);
}

TEST(Painter, UsesHitFlashProgramOnlyWhereNeeded) {
    Painting p;
    Effects effects;
    effects.hitEffectBlend = 1;
    p.painter.SetOpacity(0.5f);
    p.painter.DrawSprite(*p.red, Painting::At(200, 300), 1, {Color(), &effects});
    const Vertex& v = p.batch.Vertices()[0];
    EXPECT_EQ(v.kind, Batch::LIT);
    // Colours are multiplied by alpha: 0.6 * 0.5 * 255 is about 77, or 0x4D, and 0.42 * 0.5 * 255
    // is about 54, or 0x36. The glow has no alpha of its own.
    EXPECT_EQ(v.tint, 0x804D4D4Du);  // HIT_KEEPS: 60 % of the picture, at half its alpha
    EXPECT_EQ(v.glow, 0x00363636u);  // HIT_ADDS: 42 % white, likewise
    // A complete filling hides the flash, so the plain kind is enough. The third sprite is plain
    // too and joins the run of the second, which leaves two runs.
    effects.fillPhase = 1;
    p.painter.DrawSprite(*p.red, Painting::At(200, 300), 1, {Color(), &effects});
    p.painter.DrawSprite(*p.red, Painting::At(200, 300), 1, {});
    EXPECT_EQ(p.batch.Vertices()[4].kind, Batch::PLAIN);
    EXPECT_EQ(p.batch.Runs().size(), 2u);
}

TEST(Renderers, KeepChangedEffectsUntilParked) {
    const Art art;
    Play play(art.folder);
    SceneObject& object = play.Make("<Object><SpriteRenderer sprite='Art/red' outlineWidth='3'/></Object>");
    auto& renderer = object.Need<SpriteRenderer>();
    // Changes start from the renderer's own fields, so the outline of 3 stays. Parking drops them,
    // and dissolveAmount is -0.1 again.
    renderer.ChangeEffects().dissolveAmount = 0.7f;
    EXPECT_FLOAT_EQ(renderer.CurrentEffects().dissolveAmount, 0.7f);
    EXPECT_FLOAT_EQ(renderer.CurrentEffects().outlineWidth, 3);
    object.Park();
    EXPECT_FLOAT_EQ(renderer.CurrentEffects().dissolveAmount, -0.1f);
}

static std::string NamesOf(const std::vector<DrawOrder::Item>& items) {
    std::string names;
    for (const DrawOrder::Item& item : items) names += item.drawable->Owner().Name();
    return names;
}

// c has no layer and comes first. Within layer 1, higher objects are drawn earlier: b at 1, G at
// 0.5, a at 0; d is last because of its order 2. The parts of G are sorted among themselves by
// order, and their layer 7 and height -9 do not count outside the group.
TEST(DrawOrder, SortsWorldByLayerOrderAndHeightWithGroupsTogether) {
    const Art art;
    Play play(art.folder);
    const auto add = [&](const std::string& name, const std::string& place, const std::string& sorting) {
        play.Make("<Object name='" + name + "' position='" + place + "'><SpriteRenderer " + sorting +
                  "/></Object>");
    };
    add("a", "0 0 0", "layer='1'");
    add("b", "0 1 0", "layer='1'");
    add("c", "0 -5 0", "");
    add("d", "0 9 0", "layer='1' order='2'");
    play.Make(
        "<Object name='G' position='0 0.5 0'><SortingGroup layer='1'/>"
        "<Object name='2' position='0 -9 0'><SpriteRenderer layer='7' order='2'/></Object>"
        "<Object name='1' position='0 -9 0'><SpriteRenderer layer='7' order='1'/></Object></Object>");
    DrawOrder order;
    order.Collect();
    EXPECT_EQ(NamesOf(order.World()), "cb12ad");
    EXPECT_EQ(NamesOf(order.Canvases()), "");
}

// The nested canvas b goes by its own order, not by its parent's: d has no order given and comes
// first, b has 1, and a and c have 3 and keep the sequence of the hierarchy.
TEST(DrawOrder, SortsCanvasesByOrderThenByHierarchy) {
    const Art art;
    Play play(art.folder);
    play.Make(
        "<Object anchors='fill'><Canvas order='3'/><Object name='a'><Image/></Object>"
        "<Object name='b'><Canvas order='1'/><Image/></Object><Object name='c'><Image/></Object></Object>");
    play.Make("<Object anchors='fill'><Canvas/><Object name='d'><Image/></Object></Object>");
    DrawOrder order;
    order.Collect();
    EXPECT_EQ(NamesOf(order.Canvases()), "dbac");
}
