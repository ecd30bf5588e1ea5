/*
 * Sets, reads and applies effect values by name. VALUES ties each name to a member of Effects, and
 * its index is also the number of the bit in _set that tells whether _values holds an override for
 * it. Over copies just the overridden members onto a renderer's own effects.
 */
#include "engine/render/Effects.h"
#include <array>
#include <stdexcept>
#include <string>
#include <variant>

namespace Engine {
namespace {
struct Value {
    std::string_view name;
    std::variant<Color Effects::*, float Effects::*> field;
};
constexpr std::array<Value, 8> VALUES{{{"_HitEffectColor", &Effects::hitEffectColor},
                                       {"_HitEffectBlend", &Effects::hitEffectBlend},
                                       {"_FadeAmount", &Effects::fadeAmount},
                                       {"_OutlineColor", &Effects::outlineColor},
                                       {"_OutlineAlpha", &Effects::outlineAlpha},
                                       {"_OutlineWidth", &Effects::outlineWidth},
                                       {"_FillColor", &Effects::fillColor},
                                       {"_FillPhase", &Effects::fillPhase}}};

template <class T>
unsigned Find(std::string_view name) {
    // The type has to match as well as the name: asking for "_FillColor" as a float throws, just
    // like an unknown name.
    for (unsigned i = 0; i < VALUES.size(); ++i)
        if (VALUES[i].name == name && std::holds_alternative<T Effects::*>(VALUES[i].field)) return i;
    throw std::logic_error("no effect value '" + std::string(name) + "' of this type");
}
template <class T>
T Effects::*Field(unsigned index) {
    return std::get<T Effects::*>(VALUES[index].field);
}
}  // namespace

void EffectOverrides::SetColor(std::string_view name, Color value) {
    const unsigned index = Find<Color>(name);
    _values.*Field<Color>(index) = value;
    // "_OutlineColor" has index 3, so this sets bit 8. An override equal to the default still
    // counts as set.
    _set |= 1u << index;
}

void EffectOverrides::SetFloat(std::string_view name, float value) {
    const unsigned index = Find<float>(name);
    _values.*Field<float>(index) = value;
    _set |= 1u << index;
}

Color EffectOverrides::GetColor(std::string_view name) const {
    const unsigned index = Find<Color>(name);
    // A value that was not set reads as transparent black, not as the default in Effects.
    return _set >> index & 1 ? _values.*Field<Color>(index) : Color{0, 0, 0, 0};
}

float EffectOverrides::GetFloat(std::string_view name) const {
    const unsigned index = Find<float>(name);
    return _set >> index & 1 ? _values.*Field<float>(index) : 0;
}

// Unlike the getters, this accepts names of either type and answers false for unknown ones.
bool EffectOverrides::Has(std::string_view name) const {
    for (unsigned i = 0; i < VALUES.size(); ++i)
        if (VALUES[i].name == name) return _set >> i & 1;
    return false;
}

Effects EffectOverrides::Over(Effects own) const {
    // With only bit 7 set, fillPhase is replaced and everything else in `own` stays.
    for (unsigned i = 0; i < VALUES.size(); ++i)
        if (_set >> i & 1) std::visit([&](auto field) { own.*field = _values.*field; }, VALUES[i].field);
    return own;
}
}  // namespace Engine
