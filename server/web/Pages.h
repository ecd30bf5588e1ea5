#pragma once
#include <string>
#include <string_view>

namespace Server {
// Returns a page that the game opens in the player's browser: the terms of service or the privacy policy, in
// English ("legal/terms"), Korean ("legal/terms/kr") or Japanese ("legal/terms/jp"), the publisher's games,
// or the source of updates. Returns an empty text if there is no such page.
std::string Page(std::string_view path);
}  // namespace Server
