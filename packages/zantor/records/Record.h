// Common part of the client's records. extras/zantor/Records.h compares and prints them.
#pragma once
#include <boost/describe.hpp>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace ZantorSDK::DTOs {
// null if the call failed
template <class T>
using List = std::shared_ptr<const std::vector<T>>;
}  // namespace ZantorSDK::DTOs
