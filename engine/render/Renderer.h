// A drawable of the world: a sprite, figure, text or particle effect. Renderers are drawn from back to front
// by layer, then by order, then by y from top to bottom, so that characters in front overlap those behind. A
// SortingGroup sorts its object and all descendants as one.
//
// Effects contains the values from the template; code can override them. On a canvas, layer and order are
// ignored: renderers are drawn in document order like all other drawables.
#pragma once
#include "engine/render/Drawable.h"
#include "engine/render/Effects.h"

namespace Engine {
class Renderer : public Drawable, public Effects {
public:
    int layer = 0, order = 0;

    void GetOverrides(EffectOverrides& into) const { into = _overrides; }
    void SetOverrides(const EffectOverrides& overrides) { _overrides = overrides; }
    void ClearOverrides() { _overrides.Clear(); }
    Effects CurrentEffects() const { return _overrides.Over(*this); }

    void OnReturnToPool() override { ClearOverrides(); }

private:
    EffectOverrides _overrides;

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
