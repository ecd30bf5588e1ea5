// A cut-out figure: one component that draws all its pieces. The Animator on the same object moves it; the
// FigurePlan defines its pieces. Poses are computed on demand, when the figure is drawn or one of its points
// is requested. So changes are visible in the same frame, and invisible figures cost nothing.
//
//     <Object name="Skeleton"><Figure plan="Figures/Bell"/><Animator/></Object>
//
// It faces right; rotated by 180 degrees about y, it faces left. Effects apply to the whole figure.
#pragma once
#include "engine/animation/FigurePlan.h"
#include "engine/render/Renderer.h"

namespace Engine {
class Animator;

class Figure : public Renderer {
public:
    Asset<FigurePlan> plan;
    Color color;

    void SetSkin(const std::string& name);  // an unknown name selects the default look
    // Returns false if there is no such slot.
    bool SetSlotColor(std::string_view slot, Color tint);
    Color SlotColor(std::string_view slot) const;
    void SetToSetupPose();  // resets all slot colours

    // Pivot and axes of a piece in the world; nullopt if there is no such piece.
    std::optional<Affine> FindPiece(std::string_view name);

    Rect ShadowArea();  // in local coordinates; smaller while the figure is in the air

    void OnCreate() override;
    void OnReturnToPool() override;
    void Draw(Painter& painter) override;

private:
    ClipMoment WithPhase(ClipMoment moment) const;
    const std::vector<PiecePose>& Pose();
    Affine Place(const PiecePose& pose, const Affine& world, float unit) const;

    std::string skin;
    int _skin = -1;
    Color _templateColor;            // restored when the figure returns to its pool
    float _phase = 0;                // phase offset of loops, 0 to 1, so that a group does not move in unison
    std::vector<Color> _slotColors;  // empty: all white
    Ref<Animator> _animator;

    BOOST_DESCRIBE_CLASS(Figure, (Renderer), (plan, color), (), (skin))
};
}  // namespace Engine
