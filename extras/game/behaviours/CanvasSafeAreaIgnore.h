// Extends a rectangle beyond the safe area: a full-size one to the left, right and bottom, a strip at the
// bottom edge to the left and right. Others stay unchanged.
#pragma once
#include "engine/core/SceneObject.h"

namespace Brisel::Behaviours {
enum class StretchType { Full, Horizontal };

class CanvasSafeAreaIgnore : public Engine::Component {
public:
    bool IsStretchObject();  // true for one of these two kinds
    void SetSafeAreaIgnore();

    void OnStart() override { SetSafeAreaIgnore(); }

private:
    StretchType _stretchType = StretchType::Full;

    BOOST_DESCRIBE_CLASS(CanvasSafeAreaIgnore, (Engine::Component), (SetSafeAreaIgnore), (), ())
};
}  // namespace Brisel::Behaviours
