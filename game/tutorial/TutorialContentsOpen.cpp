/*
 * For a ContentsOpen step, SetData fills in the menu's icon and name, hides the button and starts
 * the animation. OnComplete_Ani then shows the button, and OnClick_Ok runs the stored action.
 * Other steps only hide the panel.
 */
#include "game/tutorial/TutorialContentsOpen.h"
#include "engine/base/Format.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/popups/TutorialManager.h"
#include "game/stage/idle/MainMenuType.h"
#include "game/tables/shop/TutorialTable.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using VelmorGames::TweenExt;
ENGINE_COMPONENT(TutorialContentsOpen)

static MainMenuType MenuOf(TutorialGroupType group) {
    if (group == TutorialGroupType::Growth) return MainMenuType::Growth;
    // Every group other than Growth and Equipment ends up at Shop, so a new group with its own
    // menu needs a case here.
    return group == TutorialGroupType::Equipment ? MainMenuType::Equipment : MainMenuType::Shop;
}

void TutorialContentsOpen::SetData(const MasterData::TutorialTable& row, std::function<void()> action) {
    const bool isShown = row.TutorialType == MasterData::TutorialType::ContentsOpen;
    SetActive(isShown);
    // The action of an earlier step stays in did.
    if (!isShown) return;
    did = std::move(action);
    const int menu = static_cast<int>(MenuOf(static_cast<TutorialGroupType>(row.TutorialGroup)));
    imageIcon->sprite = Helper::Lookups::GetBottomMenuIconSprite(menu);
    // Kept in the manager, so the sprite is also available outside this panel.
    TutorialManager::Instance().tempContentsOpenSprite = imageIcon->sprite;
    // The menu's number is part of the term: 2 gives "Game/KEY_BOTTOM_MENU_2". The values of
    // MainMenuType must therefore match the texts.
    textContentsName->SetText(Helper::LocalizeHelper::FromGame(Engine::Format("KEY_BOTTOM_MENU_{0}", menu)));
    btnOk->SetActive(false);
    TweenExt::DORestartAll(*showAni);
}

void TutorialContentsOpen::OnComplete_Ani() { btnOk->SetActive(true); }
void TutorialContentsOpen::OnClick_Ok() { did(); }
}  // namespace Brisel
