/*
 * Lends out copies of templates and takes them back for reuse. Load fills _prefabDict with
 * descriptions and their templates; Spawn takes the last parked copy of a registered one or makes
 * a new one, and Despawn parks it below this component's owner. Copies of unregistered templates
 * bypass the pool. _copies decides which way an object goes: one with a record there is pooled.
 * Track, Park and Untrack must keep that record, the lists in its PrefabDesc and its attachment to
 * the object in step.
 */
#include "packages/utility/PrefabSystem.h"
#include <boost/container/small_vector.hpp>
#include "engine/base/Errors.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"
#include "packages/utility/AssetLoadHelper.h"

namespace VelmorGames::Utility {
using namespace Engine;
ENGINE_COMPONENT(PrefabSystem)

namespace {
constexpr const char* LOG = "PrefabSystem";
bool IsBlank(const std::string& text) { return text.find_first_not_of(" \t\r\n") == std::string::npos; }
}  // namespace

// ---- the registry

void PrefabSystem::Initialize() {
    for (auto& [name, category] : _prefabDict)
        for (PrefabDesc& desc : category.list) DestroyCopies(desc, State::PARKED);
    // Destroying the records also unlinks the active copies from their lists, through the
    // auto_unlink hook. This comes before _prefabDict.clear(), because each record refers to its
    // PrefabDesc. Despawn later finds no record for these objects and destroys them.
    _copies.clear();
    _prefabDict.clear();
}

std::string PrefabSystem::GetPath(const std::string& category, const std::string& prefabName) const {
    // With the root "A", category "B" and name "C" the result is "A/B/C"; a blank category gives
    // "A/C".
    const std::string path = IsBlank(category) ? prefabName : category + "/" + prefabName;
    return _rootPath.empty() ? path : _rootPath + "/" + path;
}

void PrefabSystem::Load(const std::string& category, const std::vector<PrefabDesc>& list) {
    // Creates the category even if the list is empty, so that GetPrefabDesc then complains about
    // the name and not about the category.
    _prefabDict[category];
    for (const PrefabDesc& desc : list) Load(category, desc);
}

void PrefabSystem::Load(const std::string& category, const PrefabDesc& desc) {
    Category& home = _prefabDict[category];
    // The list is a deque because emplace_back leaves its elements in place: byName and the
    // records of the copies point to them. If a name is loaded twice, try_emplace keeps the first
    // entry, and the second is not found by name.
    PrefabDesc& kept = home.list.emplace_back(desc);
    home.byName.try_emplace(kept.PrefabName, &kept);
    try {
        const auto found = AssetLoadHelper::LoadAsset<Template>(kept.GetFullPath());
        // If this fails, the description stays registered with a null Prefab. Spawn then throws
        // for that name and does not fall back to GetPrefab.
        if (found)
            kept.Prefab = found->Copy();
        else
            Log::Error(LOG, kept.GetFullPath() + " 를 찾을수 없다.");
    } catch (const std::exception& damaged) {
        Log::Error(LOG, damaged.what());
    }
}

PrefabDesc* PrefabSystem::TryGetPrefabDesc(const std::string& category, const std::string& prefabName) {
    const auto home = _prefabDict.find(category);
    if (home == _prefabDict.end()) return nullptr;
    const auto desc = home->second.byName.find(prefabName);
    return desc == home->second.byName.end() ? nullptr : desc->second;
}

PrefabDesc& PrefabSystem::GetPrefabDesc(const std::string& category, const std::string& prefabName) {
    if (!_prefabDict.contains(category)) throw KeyNotFoundError(category + " 는 존재하지 않는 카테고리이다.");
    if (PrefabDesc* desc = TryGetPrefabDesc(category, prefabName)) return *desc;
    throw KeyNotFoundError(prefabName + " 는 존재하지 않는 프리팹이다.");
}

void PrefabSystem::Preload(const std::string& category, const std::string& prefabName, unsigned amount) {
    PrefabDesc* desc = TryGetPrefabDesc(category, prefabName);
    if (!desc)
        return Log::Error(LOG, "해당 프리팹 정보가 존재하지 않아 Preload를 할 수 없다. 카테고리: " +
                                   category + ", 프리팹 이름: " + prefabName);
    if (!desc->Prefab) throw NullReferenceError(desc->GetFullPath() + " 를 찾을수 없다.");
    // The new copies take over this flag in InstantiatePrefab, so they are not activated just to
    // be parked. The template stays inactive afterwards; GetInstantiatedObject sets the state of
    // each spawned copy itself.
    desc->Prefab->SetActive(false);
    while (amount-- > 0) Park(Track(InstantiatePrefab(*desc->Prefab, {}, {}, &Owner()), *desc));
}

void PrefabSystem::Unload(const std::string& category) {
    const auto home = _prefabDict.find(category);
    if (home == _prefabDict.end()) return;
    for (PrefabDesc& desc : home->second.list) {
        DestroyCopies(desc, State::ACTIVE);
        DestroyCopies(desc, State::PARKED);
    }
    _prefabDict.erase(home);
}

void PrefabSystem::DestroyCopies(PrefabDesc& desc, State state) {
    // Works on a snapshot, because Untrack removes entries from the very lists that are read here.
    auto copies = state == State::ACTIVE ? desc.ActiveItems() : desc.InactiveItems();
    if (state == State::PARKED) std::reverse(copies.begin(), copies.end());
    for (SceneObject* copy : copies) {
        // The record goes first, so that the pool no longer refers to the object when it is
        // destroyed.
        Untrack(_copies.at(copy));
        DestroyInstance(*copy);
    }
}

// ---- templates

Asset<Template> PrefabSystem::GetPrefab(const std::string& category, const std::string& prefabName,
                                        From from) const {
    if (from == From::Addressable) throw NullReferenceError("GetPrefab메소드는 Addressable 지원하지 않는다.");
    const std::string path = GetPath(category, prefabName);
    if (auto found = AssetLoadHelper::LoadAsset<Template>(path)) return found;
    throw NullReferenceError(path + " 를 찾을수 없다.");
}

// The names are passed by value because a coroutine may outlive the arguments of its caller.
Task<Asset<Template>> PrefabSystem::GetPrefabAsync(std::string category, std::string prefabName, From from) {
    if (from == From::Addressable)
        throw NullReferenceError(
            "Addressable로 에셋틀 찾으려면 VL_ADDRESSABLE_SUPPORT를 Define Symbols에 선언해줘야 한다.");
    co_return GetPrefab(category, prefabName);
}

// ---- spawning

SceneObject& PrefabSystem::Spawn(const std::string& category, const std::string& prefabName,
                                 SceneObject* parent, Vector3 pos, Quaternion rot, From) {
    // Only registered templates get a record and receive OnSpawned. Any other is looked up by
    // path, and its copy is made without either.
    if (PrefabDesc* desc = TryGetPrefabDesc(category, prefabName))
        return GetInstantiatedObject(*desc, pos, rot, parent, true);
    return InstantiatePrefab(GetPrefab(category, prefabName)->Root(), pos, rot, parent);
}

Task<Ref<SceneObject>> PrefabSystem::SpawnAsync(std::string category, std::string prefabName,
                                                SceneObject* parent, Vector3 pos, Quaternion rot,
                                                bool defaultActive, CancellationToken token, From from) {
    if (PrefabDesc* desc = TryGetPrefabDesc(category, prefabName)) {
        SceneObject& copy = GetInstantiatedObject(*desc, pos, rot, parent, defaultActive);
        if (!token.IsCancelled()) co_return &copy;
        // Searched again, because OnSpawned has already run and may have removed the record.
        if (const auto found = _copies.find(&copy); found != _copies.end()) Untrack(found->second);
        AssetLoadHelper::ReleaseInstance(&copy);
        co_return nullptr;
    }
    // Held as a Ref over the co_await, since the parent may be destroyed in the meantime.
    const Ref<SceneObject> home = parent;
    const auto prefab = co_await GetPrefabAsync(category, prefabName, from);
    co_return &InstantiatePrefab(prefab->Root(), pos, rot, home.Get());
}

SceneObject& PrefabSystem::GetInstantiatedObject(PrefabDesc& desc, Vector3 pos, Quaternion rot,
                                                 SceneObject* parent, bool defaultActive) {
    SceneObject* copy = nullptr;
    if (!desc._parked.empty()) {
        // Only looks at the last parked copy. It is popped after SetParent, the step that may
        // throw, so a failure leaves the pool's lists as they were.
        PooledCopy& parked = *desc._parked.back();
        copy = &parked.object;
        copy->transform.SetPosition(pos);
        copy->transform.SetRotation(rot);
        // Throws if the parent is below the copy, which then stays parked.
        copy->SetParent(parent ? *parent : App().scenes.Current().root);
        desc._parked.pop_back();
        // The flag, _parked and _active change together: Despawn trusts isParked, and Untrack uses
        // it to decide whether to search _parked.
        parked.isParked = false;
        desc._active.push_back(parked);
        copy->Unpark();
    } else {
        if (!desc.Prefab) throw NullReferenceError(desc.GetFullPath() + " 를 찾을수 없다.");
        copy = &Track(InstantiatePrefab(*desc.Prefab, pos, rot, parent), desc).object;
    }
    copy->SetActive(defaultActive);
    Notify(*copy, &Component::OnSpawned);
    // OnSpawned may have despawned the copy, in which case the returned object is already parked.
    return *copy;
}

// Sets the position before activation, because OnCreate may read it.
SceneObject& PrefabSystem::InstantiatePrefab(const SceneObject& prefab, Vector3 pos, Quaternion rot,
                                             SceneObject* parent) {
    Log::Verbose(LOG, prefab.Name());
    // The delegate takes over the whole job, including position, parent and active state.
    if (InstantiateDelegates) return InstantiateDelegates(prefab, pos, rot, parent);
    auto made = prefab.Copy();
    made->SetActive(false);
    SceneObject& copy = App().Place(std::move(made), parent);
    copy.transform.SetPosition(pos);
    copy.transform.SetRotation(rot);
    copy.SetActive(prefab.IsActiveSelf());
    return copy;
}

void PrefabSystem::ResetTransform(Transform& inst, const Transform& prefab) {
    // The template's values are used only if both are rects. Otherwise the copy gets zero
    // position, no rotation and scale 1, whatever the template has.
    if (inst.IsRect() && prefab.IsRect()) {
        inst.SetSizeDelta(prefab.SizeDelta());
        inst.SetLocalScale(prefab.LocalScale());
        inst.SetAnchoredPosition3D(prefab.AnchoredPosition3D());
        return;
    }
    inst.SetLocalPosition({});
    inst.SetLocalRotation({});
    inst.SetLocalScale(Vector3(1, 1, 1));
}

// ---- despawning

void PrefabSystem::Despawn(Ref<SceneObject> inst) {
    if (!inst || inst->IsDestroyed()) return;
    const auto found = _copies.find(inst.Get());
    // Either the template was never registered, or Initialize has dropped the record since.
    if (found == _copies.end()) {
        Log::Warning(LOG, "즉시 삭제 : " + inst->Name() + " ");
        return DestroyInstance(*inst);
    }
    PooledCopy& copy = found->second;
    // Parking twice would put the copy into _parked twice, and two later spawns would share one
    // object.
    if (copy.isParked) return Log::Warning(LOG, "이미 반납된 오브젝트 : " + inst->Name());
    Notify(*inst, &Component::OnDespawned);
    if (!copy.isParked) Park(copy);  // OnDespawned may have despawned it
}

void PrefabSystem::Park(PooledCopy& copy) {
    copy.isParked = true;
    copy.inActiveItems.unlink();
    copy.unlink();  // detach it first, or Park() would report the object as destroyed
    copy.object.SetParent(Owner());
    // While this is set, OnOwnerGone collects pooled copies below this one in _copiesBelow instead
    // of dropping their records. The former value is restored, so that a nested call does not
    // clear the flag for the outer one.
    const bool isInner = std::exchange(_isParking, true);
    copy.object.Park();
    _isParking = isInner;
    // Attached again, so that the record still hears of it if the parked object is destroyed.
    copy.object.Attach(copy);
    copy.desc._parked.push_back(&copy);
    // Each copy found below returns to its own pool, not to that of the copy above it. It is
    // popped before Park is called, because that call works on the same vector.
    while (!_copiesBelow.empty()) {
        PooledCopy& below = *_copiesBelow.back();
        _copiesBelow.pop_back();
        Park(below);
    }
}

void PrefabSystem::DestroyInstance(SceneObject& instance) {
    if (DestroyDelegates) return DestroyDelegates(instance);
    instance.Destroy();
}

// ---- copies

PooledCopy& PrefabSystem::Track(SceneObject& copy, PrefabDesc& desc) {
    // The map never moves its elements, even when it grows, so the lists and the object can keep
    // pointing to the record.
    PooledCopy& tracked = _copies.try_emplace(&copy, copy, desc, *this).first->second;
    copy.Attach(tracked);
    desc._active.push_back(tracked);
    return tracked;
}

void PrefabSystem::Untrack(PooledCopy& copy) {
    // An active copy needs no such step: its hook unlinks it when the record is destroyed. The
    // reference is invalid after the erase below.
    if (copy.isParked) std::erase(copy.desc._parked, &copy);
    _copies.erase(&copy.object);
}

// Calls the method on all components of the object and its descendants. They may spawn, despawn and re-parent
// objects, so the components are collected first.
void PrefabSystem::Notify(SceneObject& object, void (Component::*message)()) {
    boost::container::small_vector<Component*, 16> listeners;
    // Collects an object's own components before those of its children, so parents are notified
    // first. The lambda receives itself as an argument because it cannot call itself by name.
    const auto collect = [&](const auto& self, const SceneObject& from) -> void {
        for (const auto& component : from.Components())
            if (component->Type().Overrides(ComponentType::POOL)) listeners.push_back(component.get());
        for (const auto& child : from.Children()) self(self, *child);
    };
    collect(collect, object);
    for (Component* listener : listeners) App().Guard([&] { (listener->*message)(); });
}
}  // namespace VelmorGames::Utility
