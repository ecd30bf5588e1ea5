// Shows the position and the visible part of a ScrollView's content. Its object is below the view, and as
// long as the bar's track. It is hidden if all of the content is visible.
#pragma once
#include "engine/ui/Image.h"

namespace Engine {
class ScrollView;

class ScrollBar : public Image {
public:
    ScrollBar() { takesTouches = false; }
    void Draw(Painter& painter) override;

protected:
    Rect Area() const override;

private:
    BOOST_DESCRIBE_CLASS(ScrollBar, (Image), (), (), ())
};
}  // namespace Engine
