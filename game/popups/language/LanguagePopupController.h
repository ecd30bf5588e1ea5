// The languages of the game. The one that is tapped holds at once, for everything in sight, and at every later
// start. Parameter: didSelect (none), an action for whoever has to write his texts anew.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class LanguageItem;

class LanguagePopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void SelectLanguage(int index);
    void SetLanguage();
    void OnClick_Close() { OnClickClose(); }

private:
    std::vector<Engine::Ref<LanguageItem>> items;  // in the order of GameDefine::aLanguage
    std::function<void()> didSelect;

    BOOST_DESCRIBE_CLASS(LanguagePopupController, (PopupController), (OnClick_Close), (), (items))
};
}  // namespace Brisel
