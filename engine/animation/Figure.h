// A cut-out figure: one component that draws all its pieces. What it does comes from the Animator beside it;
// how it is made, from its FigurePlan. Poses are worked out when it is drawn or when somebody asks for a
// point of it, so everything set in a frame shows in the same frame, and a crowd that nobody looks at costs
// nothing.
//
//     <Object name="Skeleton"><Figure plan="Figures/Bell"/><Animator/></Object>
//
// It faces right; turned half round about y, it faces left. Effects of the renderer reach all its pieces as
// one.
#pragma once
#include "engine/animation/FigurePlan.h"
#include "engine/render/Renderer.h"

namespace Engine {
class Animator;

class Figure : public Renderer {
public:
    Asset<FigurePlan> plan;
    Color color;

    void SetSkin(const std::string& name);  // an unknown one is the figure as drawn
    // False if there is no such slot.
    bool SetSlotColor(std::string_view slot, Color tint);
    Color SlotColor(std::string_view slot) const;
    void SetToSetupPose();  // all slots as drawn

    // A piece in the world: its pivot and its own axes. Null if there is none of that name.
    std::optional<Affine> FindPiece(std::string_view name);
    Vector3 PointOf(std::string_view piece);  // its pivot; the figure's own place if there is none

    Rect ShadowArea();  // in own coordinates; smaller the higher it leaps

    void OnCreate() override;
    void OnPark() override;
    void Draw(Painter& painter) override;

private:
    ClipMoment OutOfStep(ClipMoment moment) const;
    const std::vector<PiecePose>& Pose();
    Affine Place(const PiecePose& pose, const Affine& world, float unit) const;

    std::string skin;
    int _skin = -1;
    Color _ownColor;
    float _step = 0;                 // part of a loop by which it is ahead, or a pack would hop as one
    std::vector<Color> _slotColors;  // empty: all white
    Ref<Animator> _animator;

    BOOST_DESCRIBE_CLASS(Figure, (Renderer), (plan, color), (), (skin))
};
}  // namespace Engine
