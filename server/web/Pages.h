#pragma once
#include <string>
#include <string_view>

namespace Server {
// The pages that the game opens in the player's browser: the terms and the privacy policy, each in general
// ("legal/terms"), in Korean ("legal/terms/kr") and in Japanese ("legal/terms/jp"), the maker's games, and
// the place where updates come from. Empty when there is no such page.
std::string Page(std::string_view path);
}  // namespace Server
