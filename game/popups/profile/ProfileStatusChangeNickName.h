// Panel to change the player's name: the first change is free, later ones cost coins. The device rejects
// invalid names; the backend rejects names that are taken.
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
    static constexpr int MIN_NAME_LENGTH = 2, MAX_NAME_LENGTH = 15;  // grapheme clusters

    void Init(ProfilePopupController& controller);
    void SetActive(bool active);
    void OnClick_Change();
    void OnClick_Close();
    void OnClick_CheatResetEditCount();

    // Returns true if the name is invalid, and shows why.
    bool CheckInvalidInputNickName(const std::string& nickname);
    static int GetGraphemeLength(const std::string& value);
    static bool ExistSpecialChar(const std::string& input);

private:
    std::string FindNameError(const std::string& nickname) const;  // key in the category Popup; empty: valid
    void ShowPrice();
    void OnReply(bool isChanged);

    Engine::Inject<ViewModel::PlayerViewModel> playerViewModel;
    Engine::Ref<Engine::Button> btnChange;
    Engine::Ref<Engine::SceneObject> freeObj, costObj;
    Engine::Ref<Engine::TextInput> nicknameInputField;
    std::string invalidTextAsset;  // path of the list of forbidden words, one a line
    Engine::Ref<Engine::Text> textInfo, textCost;
    Engine::Color priceEnableColor, priceDisableColor{0.66f, 0.12f, 0.23f, 1};
    std::vector<std::string> invalidTextList;
    Engine::Ref<ProfilePopupController> popupController;
    bool isFreeChange = false, isEnoughCurrency = false;
    bool isRequestPending = false;

    BOOST_DESCRIBE_CLASS(ProfileStatusChangeNickName, (Engine::Component),
                         (OnClick_Change, OnClick_Close, OnClick_CheatResetEditCount), (),
                         (btnChange, freeObj, costObj, nicknameInputField, invalidTextAsset, textInfo,
                          textCost, priceEnableColor, priceDisableColor))
};
}  // namespace Brisel
