/*
 * Implements the parts of the parameter sets that need the log or the pool. The lookup templates
 * in the header call the warnings here when a key is missing. The pool is part of the state of the
 * application, so Get and Release work on the same one.
 */
#include "packages/navigation/Parameters.h"
#include "packages/logging/Log.h"
#include "packages/utility/ObjectPool.h"

namespace VelmorGames::Navigation {
namespace {
struct PoolState {
    Utility::ObjectPool<Parameters> pool{nullptr, ParametersPool::Clear};
};
}  // namespace

// Unlike Set, this does not convert the value: a literal stays a const char*, and
// GetValue<std::string> then throws.
Parameters& Parameters::Add(const std::string& key, std::any value) {
    if (ContainsKey(key)) throw Engine::ArgumentError("there is a parameter '" + key + "' already");
    _values.Set(key, std::move(value));
    return *this;
}

// Stops at the first key that exists already, but keeps what was added before it: adding b and a
// to a set with a leaves b in it.
void Parameters::AddAll(const Parameters& others) {
    for (const auto& [key, value] : others) Add(key, value);
}

void Parameters::WarnMissing(const std::string& key) {
    Log::Warning("Parameters", "Did not find expected value '" + key + "' in dictionary!");
}

void Parameters::WarnDefault(const std::string& key, const std::string& defaultValue) {
    Log::Warning("Parameters",
                 Engine::Format("Did not find expected value '{0}' in dictionary. Set default value({1})!",
                                key, defaultValue));
}

Parameters& ParametersPool::Get() { return Engine::App().Get<PoolState>().pool.Get(); }

void ParametersPool::Release(Parameters* toRelease) {
    if (toRelease) Engine::App().Get<PoolState>().pool.Release(*toRelease);
}
}  // namespace VelmorGames::Navigation
