// Where the player chooses another name: the first time for nothing, then for coins. The device refuses what no
// name can be; the backend refuses what somebody else is called.
#pragma once
#include "engine/core/Container.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/TextInput.h"
#include "game/player/Forward.h"

namespace Brisel {
class ProfilePopupController;

class ProfileStatusChangeNickName : public Engine::Component {
public:
    static constexpr int MIN_NAME_LENGTH = 2, MAX_NAME_LENGTH = 15;  // letters as a reader counts them

    void Init(ProfilePopupController& controller);
    void SetActive(bool active);
    void OnClick_Change();
    void OnClick_Close();
    void OnClick_CheatResetEditCount();

    bool CheckInvalidInputNickName(const std::string& nickname);  // says why; true: refused
    static int GetGraphemeLength(const std::string& value);
    static bool ExistSpecialChar(const std::string& input);

private:
    std::string WhyRefused(const std::string& nickname) const;  // a term of Popup; empty: it is fine
    void ShowPrice();
    void OnAnswer(bool isChanged);

    Engine::Inject<ViewModel::PlayerViewModel> playerViewModel;
    Engine::Ref<Engine::Button> btnChange;
    Engine::Ref<Engine::SceneObject> freeObj, costObj;
    Engine::Ref<Engine::TextInput> nicknameInputField;
    std::string invalidTextAsset;  // path of the refused words, one a line
    Engine::Ref<Engine::Text> textInfo, textCost;
    Engine::Color priceEnableColor, priceDisableColor{0.66f, 0.12f, 0.23f, 1};
    std::vector<std::string> invalidTextList;
    Engine::Ref<ProfilePopupController> popupController;
    bool isFreeChange = false, isEnoughCurrency = false;
    bool isAsking = false;  // the backend; one change at a time

    BOOST_DESCRIBE_CLASS(ProfileStatusChangeNickName, (Engine::Component),
                         (OnClick_Change, OnClick_Close, OnClick_CheatResetEditCount), (),
                         (btnChange, freeObj, costObj, nicknameInputField, invalidTextAsset, textInfo,
                          textCost, priceEnableColor, priceDisableColor))
};
}  // namespace Brisel
