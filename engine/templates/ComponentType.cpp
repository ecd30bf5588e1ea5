/*
 * Stores the registered component types in one table by name, which owns them, and one by C++
 * type, which points into the first. Register fills both, and the lookups return null for an
 * unknown type, except TypeOf, which throws.
 */
#include "engine/templates/ComponentType.h"
#include <typeindex>
#include "engine/core/SceneObject.h"

namespace Engine {
namespace {
struct Registry {
    std::map<std::string, ComponentType, std::less<>> byName;
    std::unordered_map<std::type_index, const ComponentType*> byType;
};
// Created on first use, because types are registered by static initializers, whose order across
// source files is not fixed.
Registry& Types() {
    static Registry registry;
    return registry;
}
}  // namespace

void ComponentType::Register(const std::type_info& type, ComponentType entry) {
    const auto [added, isNew] = Types().byName.emplace(entry.name, std::move(entry));
    if (!isNew) throw std::logic_error("two component types have the name " + added->first);
    // This pointer stays valid, because a map does not move its entries when others are added.
    Types().byType[type] = &added->second;
}

const ComponentType* ComponentType::Find(std::string_view name) {
    const auto found = Types().byName.find(name);
    return found == Types().byName.end() ? nullptr : &found->second;
}

const ComponentType* ComponentType::Find(const std::type_info& type) {
    const auto found = Types().byType.find(type);
    return found == Types().byType.end() ? nullptr : found->second;
}

const std::map<std::string, ComponentType, std::less<>>& ComponentType::All() { return Types().byName; }

const ComponentType& TypeOf(const std::type_info& type) {
    if (const ComponentType* found = ComponentType::Find(type)) return *found;
    throw std::logic_error(std::string("missing ENGINE_COMPONENT for ") + type.name());
}
}  // namespace Engine
