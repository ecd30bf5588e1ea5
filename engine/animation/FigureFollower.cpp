/*
 * Keeps objects attached to pieces of figures: enabled followers register in a list, and the
 * module goes through it in its animation step, calling Follow on each one.
 */
#include "engine/animation/FigureFollower.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(FigureFollower)

class FigureFollowers : public Module {
public:
    FigureFollowers() : Module(FIGURES) {}  // runs after the animators
    void OnAnimate() override {
        followers.ForEach([](Component& follower) { static_cast<FigureFollower&>(follower).Follow(); });
    }
    CallbackList followers;
};

void FigureFollower::OnEnable() { App().Get<FigureFollowers>().followers.Add(*this); }
void FigureFollower::OnDisable() { App().Get<FigureFollowers>().followers.Remove(*this); }

void FigureFollower::Follow() {
    const auto placement = figure ? figure->FindPiece(piece) : std::nullopt;
    // Without a figure or piece, the object stays where it is.
    if (!placement) return;
    Transform& transform = GetTransform();
    transform.SetPosition(placement->at);
    // The cross product of the piece's x and y axes is the forward direction; the piece's scale is
    // not passed on.
    transform.SetRotation(Quaternion::LookRotation(Cross(placement->x, placement->y), placement->y));
}
}  // namespace Engine
