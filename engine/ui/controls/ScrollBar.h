// Tells at the edge of a ScrollView how much there is besides what one sees, and where one is. Stands on an
// object below the view, as long as the way that the bar can go; nothing is seen of it while everything fits.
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
