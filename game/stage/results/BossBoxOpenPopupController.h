// Opens the boss boxes of a floor step by step: coins (first time only), keys, then one relic for each boss,
// which the player keeps or sells. All of it was added to the save before. Buttons ignore clicks until the
// content of the step is visible. Parameter: "game_page".
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class BossBoxItemBoxKeyCell;
class BossBoxItemRelicInfo;
class GamePageController;

enum class eBossBoxOpenStatus { Coin, BoxKey, Relic };

class BossBoxOpenPopupController : public VelmorGames::Navigation::PopupController {
public:
    void SetStatus(eBossBoxOpenStatus status);
    void SetTextBoxInfo();
    void SetCoinInfo();
    void SetBoxKeyInfo();
    void SetRelicInfo();
    void PlayOpenAni();
    void SetActiveFirstMark(bool active) { firstMarkObj->SetActive(active); }
    void OnClick_Ok();
    void OnClick_Use();
    void OnClick_Sell();
    void CheckNextStepForRelic();

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    bool IsContentVisible() const;
    void Finish();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::TweenAnimation> openAni, buttonsAni;
    Engine::Ref<Engine::Animator> boxAni;
    Engine::Ref<Engine::Text> textBoxInfo, textCoinAmount, textRelicSellCost;
    Engine::Ref<Engine::SceneObject> firstMarkObj, coinObj, boxKeyObj, relicObj;
    std::vector<Engine::Ref<BossBoxItemBoxKeyCell>> bossBoxItemBoxKeyCellList;  // normal, advance, special
    Engine::Ref<BossBoxItemRelicInfo> bossBoxItemRelicInfo;
    Engine::Ref<Engine::Button> btnOk, btnUse, btnSell;

    Engine::Ref<GamePageController> _gamePageController;
    eBossBoxOpenStatus _status = eBossBoxOpenStatus::Coin;
    bool _isFirstBox = false;
    std::vector<const MasterData::StageRelicTable*> _relics;
    std::size_t _step = 0;  // index of the current relic
    int _relicSellCost = 0;

    BOOST_DESCRIBE_CLASS(BossBoxOpenPopupController, (PopupController),
                         (OnClick_Ok, OnClick_Use, OnClick_Sell), (),
                         (openAni, buttonsAni, boxAni, textBoxInfo, textCoinAmount, textRelicSellCost,
                          firstMarkObj, coinObj, boxKeyObj, relicObj, bossBoxItemBoxKeyCellList,
                          bossBoxItemRelicInfo, btnOk, btnUse, btnSell))
};
}  // namespace Brisel
