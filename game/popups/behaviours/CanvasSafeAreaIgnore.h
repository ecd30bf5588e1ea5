// Lets a rectangle inside the safe area reach out over its edges: one that fills it to both sides and down, a strip
// along its lower edge to both sides. Any other stays as it is.
#pragma once
#include "engine/core/SceneObject.h"

namespace Brisel::Behaviours {
enum class StretchType { Full, Horizontal };

class CanvasSafeAreaIgnore : public Engine::Component {
public:
    bool IsStretchObject();  // whether it is one of the two kinds
    void SetSafeAreaIgnore();

    void OnStart() override { SetSafeAreaIgnore(); }

private:
    StretchType _stretchType = StretchType::Full;

    BOOST_DESCRIBE_CLASS(CanvasSafeAreaIgnore, (Engine::Component), (SetSafeAreaIgnore), (), ())
};
}  // namespace Brisel::Behaviours
