#pragma once
#include <boost/describe.hpp>

namespace Brisel {
// What lies over the field in idle play, in the order of the buttons below it.
BOOST_DEFINE_ENUM_CLASS(MainMenuType, Shop, Equipment, Home, Growth, Question)
}  // namespace Brisel
