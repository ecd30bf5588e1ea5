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
    EXPECT_THAT(batch.Runs(), ElementsAre(Field(&Batch::Run::count, 600), Field(&Batch::Run::count, 6),
                                          Field(&Batch::Run::count, 12)));
}

TEST(Batch, MergesShortRunsToLimitDrawCalls) {
    Batch batch;
    AddQuads(batch, Batch::PLAIN, 5000);
    for (int i = 0; i < 80; ++i) {
        AddQuads(batch, Batch::DISSOLVE, 7);
        AddQuads(batch, Batch::PLAIN, 2);
    }
    AddQuads(batch, Batch::OUTLINE, 1);
    AddQuads(batch, Batch::PLAIN, 5000);
    const auto runs = batch.Runs();
    ASSERT_LE(runs.size(), Batch::MAX_RUNS);
    EXPECT_EQ(runs.front().kind, Batch::PLAIN);  // the long ones keep the cheap program
    EXPECT_EQ(runs.back().kind, Batch::PLAIN);
    int next = 0;
    for (const Batch::Run& run : runs) {  // nothing is lost, and the order holds
        EXPECT_EQ(run.first, next);
        next += run.count;
    }
    EXPECT_EQ(next, static_cast<int>(batch.Indices().size()));
}
