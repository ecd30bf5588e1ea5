// The scenes and screens of the game. A member's name is the name of the view and of its template,
// "View/<name>"; for a scene, of the scene.
#pragma once
#include <boost/describe.hpp>

namespace Brisel::Helper {
BOOST_DEFINE_ENUM_CLASS(Scene, EntryPoint, Title, Lobby, Game)

BOOST_DEFINE_ENUM_CLASS(Page, EntryPointPage, TitlePage, LobbyPage, GamePage, BannerSpace)

BOOST_DEFINE_ENUM_CLASS(SystemPopup, Alert, UpdatePopup)  // unused in Brisel

BOOST_DEFINE_ENUM_CLASS(Popup, CommonPopup, ManualTutorialPopup, TutorialPopup, PausePopup, MessagePopup,
                        GameExitPopup, LanguagePopup, AppUpdatePopup, AgreePopup, MaintenancePopup,
                        OffLineRewardPopup, NoAdsPurchaseGuidePopup, PurchaseGuideForGuestPopup,
                        NotFoundAccountPopup, AccountPopup, DeleteAccountPopup, ExistSaveDataPopup,
                        ShopGachaResultPopup, ShopBoxGachaRatePopup, PurchaseSuccessPopup, IntroPopup,
                        GameOverAniPopup, SelectDefaultEquipmentPopup, StageClearResultPopup,
                        StageClearRewardPopup, EquipmentInfoPopup, StageClearAbilityInfoPopup,
                        GiveUpConfirmPopup, BossBoxOpenPopup, MyHeroEquipmentInfoPopup, MyHeroWeaponInfoPopup,
                        GetCurrencyPopup, AttendancePassPopup, ProfilePopup, CheatGetEquipmentPopup,
                        CheatSelectEquipmentListPopup, CrossPromotionPopup)
}  // namespace Brisel::Helper
