/*
 * Computes the pose of a cut-out figure on request and turns it into drawing calls, points in the
 * world and a shadow area. Pose() passes the animator's two moments to the plan, which fills one
 * buffer shared by all figures; Draw, FindPiece and ShadowArea read the result at once, and Place
 * converts it from drawing units to the world. Skin, tints and phase belong to the figure, so many
 * figures can use one plan.
 */
#include "engine/animation/Figure.h"
#include "engine/animation/Animator.h"
#include "engine/core/Application.h"
#include "engine/render/Painter.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(Figure)

// Shared by all figures.
struct FigureState {
    std::vector<PiecePose> poses;  // buffer; valid until the next figure computes its pose
    int figureCount = 0;
};

void Figure::OnCreate() {
    _animator = Owner().Get<Animator>();
    if (!skin.empty()) SetSkin(skin);
    _templateColor = color;
    constexpr float GOLDEN = 0.618f;  // golden ratio: spreads any number of offsets evenly
    // The first four figures get the phases 0, 0.618, 0.236 and 0.854.
    _phase = std::fmod(GOLDEN * static_cast<float>(App().Get<FigureState>().figureCount++), 1.0f);
}

void Figure::OnReturnToPool() {
    Renderer::OnReturnToPool();
    SetToSetupPose();
    color = _templateColor;
}

void Figure::SetSkin(const std::string& name) {
    skin = name;
    // The number is looked up here and then kept, so after a change of `plan` the skin must be set
    // again.
    _skin = plan ? plan->SkinNumber(name) : -1;
}

bool Figure::SetSlotColor(std::string_view slot, Color tint) {
    const int number = plan ? plan->SlotNumber(slot) : -1;
    if (number < 0) return false;
    // Allocated at the first tint, with an entry for every slot, so that any slot number of the
    // plan is a valid index.
    if (_slotColors.empty()) _slotColors.resize(plan->slots.size());
    _slotColors[static_cast<std::size_t>(number)] = tint;
    return true;
}

Color Figure::SlotColor(std::string_view slot) const {
    const int number = plan ? plan->SlotNumber(slot) : -1;
    return number < 0 || _slotColors.empty() ? Color() : _slotColors[static_cast<std::size_t>(number)];
}

void Figure::SetToSetupPose() { std::fill(_slotColors.begin(), _slotColors.end(), Color()); }

ClipMoment Figure::WithPhase(ClipMoment moment) const {
    // Clips that do not loop keep their time, so they still play from their beginning. With length
    // 2 and phase 0.618, time 1.5 becomes 2.736 and wraps to 0.736.
    if (moment.clip && moment.loops && moment.clip->length > 0)
        moment.time = std::fmod(moment.time + _phase * moment.clip->length, moment.clip->length);
    return moment;
}

const std::vector<PiecePose>& Figure::Pose() {
    // Needs a plan; the callers check that first.
    auto& poses = App().Get<FigureState>().poses;
    if (const Animator* animator = _animator.Get())
        plan->Pose(WithPhase(animator->Before()), WithPhase(animator->Now()), animator->BlendWeight(), _skin,
                   poses);
    else
        plan->Pose({}, {}, 1, _skin, poses);  // default pose
    return poses;
}

Affine Figure::Place(const PiecePose& pose, const Affine& world, float unit) const {
    // The piece's flat axes are combined from the world's x and y axes. The offset alone needs
    // scaling: drawing units times `pixel` give canvas pixels, and times `unit` lengths in the
    // figure's space.
    return {world.x * pose.x.x + world.y * pose.x.y, world.x * pose.y.x + world.y * pose.y.y, world.z,
            world.Apply(pose.at * (plan->pixel * unit))};
}

std::optional<Affine> Figure::FindPiece(std::string_view name) {
    const int number = plan ? plan->PieceNumber(name) : -1;
    if (number < 0) return {};
    return Place(Pose()[static_cast<std::size_t>(number)], GetTransform().World(), UnitFor(Owner()));
}

Rect Figure::ShadowArea() {
    if (!plan) return {};
    constexpr float HIGHEST = 100;      // units of the drawing
    constexpr float LEAST_SIZE = 0.6f;  // of the shadow, from that height on
    const PiecePose& all = Pose()[0];
    // At height 50 the factor is 0.8, from 100 on it stays 0.6, and an invisible root makes the
    // area empty.
    const float size = Lerp(1, LEAST_SIZE, Clamp01(all.at.y / HIGHEST)) * (all.color.a > 0 ? 1 : 0);
    const float pixel = plan->pixel * UnitFor(Owner());
    // The centre follows the root sideways but keeps y = 0, so the shadow stays on the ground
    // during a jump.
    const Vector2 half = plan->shadow * (size * pixel), center{all.at.x * pixel, 0};
    return {center - half, center + half};
}

static void DrawPart(Painter& painter, const PiecePose& pose, const Affine& placement, float unit,
                     const Paint& paint) {
    if (pose.fill <= 0) return;
    const Vector2 corner = -pose.sprite->pivot * unit;
    // Corners as fractions of the sprite: a fill of 0.25 shows its left quarter.
    const Vector2 part[] = {{0, 0}, {pose.fill, 0}, {pose.fill, 1}, {0, 1}};
    painter.DrawPart(*pose.sprite, Rect{corner, corner + pose.sprite->size * unit}, part, placement, paint);
}

void Figure::Draw(Painter& painter) {
    if (!plan) return;
    const auto& poses = Pose();
    const Affine& world = GetTransform().World();
    const float unit = UnitFor(Owner());
    Effects now = CurrentEffects();
    if (now.HasOutline())  // first, so that the outline surrounds the figure, not each piece
        for (const PiecePose& pose : poses)
            if (pose.sprite && pose.color.a > 0)
                painter.DrawOutline(*pose.sprite, Place(pose, world, unit), unit, now,
                                    pose.color.a * color.a);
    // The outline is done; the copy of the effects passed to the pieces must not contain it again.
    now.outlineAlpha = 0;
    for (std::size_t i = 0; i < poses.size(); ++i) {
        const PiecePose& pose = poses[i];
        if (!pose.sprite || pose.color.a <= 0) continue;
        Color tint = pose.color * color;
        if (!_slotColors.empty()) tint = tint * _slotColors[static_cast<std::size_t>(plan->pieces[i].slot)];
        const Sprite* struck = now.hitEffectBlend > 0 ? plan->pieces[i].struck.get() : nullptr;
        if (pose.fill >= 1)
            painter.DrawSprite(struck ? *struck : *pose.sprite, Place(pose, world, unit), unit, {tint, &now});
        else
            DrawPart(painter, pose, Place(pose, world, unit), unit, {tint, &now});
    }
}
}  // namespace Engine
