/*
 * Fills a batch with quads of alternating kinds and checks how it groups them into runs.
 */
#include <gmock/gmock.h>
#include "engine/render/Batch.h"

using namespace Engine;
using testing::ElementsAre;
using testing::Field;

static void AddQuads(Batch& batch, Batch::Kind kind, int count) {
    Vertex corner{};
    corner.kind = kind;
    const Vertex corners[] = {corner, corner, corner, corner};
    while (count-- > 0) batch.AddPolygon(corners);
}

TEST(Batch, CreatesOneRunForEachChangeOfKind) {
    Batch batch;
    AddQuads(batch, Batch::PLAIN, 100);
    AddQuads(batch, Batch::DISSOLVE, 1);
    AddQuads(batch, Batch::PLAIN, 2);
    // A quad counts as six, two triangles of three corners, so 100, 1 and 2 quads give 600, 6 and
    // 12.
    EXPECT_THAT(batch.Runs(), ElementsAre(Field(&Batch::Run::count, 600), Field(&Batch::Run::count, 6),
                                          Field(&Batch::Run::count, 12)));
}
