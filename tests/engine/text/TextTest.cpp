// Uses the game's own fonts.
#include <gmock/gmock.h>
#include "engine/render/WorldText.h"
#include "engine/text/Fonts.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/Localisation.h"
#include "engine/text/RichText.h"
#include "tests/Play.h"

using namespace Engine;

namespace {
// Lays out text with the fonts and pictures of a running application. A box of zero sets no limit,
// so text without line breaks stays on one line.
struct Page {
    Play play;
    TextLayout Lay(std::string_view text, Vector2 box = {}, TextStyle style = {}) {
        return TextLayout(text, style, box, play.app.Get<Fonts>(), play.app.resources);
    }
};
}  // namespace

TEST(RichText, ParsesItsTagsAndKeepsOtherTextUnchanged) {
    // The second argument turns tags on. Only known tags are removed: <br> becomes a line break,
    // while <b> and a lone < stay in the text.
    const RichText text =
        RichText::Read("a<color=#FF000080>b<color=green>c</color>d</color>e<br><b>1<2", true);
    EXPECT_EQ(text.plain, "abcde\n<b>1<2");
    // Positions count characters of the plain text, without tags: a is 0, b is 1 and so on.
    EXPECT_FALSE(text.ColorAt(0));
    EXPECT_NEAR(text.ColorAt(1)->a, 0.5f, 0.01f);
    EXPECT_EQ(text.ColorAt(2), (Color{0, 0.5f, 0, 1}));
    // The end of the inner colour must bring back the outer one, not remove colour altogether.
    EXPECT_EQ(text.ColorAt(3), text.ColorAt(1));
    EXPECT_FALSE(text.ColorAt(4));
    EXPECT_THAT(RichText::Read("<sprite name=\"Attack\"> 5%", true).sprites, testing::ElementsAre("Attack"));
    EXPECT_EQ(RichText::Read("<color=red>me</color>", false).plain, "<color=red>me</color>");
    // An unknown colour and a tag without its closing bracket are both kept as text.
    EXPECT_EQ(RichText::Read("<color=nothing>x</color", true).plain, "<color=nothing>x</color");
}

TEST(TextLayout, BreaksLinesByRulesOfEachScript) {
    Page page;
    // The width 34 * 6 + 1 leaves room for six characters of width 34 and a little slack. The
    // eleven characters of the fourth-last... case therefore need two lines, and so do the shorter
    // ones.
    const struct {
        const char* text;
        float width;
        int lines;
    } cases[] = {{"one two three", 0, 1},
                 {"one two three", 130, 2},
                 {"one\ntwo", 0, 2},
                 {"Donaudampfschifffahrt", 200, 2},  // longer than its line: cut
                 {"每一次攻击都会增加伤害", 34 * 6 + 1, 2},
                 {"每一次攻击都，会加", 34 * 6 + 1, 2},
                 {"キャラメルキャラメル", 34 * 6 + 1, 2}};
    for (const auto& [text, width, lines] : cases) {
        const TextLayout layout = page.Lay(text, {width, 0});
        EXPECT_EQ(layout.LineCount(), lines) << text;
        if (width > 0) EXPECT_LE(layout.Size().x, width + 0.1f) << text;
    }
    // No line begins with a comma: the letter before it moves to the next line, too.
    const TextLayout layout = page.Lay("每一次攻击都，会加", {34 * 6 + 1, 0}, {.align = TextAlign::Left});
    // Glyph 5 is the letter before the comma. Six letters would fit, but the comma would then
    // begin the next line. Aligning left puts the start of a line at x = 0, and y grows upwards,
    // so a later line has a smaller y.
    EXPECT_LT(layout.Glyphs()[5].at.x, 1);
    EXPECT_LT(layout.Glyphs()[5].at.y, layout.Glyphs()[4].at.y);
    // No line begins with a closing quote or inside a Katakana word, none ends with an opening quote, and the
    // last one is not much shorter.
    const std::pair<const char*, std::size_t> secondLines[] = {
        {"每一次攻击”会", 4}, {"これはキャラメル", 3}, {"每一次攻“击都会", 4}, {"每一次攻击都", 3}};
    // Five characters fit. In the first text the closing quote would be the sixth, so the letter
    // at 4 moves down with it. In the third the opening quote at 4 would end the line and moves
    // itself. The last text has six letters and is split three and three, not five and one.
    for (const auto& [text, first] : secondLines) {
        const TextLayout broken = page.Lay(text, {34 * 5 + 1, 0}, {.align = TextAlign::Left});
        EXPECT_LT(broken.Glyphs()[first].at.x, 1) << text;
    }
}

TEST(TextLayout, LogsMissingPictureOnce) {
    Page page;
    // Three layouts with the same missing picture must add one error, and the rest of the text
    // must still take up space.
    for (int i = 0; i < 3; ++i) EXPECT_GT(page.Lay("+<sprite name=\"Nothing\">5%").Size().x, 0);
    // This picture exists, so it must not appear among the errors.
    page.Lay("<sprite name=\"Key\">");
    EXPECT_THAT(page.play.Errors(),
                testing::ElementsAre("a text contains the missing picture 'Text/Nothing'"));
}

