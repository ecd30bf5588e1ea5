// Marks a part of a view. With ignoreManaged, the view ignores the sub views inside it; unused in Brisel.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Navigation {
class ViewControllerElement : public Engine::Component {
public:
    bool ignoreManaged = false;
    BOOST_DESCRIBE_CLASS(ViewControllerElement, (Engine::Component), (ignoreManaged), (), ())
};
}  // namespace VelmorGames::Navigation
