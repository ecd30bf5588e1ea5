/*
 * Keeps a symmetric table of which layers touch, one row of 64 bits for each layer. Layers are
 * numbered in the order of their first mention, and CollisionPairs feeds the table from a scene.
 */
#include "engine/physics/CollisionLayers.h"
#include "engine/core/Application.h"
#include "engine/physics/Physics.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(CollisionPairs)

unsigned CollisionLayers::NumberOf(const std::string& layer) {
    const auto found = std::find(_names.begin(), _names.end(), layer);
    const auto number = static_cast<unsigned>(found - _names.begin());
    if (found != _names.end()) return number;
    // A new name gets the next free number, so the 65th would get 64, which has no row or bit.
    if (number == _partners.size()) throw std::logic_error("too many collision layers: '" + layer + "'");
    _names.push_back(layer);
    return number;
}

unsigned CollisionLayers::RestrictToPairs(const std::string& layer) {
    const unsigned number = NumberOf(layer);
    const std::uint64_t bit = std::uint64_t(1) << number;
    // Cleared just once, or a second pair would erase the partners that the first one allowed.
    if (_restricted & bit) return number;
    _restricted |= bit;
    _partners[number] = 0;
    for (std::uint64_t& partners : _partners) partners &= ~bit;
    return number;
}

void CollisionLayers::AllowContact(const std::string& layer, const std::string& other) {
    // Both are restricted before a bit is set, since restricting the second clears its bit in the
    // row of the first. If "Monster Hero" is the first pair, with numbers 0 and 1, row 0 becomes 2
    // and row 1 becomes 1.
    const unsigned a = RestrictToPairs(layer), b = RestrictToPairs(other);
    _partners[a] |= std::uint64_t(1) << b;
    _partners[b] |= std::uint64_t(1) << a;
}

void CollisionPairs::OnCreate() {
    CollisionLayers& layers = App().Get<Physics>().layers;
    for (const std::string& pair : pairs) {
        const auto names = SplitList(pair, ' ');
        if (names.size() != 2) throw std::logic_error("'" + pair + "' is not a pair of collision layers");
        layers.AllowContact(names[0], names[1]);
    }
}
}  // namespace Engine
