// List entry of a language, in that language's own name.
#pragma once
#include "engine/ui/Text.h"

namespace Brisel {
class LanguagePopupController;

class LanguageItem : public Engine::Component {
public:
    void Init(LanguagePopupController& popup, int languageIndex);
    void OnClick_Select();

private:
    Engine::Ref<Engine::SceneObject> nowObj;  // marks the current one
    Engine::Ref<Engine::Text> textLanguage;
    Engine::Ref<LanguagePopupController> popupLanguage;
    int index = 0;

    BOOST_DESCRIBE_CLASS(LanguageItem, (Engine::Component), (OnClick_Select), (), (nowObj, textLanguage))
};
}  // namespace Brisel
