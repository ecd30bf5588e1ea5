// A drawable of the world: a sprite, figure, text or particle effect. Renderers are drawn from back to front
// by layer, then by order, then by y from top to bottom, so that characters in front overlap those behind. A
// SortingGroup sorts its object and all descendants as one.
//
// On a canvas, layer and order are ignored: renderers are drawn in document order like all other drawables.
#pragma once
#include <optional>
#include "engine/render/Drawable.h"
#include "engine/render/Effects.h"

namespace Engine {
class Renderer : public Drawable, public Effects {
public:
    int layer = 0, order = 0;

    // The effects of the template, until code changes them.
    const Effects& CurrentEffects() const { return _changedEffects ? *_changedEffects : *this; }
    // Changes last until ResetEffects, or until the object returns to its pool.
    Effects& ChangeEffects() { return _changedEffects ? *_changedEffects : _changedEffects.emplace(*this); }
    void ResetEffects() { _changedEffects.reset(); }

    void OnReturnToPool() override { ResetEffects(); }

private:
    std::optional<Effects> _changedEffects;

    BOOST_DESCRIBE_CLASS(Renderer, (Drawable, Effects), (layer, order), (), ())
};

class SortingGroup : public Component {
public:
    int layer = 0, order = 0;

private:
    BOOST_DESCRIBE_CLASS(SortingGroup, (Component), (layer, order), (), ())
};

// Enables or disables all renderers of an object and its descendants, including inactive ones.
void SetRenderersEnabled(SceneObject& root, bool enabled);
}  // namespace Engine
