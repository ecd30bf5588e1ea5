/*
 * Draws particle effects by computing each particle anew from its number and its age. Play adds a
 * round with a start time and a seed, Stop limits how long that round emits, and Draw goes through
 * the rounds that are not over. For each round it works out which particles can be alive, and the
 * particle's number seeds the dice that give its properties. Nothing about a single particle is
 * stored between frames, so changing a field also changes particles already in flight.
 */
#include "engine/render/Particles.h"
#include "engine/core/Application.h"
#include "engine/render/Painter.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(Particles)

namespace {
constexpr double NEVER = 1e18;
constexpr bool ALONE = false;  // without its children

// Random numbers of one particle: the same sequence in every frame.
class Dice {
public:
    // The multiplication moves neighbouring numbers far apart, so that consecutive particles do
    // not look alike.
    explicit Dice(unsigned seed) : _state(seed * 2654435761u + 1) {}
    float Between(Vector2 range) { return Lerp(range.x, range.y, Next()); }
    float Next() {
        _state += 0x9E3779B9u;
        unsigned mixed = (_state ^ (_state >> 16)) * 0x85EBCA6Bu;
        mixed = (mixed ^ (mixed >> 13)) * 0xC2B2AE35u;
        // Keeps 24 bits, which a float holds exactly. The result is from 0 to 1, and 1 itself is
        // possible.
        return static_cast<float>((mixed ^ (mixed >> 16)) >> 8) / 0xFFFFFF;
    }

private:
    unsigned _state;
};

Vector2 Direction(float degrees) { return {std::cos(degrees * RADIANS), std::sin(degrees * RADIANS)}; }
}  // namespace

// Rounds store times of this clock, so switching realTime while one runs would make its age
// meaningless.
double Particles::Now() const { return realTime ? App().time.real : App().time.Game(); }

// A looping effect emits until it is stopped; otherwise the earlier of the stop and the duration
// counts.
double Particles::Emitting(const Round& round) const {
    return std::min(round.stopped, loops ? NEVER : std::max<double>(duration, 0));
}

bool Particles::IsOver(const Round& round, double now) const {
    const float longest = std::max(lifetime.x, lifetime.y);
    if (longest <= 0 || duration <= 0) return true;
    // A burst without steady emission happens at time 0, so its duration does not prolong the
    // round. With a lifetime of 0.5 and a duration of 1 it is over after 0.5 seconds; with a rate
    // it takes 1.5.
    const double lastOne = rate > 0 || loops ? Emitting(round) : 0;
    return now - round.begun >= delay + lastOne + longest;
}

namespace {
// Called in every frame for each effect of a fight, so it avoids allocating a list.
template <class F>
void ForAllIn(const SceneObject& object, const F& call) {
    // An inactive object also excludes everything below it.
    if (!object.IsActive()) return;
    for (const auto& component : object.Components())
        if (auto* particles = component->As<Particles>()) call(*particles);
    for (const auto& child : object.Children()) ForAllIn(*child, call);
}
}  // namespace

template <class F>
void Particles::ForChildren(F call) const {
    for (const auto& child : Owner().Children()) ForAllIn(*child, call);
}

void Particles::Play(bool withChildren) {
    const double now = Now();
    std::erase_if(_rounds, [&](const Round& round) { return IsOver(round, now); });
    // Only the newest round can still emit. After a Stop its emission time is shorter, so Play can
    // start another round while old particles are still flying.
    const bool emits = !_rounds.empty() && now - _rounds.back().begun < Emitting(_rounds.back()) + delay;
    // The new seed makes repeated plays look different.
    if (!emits) _rounds.push_back({now, NEVER, ++_played});
    // ForChildren already reaches all levels, so the children must not pass the call on; deeper
    // ones would get it repeatedly.
    if (withChildren) ForChildren([](Particles& below) { below.Play(ALONE); });
}

void Particles::Stop(bool withChildren) {
    // The minimum keeps an earlier stop when Stop is called again. A stop during the delay counts
    // as 0.
    if (!_rounds.empty())
        _rounds.back().stopped =
            std::min(_rounds.back().stopped, std::max(0.0, Now() - _rounds.back().begun - delay));
    if (withChildren) ForChildren([](Particles& below) { below.Stop(ALONE); });
}

