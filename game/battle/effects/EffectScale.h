// The scale of an effect that is attached to a character.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class EffectScale : public Engine::Component {
public:
    float effectScale = 1;

private:
    BOOST_DESCRIBE_CLASS(EffectScale, (Engine::Component), (effectScale), (), ())
};
}  // namespace Brisel
