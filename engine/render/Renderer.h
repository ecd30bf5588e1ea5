// A drawable of the world: sprites, figures, texts, particles. SetEnabled switches it on and off. Renderers
// are drawn from back to front by layer, then order; of equal ones that which stands higher comes first, so
// that a crowd overlaps by foot line. A SortingGroup keeps all that lies below it together and sorts as one.
//
// The effects are the renderer's own values, written in its template; code lays overrides over them.
// Inside a canvas none of this counts: there it is drawn in document order like everything else.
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

    void OnPark() override { ClearOverrides(); }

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

// Switches all renderers below an object on or off, those of inactive objects too.
void SetRenderersEnabled(SceneObject& root, bool enabled);
}  // namespace Engine
