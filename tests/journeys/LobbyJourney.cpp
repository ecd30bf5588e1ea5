// The choice of the first weapon.
#include "game/lobby/LobbyPageController.h"
#include "game/tables/TsvTableData.h"
#include "tests/journeys/QuietGame.h"

TEST(FirstWeapon, ShowsSpecialAbilitiesInPlayersLanguage) {
    QuietGame game({}, "German");
    MasterData::TsvTableData::Initialize("MasterData");
    MasterData::TsvTableData::Load();
    // The popup is opened directly, with no lobby behind it. It gets an empty reference as its
    // lobby page and must still show its texts.
    NavigationHelper::PushPopup(
        Popup::SelectDefaultEquipmentPopup,
        NavigationHelper::SpawnParam().Set("lobby_page", Ref<Brisel::LobbyPageController>()));
    game.Run(0.5);
    // Both columns have an object called S7, so the path names the parent first.
    EXPECT_EQ(game.Read("Near/S7"), "Jeder 5. Schlag ist kritisch.");
    EXPECT_EQ(game.Read("Far/S7"), "Fliegt weiter, noch durch 1 Monster.");
    EXPECT_THAT(game.errors, testing::IsEmpty());
}
