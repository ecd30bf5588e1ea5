// Version of the engine, not of the game.
#pragma once

namespace Engine {
constexpr const char* VERSION = "1.0";
}
