// The usual easing curves from 0 to 1: each with a slow start (In), a slow end (Out), or both.
#pragma once
#include <boost/describe.hpp>

namespace Engine {
BOOST_DEFINE_ENUM_CLASS(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic,
                        OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint,
                        InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InElastic, OutElastic,
                        InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce,
                        Hold  // stays at 0 until the end
)

// time: 0 to 1. Returns exactly 0 and 1 at the ends; in between, some curves leave this range.
float Eased(Ease ease, float time);
}  // namespace Engine