TEST(TextLayout, ShrinksToFitBoxDownToMinimumSize) {
    Page page;
    const TextStyle style{.size = 80, .minSize = 30};
    EXPECT_EQ(page.Lay("Start", {400, 100}, style).FontSize(), 80);
    const TextLayout fitted = page.Lay("A longer title", {400, 60}, style);
    // The box is 60 high, so the height limits the size here even before the width does.
    EXPECT_LT(fitted.FontSize(), 60);
    EXPECT_LE(fitted.Size().x, 400.1f);
    // A word wider than its box makes the text smaller; it is cut only at the smallest size.
    const TextLayout word = page.Lay("Donaudampfschiff", {300, 400}, style);
    EXPECT_EQ(word.LineCount(), 1);
    // Not even the smallest size fits this width, so the size stops at 30 and does not shrink
    // further.
    EXPECT_EQ(page.Lay("Donaudampfschiff", {100, 400}, style).FontSize(), 30);
    EXPECT_EQ(page.Lay("This will never fit into so little room", {60, 30}, style).FontSize(), 30);
}

TEST(TextLayout, HasGlyphsForAllGameTextsInEveryLanguage) {
    Page page;
    auto& texts = page.play.app.Get<Localisation>();
    for (const char* language :
         {"English", "German", "Spanish", "Portuguese", "Korean", "Japanese", "Chinese (Traditional)",
          "Chinese (Simplified)", "Vietnamese", "Indonesian"}) {
        texts.SetLanguage(language);
        for (const std::string& term : texts.Terms()) {
            const std::string text = texts.Translate(term);
            const TextLayout layout = page.Lay(text, {900, 0});
            // Index 0 is the glyph that a font shows for characters it lacks.
            for (const TextLayout::Glyph& glyph : layout.Glyphs())
                ASSERT_NE(glyph.index, 0u) << language << ' ' << term << ": " << text;
        }
    }
    EXPECT_THAT(page.play.Errors(), testing::IsEmpty());
}

// The outline must cover all pixels within its width around the letter.
TEST(Fonts, FillCountersThatOutlineNearlyCloses) {
    Page page;
    // One pixel less than the outline's width, which leaves room for the soft edge of the drawn
    // outline.
    constexpr int LINE = 12, NEAR = LINE - 1;
    for (const char* character : {"o", "e", "B", "8", "&", "뽑", "환"}) {
        const TextLayout::Glyph glyph = page.Lay(character).Glyphs().front();
        const auto draw = [&](int width) {
            return page.play.app.Get<Fonts>().Draw(glyph.file, glyph.index, 110, width);
        };
        // The same glyph without and with its outline. The two bitmaps differ in size and origin,
        // so their pixels cannot be compared by the same x and y.
        const GlyphBitmap letter = draw(0), line = draw(LINE);
        const auto isInk = [](const GlyphBitmap& drawn, int x, int y) {
            return drawn.coverage.at(static_cast<std::size_t>(y * drawn.width + x)) > 200;
        };
        int specks = 0;
        // For each inked pixel of the letter, looks at all offsets within a circle of radius NEAR
        // and counts those without ink in the outline. The left and top values convert between the
        // bitmaps: if the outline begins 12 pixels further left, 12 is added to x. Rows count
        // downwards, hence y - up.
        for (int y = 0; y < letter.height; ++y)
            for (int x = 0; x < letter.width; ++x)
                for (int up = -NEAR; isInk(letter, x, y) && up <= NEAR; ++up)
                    for (int right = -NEAR; right <= NEAR; ++right)
                        if (up * up + right * right <= NEAR * NEAR)
                            specks += !isInk(line, x + right + letter.left - line.left,
                                             y - up + line.top - letter.top);
        EXPECT_EQ(specks, 0) << character;
    }
}

TEST(GlyphAtlas, DrawsEachGlyphOnce) {
    Page page;
    page.play.app.Get<Fonts>();
    auto& atlas = page.play.app.Get<GlyphAtlas>();
    // Marks the pages as copied by setting an empty range, with its start at the end of the page
    // and its end at 0. Any glyph drawn later raises changedTo above 0.
    const auto copied = [&] {
        for (GlyphAtlas::Page& sheet : atlas.Pages())
            sheet.changedFrom = GlyphAtlas::PAGE_SIZE, sheet.changedTo = 0;
    };
    copied();
    constexpr int FILE = 0, INDEX = 36, SIZE = 40;
    const auto get = [&](int outline) { return *atlas.Get(FILE, INDEX, SIZE, outline); };
    const GlyphAtlas::Glyph letter = get(0), line = get(3);
    // The outline is part of what identifies a glyph, so the same letter with an outline gets its
    // own place.
    EXPECT_FALSE(letter.uv == line.uv);
    EXPECT_GT(atlas.Pages()[0].changedTo, 0);
    copied();
    for (int frame = 0; frame < 1000; ++frame) {
        atlas.BeginFrame();
        EXPECT_EQ(get(0).uv, letter.uv);
    }
    EXPECT_EQ(atlas.Pages()[0].changedTo, 0) << "a glyph was drawn again";
}

TEST(Label, ChangesWithLanguageAndShowsMissingTermAsIs) {
    Page page;
    auto& label =
        page.play.Make("<Object><WorldText term='Attribute/KEY_ABILITY_0'/></Object>").Need<WorldText>();
    EXPECT_EQ(label.GetText(), "Attack");
    // Kept as a value, since the layout changes with the language below.
    const Vector2 before = label.Layout({}).Size();
    page.play.app.Get<Localisation>().SetLanguage("Korean");
    EXPECT_EQ(label.GetText(), "공격력");
    EXPECT_NE(label.Layout({}).Size(), before);
    label.SetTerm("Attribute/NOBODY");
    EXPECT_EQ(label.GetText(), "Attribute/NOBODY");
    label.SetText("");
    EXPECT_EQ(label.GetText(), "");
    page.play.app.Get<Localisation>().SetLanguage("Klingon");
    // An unknown language leaves the current one in place.
    EXPECT_EQ(page.play.app.Get<Localisation>().Language(), "Korean");
    EXPECT_EQ(page.play.Errors().size(), 1u);
}
