// Names of page templates in snake case. The templates of Brisel have the names of the pages.
#pragma once
#include "extras/utility/extension/Values.h"
#include "game/screens/NavigationHelper.h"

namespace Brisel::Helper {
inline std::string ToPagePrefabName(Page page) {  // "game_page_page"
    return UtilityExtension::CamelToSnakeCase(Engine::ToText(page)) + "_page";
}
}  // namespace Brisel::Helper
