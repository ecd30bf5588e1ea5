/*
 * Builds, copies, activates and tears down trees of objects with their components. A copy is made
 * outside any scene, with its references redirected to its own parts; EnterScene later injects its
 * services and activates it. SetParent, SetActive and EnterScene pass changes of the active state
 * to SwitchTree, which updates the flags of the tree before it calls any component. Destroy only
 * queues an object, while TearDown makes the closing callbacks. Parking and teardown share
 * StopActivities, which ends whatever still runs for the tree.
 */
#include "engine/core/SceneObject.h"
#include "engine/base/Errors.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
SceneObject::SceneObject(std::string name) : transform(*this), _name(std::move(name)) {}

SceneObject::~SceneObject() {
    // Children still have their parent set when it deletes them, so only the root does this, once
    // for the whole tree.
    if (!_parent) StopActivities();  // before any component is destroyed: coroutines still use its fields
}

// ---- hierarchy

void SceneObject::SetParent(SceneObject& parent, bool keepWorldPlace, int index) {
    if (_parent == &parent) return index == LAST ? void() : SetSiblingIndex(index);
    // The search starts at the new parent itself, so an object cannot become its own parent
    // either.
    for (const SceneObject* above = &parent; above; above = above->_parent)
        if (above == this) throw ArgumentError("'" + _name + "' cannot become its own descendant");
    // World values depend on the parent, so they are read before the object leaves the old one.
    const Vector3 position = transform.Position();
    const Quaternion rotation = transform.Rotation();
    const Vector3 scale = transform.WorldScale();
    // The object must have a parent at this point, because ownership is taken out of that parent's
    // list. Until it is pushed below, `self` alone keeps the object alive.
    auto self = TakeFromParent();
    _parent = &parent;
    parent._children.push_back(std::move(self));
    if (index != LAST) SetSiblingIndex(index);
    transform.Changed();
    if (keepWorldPlace) {
        transform.SetPosition(position);
        transform.SetRotation(rotation);
        const Vector3 above = parent.transform.WorldScale();
        // A world scale of 2 under a parent scaled by 4 gives a local scale of 0.5. An axis on
        // which the parent has scale 0 gets 0 instead of a division by zero.
        transform.SetLocalScale(Vector3(above.x ? scale.x / above.x : 0, above.y ? scale.y / above.y : 0,
                                        above.z ? scale.z / above.z : 0));
    }
    // EnterScene may already activate the tree, so the active state is compared only afterwards.
    // Otherwise the tree could be switched twice.
    if (!_inScene && parent._inScene) EnterScene();
    if (const bool active = _activeSelf && parent._active; active != _active) SwitchTree(active);
}

std::unique_ptr<SceneObject> SceneObject::TakeFromParent() {
    const auto place = _parent->_children.begin() + SiblingIndex();
    // Ownership moves out first, so that erasing the emptied slot does not delete this object.
    auto self = std::move(*place);
    _parent->_children.erase(place);
    _parent = nullptr;
    return self;
}

