/*
 * Checks that a table is read from the device's folder as lines without their line endings, and
 * that a missing table gives no lines.
 */
#include <gmock/gmock.h>
#include "extras/game/LoadFromPersistent.h"
#include "tests/Play.h"
#include "tests/ResourceFiles.h"

TEST(TableLoading, ReadsTableFromFolderOfDevice) {
    const ResourceFiles files({{"Shop", "header\r\nrow"}});
    Play play;
    const MasterData::LoadFromPersistent loader(files.folder);
    EXPECT_THAT(loader.Load("Shop"), testing::ElementsAre("header", "row"));
    EXPECT_THAT(loader.Load("Missing"), testing::IsEmpty());
}
