// The scenes and screens of the game. A member's name is the name of the view and of its template,
// "View/<name>"; for a scene, of the scene.
#pragma once
#include <boost/describe.hpp>

namespace Brisel::Helper {
enum class Scene { EntryPoint, Title, Lobby, Game };
BOOST_DESCRIBE_ENUM(Scene, EntryPoint, Title, Lobby, Game)

enum class Page { EntryPointPage, TitlePage, LobbyPage, GamePage, BannerSpace };
BOOST_DESCRIBE_ENUM(Page, EntryPointPage, TitlePage, LobbyPage, GamePage, BannerSpace)

enum class SystemPopup { Alert, UpdatePopup };
BOOST_DESCRIBE_ENUM(SystemPopup, Alert, UpdatePopup)

enum class Popup {
    CommonPopup,
    ManualTutorialPopup,
    TutorialPopup,
    PausePopup,
    MessagePopup,
    GameExitPopup,
    LanguagePopup,
    AppUpdatePopup,
    AgreePopup,
    MaintenancePopup,
    OffLineRewardPopup,
    NoAdsPurchaseGuidePopup,
    PurchaseGuideForGuestPopup,
    NotFoundAccountPopup,
    AccountPopup,
    DeleteAccountPopup,
    ExistSaveDataPopup,
    ShopGachaResultPopup,
    ShopBoxGachaRatePopup,
    PurchaseSuccessPopup,
    IntroPopup,
    GameOverAniPopup,
    SelectDefaultEquipmentPopup,
    StageClearResultPopup,
    StageClearRewardPopup,
    EquipmentInfoPopup,
    StageClearAbilityInfoPopup,
    GiveUpConfirmPopup,
    BossBoxOpenPopup,
    MyHeroEquipmentInfoPopup,
    MyHeroWeaponInfoPopup,
    GetCurrencyPopup,
    AttendancePassPopup,
    ProfilePopup,
    CheatGetEquipmentPopup,
    CheatSelectEquipmentListPopup,
    CrossPromotionPopup
};
BOOST_DESCRIBE_ENUM(Popup, CommonPopup, ManualTutorialPopup, TutorialPopup, PausePopup, MessagePopup,
                    GameExitPopup, LanguagePopup, AppUpdatePopup, AgreePopup, MaintenancePopup,
                    OffLineRewardPopup, NoAdsPurchaseGuidePopup, PurchaseGuideForGuestPopup,
                    NotFoundAccountPopup, AccountPopup, DeleteAccountPopup, ExistSaveDataPopup,
                    ShopGachaResultPopup, ShopBoxGachaRatePopup, PurchaseSuccessPopup, IntroPopup,
                    GameOverAniPopup, SelectDefaultEquipmentPopup, StageClearResultPopup,
                    StageClearRewardPopup, EquipmentInfoPopup, StageClearAbilityInfoPopup, GiveUpConfirmPopup,
                    BossBoxOpenPopup, MyHeroEquipmentInfoPopup, MyHeroWeaponInfoPopup, GetCurrencyPopup,
                    AttendancePassPopup, ProfilePopup, CheatGetEquipmentPopup, CheatSelectEquipmentListPopup,
                    CrossPromotionPopup)
}  // namespace Brisel::Helper
