// Determines by layer which colliders can touch. A layer touches all others until it is named in a pair; from
// then on it touches only the layers that it is paired with.
#pragma once
#include <array>
#include <cstdint>
#include "engine/core/Component.h"

namespace Engine {
class CollisionLayers {
public:
    CollisionLayers() { _partners.fill(~std::uint64_t()); }
    unsigned NumberOf(const std::string& layer);  // adds a new layer; more than 64 are an error
    void AllowContact(const std::string& layer, const std::string& other);
    bool CanTouch(unsigned layer, unsigned other) const { return _partners[layer] >> other & 1; }

private:
    unsigned RestrictToPairs(const std::string& layer);

    std::vector<std::string> _names;
    std::array<std::uint64_t, 64> _partners;  // one bit for each layer
    std::uint64_t _restricted = 0;            // bits of the layers that are named in a pair
};

// Sets a scene's pairs: <CollisionPairs pairs="Monster Monster | Monster Hero | Drop PickUp"/>
class CollisionPairs : public Component {
public:
    void OnCreate() override;

private:
    std::vector<std::string> pairs;

    BOOST_DESCRIBE_CLASS(CollisionPairs, (Component), (), (), (pairs))
};
}  // namespace Engine
