// How a value gets from 0 to 1 while time does: the usual curves, each as it starts slowly (In), arrives
// slowly (Out), or both.
#pragma once
#include <boost/describe.hpp>

namespace Engine {
BOOST_DEFINE_ENUM_CLASS(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic,
                        OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint,
                        InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InElastic, OutElastic,
                        InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce,
                        Hold  // stays at 0 until the end
)

// time from 0 to 1; the ends are exact, between them some curves leave 0 to 1.
float Eased(Ease ease, float time);
}  // namespace Engine
