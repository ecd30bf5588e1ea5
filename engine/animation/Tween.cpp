#include "engine/animation/Tween.h"

namespace Engine {
static Task<> FinishedTask() {
    CompletionSource<> source;
    source.SetResult();
    return source.GetTask();
}

Tweening::Tweening() : Task<>(FinishedTask()) {}

Tweening& Tweening::Delay(float seconds) {
    if (_run) _run->delay = seconds;
    return *this;
}

Tweening& Tweening::Loops(int count, LoopKind kind) {
    if (_run) {
        _run->loops = count;
        _run->loopKind = kind;
    }
    return *this;
}

Tweening& Tweening::Ease(Engine::Ease ease) {
    if (_run) _run->ease = ease;
    return *this;
}

Tweening& Tweening::RealTime() {
    if (_run) _run->SetClock(Clock::Real);
    return *this;
}

Tweening& Tweening::Relative() {
    if (_run) _run->isRelative = true;
    return *this;
}

void Tweening::Pause() {
    if (_run) _run->isPaused = true;
}

void Tweening::Resume() {
    if (_run) _run->isPaused = false;
}

void Tweening::Kill() {
    if (_run) _run->Kill();
}

void Tweening::SetEnding(SceneObject& owner, std::unique_ptr<TweenEnding> ending) {
    if (!IsRunning() || IsAtRest(owner)) return;
    owner.Attach(*ending);
    _run->ending = std::move(ending);
}

// ---- the values of an object

namespace {
using Values = TweenValues;
using P = TweenProperty;
Transform& Of(void* subject) { return static_cast<SceneObject*>(subject)->transform; }
Values From(Vector3 v) { return {v.x, v.y, v.z}; }
Vector3 To3(const Values& v) { return {v[0], v[1], v[2]}; }

const P POSITION{P::X | P::Y | P::Z, [](void* s, int) { return From(Of(s).Position()); },
                 [](void* s, int, const Values& v) { Of(s).SetPosition(To3(v)); }};
const P LOCAL_POSITION{P::X | P::Y | P::Z, [](void* s, int) { return From(Of(s).LocalPosition()); },
                       [](void* s, int, const Values& v) { Of(s).SetLocalPosition(To3(v)); }};
const P LOCAL_X{P::X, [](void* s, int) { return Values{Of(s).LocalPosition().x}; },
                [](void* s, int, const Values& v) {
                    const Vector3 at = Of(s).LocalPosition();
                    Of(s).SetLocalPosition({v[0], at.y, at.z});
                }};
const P LOCAL_Y{P::Y, [](void* s, int) { return Values{Of(s).LocalPosition().y}; },
                [](void* s, int, const Values& v) {
                    const Vector3 at = Of(s).LocalPosition();
                    Of(s).SetLocalPosition({at.x, v[0], at.z});
                }};
const P ANCHORED{P::X | P::Y, [](void* s, int) { return From(Of(s).AnchoredPosition()); },
                 [](void* s, int, const Values& v) { Of(s).SetAnchoredPosition({v[0], v[1]}); }};
const P ROTATION{P::TURN, [](void* s, int) { return From(Of(s).LocalEulerAngles()); },
                 [](void* s, int, const Values& v) { Of(s).SetLocalEulerAngles(To3(v)); }, true};
const P TURN{P::TURN, [](void* s, int) { return Values{Of(s).LocalEulerAngles().z}; },
             [](void* s, int, const Values& v) {
                 const Vector3 now = Of(s).LocalEulerAngles();
                 Of(s).SetLocalEulerAngles({now.x, now.y, v[0]});
             },
             true};
const P SCALE{P::SCALE_X | P::SCALE_Y, [](void* s, int) { return From(Of(s).LocalScale()); },
              [](void* s, int, const Values& v) { Of(s).SetLocalScale(Vector2{v[0], v[1]}); }};
const P SCALE_X{P::SCALE_X, [](void* s, int) { return Values{Of(s).LocalScale().x}; },
                [](void* s, int, const Values& v) { Of(s).SetLocalScale(Vector2{v[0], Of(s).LocalScale().y}); }};
const P SCALE_Y{P::SCALE_Y, [](void* s, int) { return Values{Of(s).LocalScale().y}; },
                [](void* s, int, const Values& v) { Of(s).SetLocalScale(Vector2{Of(s).LocalScale().x, v[0]}); }};

// Each swing is as long as the next and smaller than it was.
struct Punch final : TweenRun {
    Punch(SceneObject& o, Vector2 a, int count, float e) : object(o), amount(a), vibrations(count), elasticity(e) {}
    void Begin() override { rest = object.transform.LocalScale().XY(); }
    void Apply(float part) override {
        const float swing = std::sin(PI * static_cast<float>(vibrations) * part) * (1 - part) * (1 - part);
        object.transform.SetLocalScale(part == 1 ? rest : rest + amount * (swing < 0 ? swing * elasticity : swing));
    }
    void GiveWay() override { Apply(1); }
    SceneObject& object;
    Vector2 amount, rest;
    int vibrations;
    float elasticity;
};

struct Hops final : TweenRun {
    Hops(SceneObject& o, Vector3 target, float h, int n) : object(o), to(target), height(h), count(n) {}
    void Begin() override { from = object.transform.Position(); }
    void Apply(float part) override {
        const float hop = part * static_cast<float>(count), done = hop - std::floor(hop);
        Vector3 at = Lerp(from, to, part);
        at.y += height * 4 * done * (1 - done);
        object.transform.SetPosition(at);
    }
    SceneObject& object;
    Vector3 from, to;
    float height;
    int count;
};
}  // namespace

Tweening ObjectTween::Start(const TweenProperty& property, void* subject, int detail, TweenValues to,
                            float seconds) const {
    if (!_object) return {};
    auto run = MakeTweenRun<PropertyTween>(property, subject, detail, to);
    run->duration = seconds;
    App().Get<Tweens>().Start(run, *_object, subject, property.values);
    return Tweening(std::move(run));
}

Tweening ObjectTween::Position(Vector3 to, float seconds) const {
    return Start(POSITION, _object, 0, From(to), seconds);
}
Tweening ObjectTween::LocalPosition(Vector3 to, float seconds) const {
    return Start(LOCAL_POSITION, _object, 0, From(to), seconds);
}
Tweening ObjectTween::LocalX(float to, float seconds) const { return Start(LOCAL_X, _object, 0, {to}, seconds); }
Tweening ObjectTween::LocalY(float to, float seconds) const { return Start(LOCAL_Y, _object, 0, {to}, seconds); }
Tweening ObjectTween::AnchoredPosition(Vector2 to, float seconds) const {
    return Start(ANCHORED, _object, 0, From(to), seconds);
}
Tweening ObjectTween::Rotation(Vector3 degrees, float seconds) const {
    return Start(ROTATION, _object, 0, From(degrees), seconds);
}
Tweening ObjectTween::Turn(float degrees, float seconds) const {
    return Start(TURN, _object, 0, {degrees}, seconds);
}
Tweening ObjectTween::Scale(Vector2 to, float seconds) const {
    return Start(SCALE, _object, 0, From(to), seconds);
}
Tweening ObjectTween::ScaleX(float to, float seconds) const { return Start(SCALE_X, _object, 0, {to}, seconds); }
Tweening ObjectTween::ScaleY(float to, float seconds) const { return Start(SCALE_Y, _object, 0, {to}, seconds); }

Tweening ObjectTween::PunchScale(Vector2 amount, float seconds, int vibrations, float elasticity) const {
    if (!_object) return {};
    auto run = MakeTweenRun<Punch>(*_object, amount, vibrations, elasticity);
    run->duration = seconds;
    run->ease = Ease::Linear;
    App().Get<Tweens>().Start(run, *_object, _object, SCALE.values);
    return Tweening(std::move(run));
}

Tweening ObjectTween::Jump(Vector3 to, float height, int hops, float seconds) const {
    if (!_object) return {};
    auto run = MakeTweenRun<Hops>(*_object, to, height, hops);
    run->duration = seconds;
    run->ease = Ease::Linear;
    App().Get<Tweens>().Start(run, *_object, _object, POSITION.values);
    return Tweening(std::move(run));
}
}  // namespace Engine
