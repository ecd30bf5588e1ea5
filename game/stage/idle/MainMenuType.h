#pragma once
#include <boost/describe.hpp>

namespace Brisel {
// The menus of idle play, in the order of their buttons.
BOOST_DEFINE_ENUM_CLASS(MainMenuType, Shop, Equipment, Home, Growth, Question)
}  // namespace Brisel
