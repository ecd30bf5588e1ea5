// A new player before his first floor.
#include "game/lobby/LobbyPageController.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/TableExtension.h"
#include "game/tables/TsvTableData.h"
#include "tests/journeys/Game.h"

TEST(FirstWeapon, TellsHowManyEachHeroCanCarry) {
    Game game({}, "German");
    MasterData::TsvTableData::Initialize("MasterData");
    MasterData::TsvTableData::Load();
    NavigationHelper::PushPopup(
        Popup::SelectDefaultEquipmentPopup,
        NavigationHelper::SpawnParam().Set("lobby_page", Ref<Brisel::LobbyPageController>()));
    game.Run(0.5);
    for (const auto* hero : MasterData::Extension::TableExtension::GetHeroTableList()) {
        EXPECT_EQ(game.Read("HeroWeaponInfo"), Format("Waffen {0}", hero->MaxWeaponCount));
        game.Press("NextHero");
    }
    EXPECT_THAT(game.errors, testing::IsEmpty());
}
