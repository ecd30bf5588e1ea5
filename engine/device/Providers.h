#pragma once

namespace Engine {
struct Providers {};
}  // namespace Engine
