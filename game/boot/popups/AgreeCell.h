// One document in the consent popup, with a checkbox and a link to its text.
#pragma once
#include <boost/describe.hpp>
#include "engine/ui/Text.h"

namespace Brisel {
class AgreePopupController;

BOOST_DEFINE_ENUM_CLASS(AgreeType, TermsOfService, PrivacyPolicy)

class AgreeCell : public Engine::Component {
public:
    void Init(AgreePopupController& popupController, int agreeType);
    bool IsCheck() const { return _isCheck; }
    void OnClick_Check();
    void OnClick_View();

private:
    void SetCheckInfo();
    std::string Document() const;

    Engine::Ref<Engine::SceneObject> checkObj;
    Engine::Ref<Engine::Text> textInfo;
    Engine::Ref<AgreePopupController> _popupController;
    AgreeType _agreeType = AgreeType::TermsOfService;
    bool _isCheck = false;

    BOOST_DESCRIBE_CLASS(AgreeCell, (Engine::Component), (OnClick_Check, OnClick_View), (),
                         (checkObj, textInfo))
};
}  // namespace Brisel
