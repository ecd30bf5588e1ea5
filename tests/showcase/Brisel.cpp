/*
 * Moves the hero and runs its attacks. In each step it walks towards the nearest dancer that is up
 * and starts a punch on arrival; dash and fever are started from outside and run as tasks over
 * many frames. Three flags keep these apart: a dash suspends the walk, a punch under way prevents
 * the next, and the fever changes speed, animation and the pause between punches.
 */
#include "tests/showcase/Brisel.h"
#include "engine/core/Application.h"
#include "engine/sound/SoundSystem.h"
#include "engine/templates/ComponentType.h"

namespace Showcase {
using namespace Engine;
ENGINE_COMPONENT(Brisel)

// The hero stays inside the ring: it attacks from half-way between the centre and the dancer.
static constexpr float INSIDE = 0.55f, NEAR = 0.15f;

void Brisel::OnCreate() { trail->SetTrailing(false); }

std::vector<Dancer*> Brisel::Dancers() const {
    auto all = dancers->GetAllBelow<Dancer>();
    std::erase_if(all, [](const Dancer* dancer) { return !dancer->IsUp(); });
    return all;
}

// Both local positions must refer to the same centre. For a dancer at (4, 0) the goal is (2.2, 0),
// so a hero at (1, 0) still has (1.2, 0) to go.
Vector2 Brisel::WayTo(const Dancer& dancer) const {
    return (dancer.GetTransform().LocalPosition() * INSIDE - GetTransform().LocalPosition()).XY();
}

void Brisel::OnStep() {
    // The tween in DashTo moves the hero now, and a walking step would interfere with it.
    if (_isDashing) return;
    const auto all = Dancers();
    if (all.empty()) return Play(_isWound ? "IdleFever" : "Idle");
    Dancer& nearest = **std::min_element(all.begin(), all.end(), [this](auto* a, auto* b) {
        return WayTo(*a).LengthSquared() < WayTo(*b).LengthSquared();
    });
    const Vector2 way = WayTo(nearest);
    Face((nearest.GetTransform().Position() - GetTransform().Position()).XY());
    if (way.Length() > NEAR) {
        const float speed = _isWound ? 4.4f : 2.2f;  // units per second
        // At 60 steps per second this is about 0.037 per step, or 0.073 when wound. Both are below
        // NEAR, so the hero cannot jump over its goal.
        GetTransform().SetLocalPosition(GetTransform().LocalPosition() + way.Normalized() * (speed / 60));
        return Play(_isWound ? "WalkFever" : "Walk");
    }
    Play(_isWound ? "IdleFever" : "Idle");
    if (!_isBusy) Punch(&nearest).Forget();
}

// The hero faces left or right; the glove points at the target.
void Brisel::Face(Vector2 way) {
    const float side = way.x < 0 ? 180.0f : 0.0f;
    figure->GetTransform().SetLocalEulerAngles({0, side, 0});
    // The turn by side already mirrors the glove, so the angle is taken from the absolute x. A
    // target at (-1, 1) gives side 180 and rise 45.
    const float rise = std::atan2(way.y, std::abs(way.x)) / RADIANS;
    glove->GetTransform().SetLocalEulerAngles({0, side, rise});
    glove->GetTransform().SetLocalPosition(way.Normalized() * 0.5f +
                                           Vector2{way.x < 0 ? -0.6f : 0.6f, -0.4f});
}

void Brisel::Play(const std::string& state) {
    Animator& animator = figure->Owner().Need<Animator>();
    // OnStep asks for a state in each step; without this check the animation would start over each
    // time.
    if (animator.StateName() != state) animator.Play(state);
}

Task<> Brisel::Punch(Ref<Dancer> target) {
    _isBusy = true;
    glove->Play("1009/Attack");
    App().Get<SoundSystem>().Play("atk_melee");
    co_await Delay(0.1);  // the glove reaches the target
    // The dancer may be gone after the delay.
    if (target) target->Hit(GetTransform().Position().XY());
    co_await Delay(_isWound ? 0.2 : 0.5);
    _isBusy = false;
}

void Brisel::Dash() {
    const auto all = Dancers();
    if (_isDashing || all.empty()) return;
    DashTo(**std::max_element(all.begin(), all.end(), [this](auto* a, auto* b) {
        return WayTo(*a).LengthSquared() < WayTo(*b).LengthSquared();
    })).Forget();
}

Task<> Brisel::DashTo(Dancer& target) {
    _isDashing = true;
    const Vector2 way = WayTo(target);
    Face(way);
    Play("Dash");
    trail->SetTrailing(true);
    App().Get<SoundSystem>().Play("atk_knife");
    // The goal is fixed at the start. The dancer moves on by only about 3 degrees in 0.4 s.
    const auto moving = Tween(Owner()).LocalPosition(target.GetTransform().LocalPosition() * INSIDE, 0.4f);
    std::vector<Ref<Dancer>> passed;
    while (moving.IsRunning()) {
        co_await NextFrame();
        for (Dancer* dancer : Dancers()) {
            const bool isNew = std::find(passed.begin(), passed.end(), dancer) == passed.end();
            // Without the list, a dancer would be hit again in each frame in which the hero is
            // near.
            if (!isNew || WayTo(*dancer).Length() > 1) continue;
            passed.push_back(dancer);
            dancer->Hit(GetTransform().Position().XY());
        }
    }
    trail->SetTrailing(false);
    _isDashing = false;
}

void Brisel::TurnKey() {
    // A second fever would be cut short by the end of the first.
    if (!_isWound) StartFever().Forget();
}

Task<> Brisel::StartFever() {
    constexpr int LINES = 25;
    _isWound = true;
    App().Get<SoundSystem>().Play("character_fever");
    const std::string number = std::to_string(App().random.Range(1, LINES + 1));
    // Pads to two digits: 7 becomes "07", 12 stays "12". More than two digits would make the count
    // negative.
    Say("Hero/FEVER_TEXT_" + std::string(2 - number.size(), '0') + number);
    steam->Play();
    Tween(figure->Owner()).Effect("_OutlineWidth", 10, 0.3f);
    co_await Delay(5);
    steam->Stop();
    Tween(figure->Owner()).Effect("_OutlineWidth", 5, 0.3f);
    _isWound = false;
}

void Brisel::Say(const std::string& term) {
    speech->SetTerm(term);
    for (TweenAnimation* part : speech->Owner().GetAllBelow<TweenAnimation>()) part->Restart();
}
}  // namespace Showcase
