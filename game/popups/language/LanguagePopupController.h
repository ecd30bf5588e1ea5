// Selects the language of the game. It applies at once and is saved. Parameter: didSelect (optional): called
// after a change, to update texts that do not change by themselves.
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