int SceneObject::SiblingIndex() const {
    const auto isThis = [this](const auto& child) { return child.get() == this; };
    return static_cast<int>(std::ranges::find_if(_parent->_children, isThis) - _parent->_children.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    auto& siblings = _parent->_children;
    const auto from = siblings.begin() + SiblingIndex();
    // LAST becomes the largest offset and is clamped to the final place, as are other indexes
    // beyond the end; those below zero become 0, apart from LAST itself.
    const auto to = siblings.begin() + std::clamp<std::ptrdiff_t>(index == LAST ? PTRDIFF_MAX : index, 0,
                                                                  std::ssize(siblings) - 1);
    // Only the range between both places rotates, so the other siblings keep their order. In A B C
    // D, moving B to 3 gives A C D B, and moving D to 1 gives A D B C.
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
}

SceneObject& SceneObject::AddChild(std::string name) {
    auto child = std::make_unique<SceneObject>(std::move(name));
    if (transform.IsRect()) child->transform.MakeRect();
    return AddChild(std::move(child));
}

SceneObject& SceneObject::AddChild(std::unique_ptr<SceneObject> child) {
    SceneObject& added = *child;
    added._parent = this;
    _children.push_back(std::move(child));
    added.transform.Changed();
    // Runs after the child is linked, because EnterScene looks at the parent's active state to
    // decide whether to activate it.
    if (_inScene) added.EnterScene();
    return added;
}

SceneObject* SceneObject::FindChild(std::string_view name) const {
    for (const auto& child : _children)
        if (child->_name == name) return child.get();
    return nullptr;
}

SceneObject* SceneObject::Find(std::string_view path) {
    const auto slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    SceneObject* found = nullptr;
    // For "A/B/C" the walk stops at an A that has a child B with a child C. If a step fails,
    // `found` becomes null again and the walk goes on to the next A, so an earlier A without that
    // child does not hide a later one.
    Walk(*this, EVEN_INACTIVE, [&](const SceneObject& object) {
        if (object._name == first) found = const_cast<SceneObject*>(&object);
        if (found && slash != std::string_view::npos) {
            std::string_view rest = path.substr(slash + 1);
            while (found && !rest.empty()) {
                const auto end = std::min(rest.find('/'), rest.size());
                found = found->FindChild(rest.substr(0, end));
                // After the last name this removes the whole rest, which ends the loop. A path
                // such as "A/" therefore finds A itself.
                rest.remove_prefix(std::min(end + 1, rest.size()));
            }
        }
        return found != nullptr;
    });
    return found;
}

// ---- copies and scene entry

std::unique_ptr<SceneObject> SceneObject::Copy() const {
    // Two passes are needed: a field may refer to a part that comes later in the tree, so every
    // part must be in the map before fields are copied.
    CopyMap copies;
    auto copy = CopyTree(copies);
    CopyFieldsTo(*copy, copies);
    return copy;
}

std::unique_ptr<SceneObject> SceneObject::CopyTree(CopyMap& copies) const {
    auto copy = std::make_unique<SceneObject>(_name);
    copy->_tag = _tag;
    copy->_activeSelf = _activeSelf;
    copies[this] = copy.get();
    for (const auto& component : _components) {
        // The copy is in no scene yet, so Add neither fills Inject fields nor switches the
        // component on.
        Component& copied = copy->Add(component->Type());
        copied._enabled = component->_enabled;
        copies[component.get()] = &copied;
    }
    for (const auto& child : _children) {
        auto copied = child->CopyTree(copies);
        copied->_parent = copy.get();
        copy->_children.push_back(std::move(copied));
    }
    copy->transform.CopyFrom(transform);
    return copy;
}

void SceneObject::CopyFieldsTo(SceneObject& copy, const CopyMap& copies) const {
    // Pairs originals with copies by index alone, which relies on CopyTree adding components and
    // children in the same order.
    for (std::size_t i = 0; i < _components.size(); ++i)
        _components[i]->Type().copyFields(*_components[i], *copy._components[i], copies);
    for (std::size_t i = 0; i < _children.size(); ++i) _children[i]->CopyFieldsTo(*copy._children[i], copies);
}

// First the tree's installers bind their services, then all Inject fields are filled, then it is activated.
void SceneObject::EnterScene() {
    Container& services = App().Injector();
    for (Installer* installer : GetAllBelow<Installer>(EVEN_INACTIVE)) installer->Install(services);
    Walk(*this, EVEN_INACTIVE, [&](const SceneObject& object) {
        const_cast<SceneObject&>(object)._inScene = true;
        for (const auto& component : object._components)
            for (InjectBase* field : component->_injected) field->Fill(services);
        return false;
    });
    // An object whose own flag or parent is inactive stays off here; a later SetActive or
    // SetParent activates it.
    if (_activeSelf && (!_parent || _parent->_active)) SwitchTree(true);
}

Component& SceneObject::Add(const ComponentType& type) {
    InjectBase::TakePending();  // discard fields left over from a constructor that has thrown
    Component& component = *_components.emplace_back(type.make());
    // Must directly follow the construction, since the pending list does not say which component a
    // field belongs to.
    component._injected = InjectBase::TakePending();
    component._owner = this;
    component._type = &type;
    if (_inScene) {
        component._number = ++App()._lastComponentNumber;
        for (InjectBase* field : component._injected) field->Fill(App().Injector());
        if (_active) App().SwitchOn(component);
    }
    return component;
}

// ---- activation, parking and destruction

void SceneObject::SetActive(bool active) {
    if (_activeSelf == active) return;
    _activeSelf = active;
    // Outside a scene only the flag is recorded, and EnterScene applies it later.
    if (!_inScene) return;
    if (const bool now = active && (!_parent || _parent->_active); now != _active) SwitchTree(now);
}

// Sets _active in the tree, and collects the components that must be switched.
void SceneObject::CollectTree(bool active, ComponentList& components) {
    _active = active;
    for (const auto& component : _components) components.push_back(component.get());
    // Children whose own flag is off are skipped with all below them, because a change above does
    // not affect them. Those already in the wanted state are skipped too.
    for (const auto& child : _children)
        if (child->_activeSelf && child->_active != active) child->CollectTree(active, components);
}

// OnCreate is called on all components before OnEnable on any, so that callbacks can rely on each other.
void SceneObject::SwitchTree(bool active) {
    Application& app = App();
    ComponentList components;
    // Collected before any callback runs, so components that a callback adds to the tree are not
    // in this list.
    CollectTree(active, components);
    if (active)
        for (Component* component : components) app.Create(*component);
    for (Component* component : components) {
        // If an OnEnable deactivates the object, the nested SwitchTree has already handled the
        // change, and the remaining components of that object must not be switched on here.
        if (component->Owner().IsActive() != active) continue;  // a callback has reverted the change
        active ? app.SwitchOn(*component) : app.SwitchOff(*component);
    }
}

void SceneObject::Destroy() {
    if (_destroyed) return;
    // The flag keeps the object from being queued twice.
    _destroyed = true;
    App()._destroyedObjects.emplace_back(this);
}

void SceneObject::TearDown() {
    if (_active) SwitchTree(false);
    Walk(*this, EVEN_INACTIVE, [](const SceneObject& object) {
        for (const auto& component : object._components)
            if (std::exchange(component->_created, false)) App().Guard([&] { component->OnDestroy(); });
        return false;
    });
    StopActivities();
}

void SceneObject::Park() {
    if (_parked) return;
    // Set before the callbacks, so that a Park call from one of them returns at once.
    _parked = true;
    SetActive(false);
    // Follows the deactivation so that whatever its callbacks started is ended as well.
    StopActivities();
    SetTasksParked(true);
    Walk(*this, EVEN_INACTIVE, [](const SceneObject& object) {
        for (const auto& component : object._components) App().Guard([&] { component->OnReturnToPool(); });
        return false;
    });
}

void SceneObject::Unpark() {
    if (!_parked) return;
    _parked = false;
    SetTasksParked(false);
}

void SceneObject::StopActivities() {
    while (!_activities.empty()) {
        Activity& activity = _activities.front();
        // Unlinked before the call, because OnOwnerGone may delete the activity. Taking the front
        // each time also tolerates callbacks that remove other activities from the list.
        _activities.pop_front();
        activity.OnOwnerGone();
    }
    for (const auto& component : _components) {
        if (component->_hasCalls || component->_hasRoutines) App().DropCalls(*component);
        component->EndTasks();
    }
    for (const auto& child : _children) child->StopActivities();
}

void SceneObject::SetTasksParked(bool isParked) {
    for (const auto& component : _components) component->SetParked(isParked);
    for (const auto& child : _children) child->SetTasksParked(isParked);
}
}  // namespace Engine
