// Of the engine, not of the game that runs on it.
#pragma once

namespace Engine {
constexpr const char* VERSION = "1.0";
}
