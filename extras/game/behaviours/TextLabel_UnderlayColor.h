// Sets the colour of its label's outline.
#pragma once
#include "engine/core/SceneObject.h"

namespace Brisel::Behaviours {
class TextLabel_UnderlayColor : public Engine::Component {
public:
    void OnStart() override;

private:
    bool isUseUnderlayColor = false;
    Engine::Color colorUnderlay;

    BOOST_DESCRIBE_CLASS(TextLabel_UnderlayColor, (Engine::Component), (), (),
                         (isUseUnderlayColor, colorUnderlay))
};
}  // namespace Brisel::Behaviours
