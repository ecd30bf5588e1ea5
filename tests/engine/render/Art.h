// A small atlas for tests, with its texture page. "red" is 100 x 100 canvas pixels, of which only the middle
// 60 x 60 are visible; "ink" is the same in the colour of ink lines; "panel" has borders.
#pragma once
#include "engine/render/Png.h"
#include "engine/render/SpriteAtlas.h"
#include "tests/ResourceFiles.h"

struct Art : ResourceFiles {
    static constexpr std::uint32_t RED = 0xFF0000FF, INK = 0xFF33121D;
    Art()
        : ResourceFiles(
              {{"Art/atlas.tsv",
                "pages\t1\n"
                "red\t100 100\t50 50\t0 0 0 0\t0 100 100 60 60 1 20 20\t0 300 100 30 30 0.5 10 10\n"
                "ink\t100 100\t50 50\t0 0 0 0\t0 900 100 60 60 1 20 20\t0 1000 100 30 30 0.5 10 10\n"
                "panel\t100 100\t50 50\t20 20 20 20\t0 500 100 100 100 1 0 0\t0 700 100 50 50 0.5 0 0\n"},
               {"Sprites/game.tsv", "Ui/Button\tpanel\n"}}) {
        Engine::Bitmap page{2048, 2048, std::vector<std::uint32_t>(2048 * 2048)};
        const auto fill = [&](int left, int top, int size, std::uint32_t color = RED) {
            for (int y = top; y < top + size; ++y)
                std::fill_n(page.pixels.begin() + y * 2048 + left, size, color);
        };
        fill(100, 100, 60), fill(300, 100, 30), fill(500, 100, 100), fill(700, 100, 50);
        fill(900, 100, 60, INK), fill(1000, 100, 30, INK);
        Engine::WritePng(page, folder / "Art/page0.png");
    }
};