bool Particles::IsPlaying(bool withChildren) const {
    const double now = Now();
    bool plays =
        std::any_of(_rounds.begin(), _rounds.end(), [&](const Round& round) { return !IsOver(round, now); });
    if (withChildren) ForChildren([&](const Particles& below) { plays |= below.IsPlaying(ALONE); });
    return plays;
}

void Particles::OnEnable() {
    if (playsAtOnce) Play(ALONE);  // Particles below have their own playsAtOnce
}

// Existing particles vanish at once and do not return when the object is enabled again.
void Particles::OnDisable() { _rounds.clear(); }

void Particles::Draw(Painter& painter) {
    const double now = Now();
    for (const Round& round : _rounds)
        if (!IsOver(round, now)) DrawRound(painter, round, now);
}

// Each loop of the effect has a burst followed by steady emission. Skips loops whose particles are all gone.
void Particles::DrawRound(Painter& painter, const Round& round, double now) {
    const Effects effects = CurrentEffects();
    const double time = now - round.begun - delay, longest = std::max(lifetime.x, lifetime.y);
    if (sprites.empty() || time < 0 || longest <= 0) return;
    // The minimum loop length prevents a division by zero.
    const double loopLength = std::max<double>(duration, 1e-3), end = std::min(time, Emitting(round));
    const int perLoop = burst + static_cast<int>(std::ceil(std::max(0.0f, rate) * std::max(0.0f, duration)));
    // At time 10 with a lifetime of 1.5 and loops of 2 seconds, this gives (10 - 1.5) / 2 = 4.
    // Loop 3 stopped emitting at 8, so its last particle was gone at 9.5.
    const int first = std::max(0, static_cast<int>((time - longest) / loopLength));
    const int last = loops ? static_cast<int>(end / loopLength) : 0;
    for (int loop = first; loop <= last; ++loop) {
        for (int i = 0; i < perLoop; ++i) {
            const double emitted =
                loop * loopLength + (i < burst ? 0 : (i - burst) / static_cast<double>(rate));
            // Emission times do not decrease within a loop, so later particles can be skipped too.
            // The division by `rate` above is reached only if it is positive, since otherwise
            // perLoop equals burst.
            if (emitted > end) break;
            const auto age = static_cast<float>(time - emitted);
            if (age >= 0 && age < longest)
                DrawOne(painter, round.seed * 7919u + static_cast<unsigned>(loop * perLoop + i), age,
                        effects);
        }
    }
}

void Particles::DrawOne(Painter& painter, unsigned number, float age, const Effects& effects) {
    // The values are drawn one after another from the same sequence. Adding or moving a draw
    // changes all properties that follow it.
    Dice dice(number);
    const float life = dice.Between(lifetime);
    if (age >= life) return;
    const float progress = age / life;
    // The factor keeps the index in range when Next returns 1: with 3 sprites, 2.997 becomes 2.
    const Sprite* sprite =
        sprites[static_cast<std::size_t>(dice.Next() * 0.999f * static_cast<float>(sprites.size()))].get();
    // The root spreads the particles evenly over the circle. Without it they would crowd in the
    // middle: half the radius holds only a quarter of the area.
    const Vector2 start = Direction(dice.Next() * 360) * (radius * std::sqrt(dice.Next()));
    const float heading = dice.Between(angle), startSpeed = dice.Between(speed);
    // The integral of a speed that decreases as exp(-k t):
    const float k = damping * 4;
    // With k = 4 and a speed of 100 a particle approaches a distance of 25. Without damping the
    // formula would divide by zero, so plain speed times age is used.
    const float distance = startSpeed * (k > 0 ? (1 - std::exp(-k * age)) / k : age);
    const Vector2 at = start + Direction(heading) * distance + pull * (age * age / 2);
    const float size = dice.Between(scale) * Lerp(startScale, endScale, progress);
    const float angleNow = dice.Between(turn) + dice.Between(spin) * age;
    const Vector2 x = Direction(angleNow) * size;
    const Affine& world = GetTransform().World();
    // The particle's y axis is its x axis turned by 90 degrees, (-x.y, x.x). Both are then
    // expressed in the axes of the object.
    const Affine placement{world.x * x.x + world.y * x.y, world.y * x.x - world.x * x.y, world.z,
                           world.Apply(at)};
    if (sprite && size > 0)
        painter.DrawSprite(*sprite, placement, UnitFor(Owner()), {Lerp(color, endColor, progress), &effects});
}
}  // namespace Engine
