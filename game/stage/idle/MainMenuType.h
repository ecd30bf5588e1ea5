#pragma once
#include <boost/describe.hpp>

namespace Brisel {
// What lies over the field in idle play, in the order of the buttons below it.
enum class MainMenuType { Shop, Equipment, Home, Growth, Question };
BOOST_DESCRIBE_ENUM(MainMenuType, Shop, Equipment, Home, Growth, Question)
}  // namespace Brisel
