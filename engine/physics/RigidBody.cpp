/*
 * Ties a component to a Box2D body that exists from OnCreate to OnDestroy and is simulated only
 * while enabled. BeforeSimulation copies a changed transform to the body, and AfterSimulation
 * copies the body's position back; _position and _version record the state on which both last
 * agreed. UpdateShape turns the outlines of solid colliders into fixtures whose coordinates are
 * relative to the body.
 */
#include "engine/physics/RigidBody.h"
#include <box2d/box2d.h>
#include "engine/core/Application.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(RigidBody)

namespace {
b2Vec2 ToBox(Vector2 v) { return {v.x, v.y}; }
Vector2 FromBox(b2Vec2 v) { return {v.x, v.y}; }
}  // namespace

void RigidBody::OnCreate() {
    b2BodyDef definition;
    definition.type = kinematic ? b2_kinematicBody : b2_dynamicBody;
    definition.fixedRotation = true;
    definition.enabled = false;
    _body = App().Get<Physics>().World().CreateBody(&definition);
    ApplyMass();
}

void RigidBody::OnDestroy() { App().Get<Physics>().World().DestroyBody(std::exchange(_body, nullptr)); }

void RigidBody::OnEnable() {
    // The transform may have changed while the body was disabled, so 0 makes the next step place
    // the body again, even at an equal position.
    _version = 0;
    _body->SetEnabled(true);
    App().Get<Physics>()._bodies.push_back(this);
}

void RigidBody::OnDisable() {
    _body->SetEnabled(false);
    std::erase(App().Get<Physics>()._bodies, this);
}

void RigidBody::OnReturnToPool() {
    if (!_body) return;
    SetFrozen(false);
    SetVelocity({});
    _target.reset();
}

// ---- velocity and mass

Vector2 RigidBody::Velocity() const { return _body ? FromBox(_body->GetLinearVelocity()) : Vector2(); }

void RigidBody::SetVelocity(Vector2 velocity) {
    if (_body) _body->SetLinearVelocity(ToBox(velocity));
}

void RigidBody::AddImpulse(Vector2 impulse) {
    if (_body) _body->ApplyLinearImpulseToCenter(ToBox(impulse), true);  // wakes it
}

void RigidBody::SetMass(float value) {
    mass = value;
    if (_body) ApplyMass();
}

// Box2D ignores mass data unless the body is dynamic, and recalculates the mass when the type
// changes. SetFrozen therefore calls this after each change of type.
void RigidBody::ApplyMass() {
    const b2MassData data{mass, {0, 0}, 0};
    _body->SetMassData(&data);
}

void RigidBody::SetFrozen(bool frozen) {
    if (!_body || kinematic) return;
    const b2BodyType type = frozen ? b2_kinematicBody : b2_dynamicBody;
    // Without this, freezing or unfreezing a body twice would reset its velocity again.
    if (_body->GetType() == type) return;
    _body->SetType(type);
    _body->SetLinearVelocity({0, 0});
    ApplyMass();
}

// ---- physics step

void RigidBody::BeforeSimulation(float seconds) {
    const Transform& transform = GetTransform();
    if (transform.Version() != _version) {
        const Vector2 position = transform.Position().XY();
        // A new version can also come from a change that leaves x and y alone; the body is then
        // neither moved nor woken.
        if (position != _position || !_version) {
            _body->SetTransform(ToBox(position), 0);
            _body->SetAwake(true);
        }
        _position = position;
        _version = transform.Version();
    }
    if (!_target) return;
    _savedVelocity = Velocity();
    // The speed that covers the distance in one step: 1 unit in 0.02 seconds needs 50 units per
    // second.
    SetVelocity((*_target - FromBox(_body->GetPosition())) / seconds);
}

void RigidBody::AfterSimulation() {
    if (_target) SetVelocity(_savedVelocity);
    _target.reset();
    // A sleeping body has not moved. Leaving its transform untouched keeps the version, so its
    // colliders need no new outlines.
    if (!_body->IsAwake()) return;
    Transform& transform = GetTransform();
    transform.SetPosition({FromBox(_body->GetPosition()), transform.Position().z});
    _position = transform.Position().XY();
    // Taken after SetPosition, so that the next step does not mistake this write for a move made
    // by other code.
    _version = transform.Version();
}

// ---- shape

static bool IsSameCircle(const b2Fixture& fixture, const b2CircleShape& circle) {
    if (fixture.GetType() != b2Shape::e_circle) return false;
    const auto& old = static_cast<const b2CircleShape&>(*fixture.GetShape());
    // Ignore rounding errors of world coordinates.
    return std::abs(old.m_radius - circle.m_radius) < b2_linearSlop / 10 &&
           b2DistanceSquared(old.m_p, circle.m_p) < b2_linearSlop * b2_linearSlop / 100;
}

// Sums the cross products around the polygon; the sign depends on the orientation and is dropped.
// Corners (0, 0), (1, 0) and (0, 1) give 1 / 2.
static float Area(const b2Vec2* corners, std::size_t count) {
    float twice = 0;
    for (std::size_t i = 0; i < count; ++i) twice += b2Cross(corners[i], corners[(i + 1) % count]);
    return std::abs(twice) / 2;
}

void RigidBody::UpdateShape(Collider& solid) {
    const Outline& outline = solid._outline;
    const b2Vec2 position = _body->GetPosition();
    b2CircleShape circle;
    circle.m_p = ToBox(outline.center) - position;
    circle.m_radius = outline.radius;
    // A circle that only moves along with its body keeps its fixture. A polygon is rebuilt on
    // every call.
    if (outline.corners.empty() && solid._fixture && IsSameCircle(*solid._fixture, circle)) return;
    if (solid._fixture) Release(solid);
    if (outline.corners.empty()) return Attach(solid, circle);

    b2PolygonShape polygon;
    const auto count = std::min<std::size_t>(outline.corners.size(), b2_maxPolygonVertices);
    b2Vec2 corners[b2_maxPolygonVertices];
    for (std::size_t i = 0; i < count; ++i) corners[i] = ToBox(outline.corners[i]) - position;
    if (Area(corners, count) < b2_linearSlop * b2_linearSlop) return;  // Box2D rejects polygons without area
    polygon.Set(corners, static_cast<int32>(count));
    Attach(solid, polygon);
}

// The density stays at its default of 0, so creating the fixture does not alter the mass set by
// ApplyMass. Box2D copies the shape, which may therefore be a local variable of the caller.
void RigidBody::Attach(Collider& solid, const b2Shape& shape) {
    b2FixtureDef definition;
    definition.shape = &shape;
    definition.friction = 0;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(&solid);
    solid._fixture = _body->CreateFixture(&definition);
}

void RigidBody::Release(Collider& solid) {
    _body->DestroyFixture(std::exchange(solid._fixture, nullptr));
    ApplyMass();  // Box2D has recalculated the mass from the remaining fixtures
}
}  // namespace Engine
