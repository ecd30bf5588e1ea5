// Something that is seen on a canvas: a picture or a text. It is what touches hit.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
class Graphic : public Component {
public:
    Color color;
    bool takesTouches = true;  // if not, touches reach what lies behind
    float touchMargin = 0;     // how far beyond its edges it can still be hit; fingers are thick

    // Tints the picture from its present tint to this one, in real time. The own colour stays as it is.
    void FadeTint(Color tint, double seconds);
    Color Tint() const;

    virtual bool IsHit(Vector2 localPoint) const;
    virtual Vector2 PreferredSize(float width) const;  // for a given width, or 0: free. Its present size if it has none

private:
    Color _tintFrom, _tintTo;
    double _tintBegan = 0, _tintSeconds = 0;

    BOOST_DESCRIBE_CLASS(Graphic, (Component), (color, takesTouches, touchMargin), (), ())
};
}  // namespace Engine
