#include "engine/ui/Canvases.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/layout/Arranger.h"

namespace Engine {
namespace {
// The role of each component type on a canvas, found out once: whole trees are walked every frame.
enum Role { NOTHING = 0, GRAPHIC = 1, GROUP = 2, CLIP = 4, SHEET = 8, ARRANGER = 16 };

int RoleOf(const Component& component) {
    static std::unordered_map<const ComponentType*, int> roles;
    const auto [entry, fresh] = roles.try_emplace(&component.Type(), NOTHING);
    if (fresh)
        entry->second = (dynamic_cast<const Graphic*>(&component) ? GRAPHIC : 0) |
                        (dynamic_cast<const CanvasGroup*>(&component) ? GROUP : 0) |
                        (dynamic_cast<const ClipArea*>(&component) ? CLIP : 0) |
                        (dynamic_cast<const Canvas*>(&component) ? SHEET : 0) |
                        (dynamic_cast<const Arranger*>(&component) ? ARRANGER : 0);
    return entry->second;
}

// Where an object stands in the hierarchy. Objects that survive scene changes lie in front of those of the scene.
std::vector<int> PathOf(const SceneObject& object) {
    std::vector<int> path;
    const SceneObject* at = &object;
    for (; at->Parent(); at = at->Parent()) path.push_back(at->SiblingIndex());
    path.push_back(at == &App().scenes.Kept());
    std::reverse(path.begin(), path.end());
    return path;
}

Rect Overlap(const Rect& a, const Rect& b) {
    const Vector2 min{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)};
    return {min, {std::max(min.x, std::min(a.max.x, b.max.x)), std::max(min.y, std::min(a.max.y, b.max.y))}};
}
}  // namespace

// The canvases that are drawn on their own; all others are drawn as part of the one around them.
std::vector<Canvas*> Canvases::Sheets() const {
    struct Sheet {
        int order;
        std::vector<int> path;
        Canvas* canvas;
    };
    std::vector<Sheet> sheets;
    for (Canvas* canvas : _canvases)
        if (canvas->HasOwnOrder() || &canvas->Outermost() == canvas)
            sheets.push_back({canvas->Order(), PathOf(canvas->Owner()), canvas});
    std::sort(sheets.begin(), sheets.end(), [](const Sheet& a, const Sheet& b) {
        return a.order != b.order ? a.order < b.order : a.path < b.path;
    });
    std::vector<Canvas*> canvases;
    for (const Sheet& sheet : sheets) canvases.push_back(sheet.canvas);
    return canvases;
}

const std::vector<Canvases::Item>& Canvases::BackToFront() {
    _items.clear();
    for (Canvas* canvas : Sheets()) {
        std::vector<const SceneObject*> above;
        for (const SceneObject* at = canvas->Owner().Parent(); at; at = at->Parent()) above.push_back(at);
        State state;
        while (!above.empty()) {
            Apply(*above.back(), state);
            above.pop_back();
        }
        Collect(canvas->Owner(), state);
    }
    return _items;
}

void Canvases::Apply(const SceneObject& object, State& state) {
    for (const auto& component : object.Components()) {
        const int role = RoleOf(*component);
        if (!(role & (GROUP | CLIP)) || !component->IsOn()) continue;
        if (role & CLIP) {
            state.clip = Overlap(state.clip, ScreenRect(object.transform));
            continue;
        }
        const auto& group = static_cast<const CanvasGroup&>(*component);
        if (group.ignoresParents) state.opacity = 1, state.takesTouches = true;
        state.opacity *= group.opacity;
        state.takesTouches &= group.takesTouches;
    }
}

void Canvases::Collect(const SceneObject& object, State state) {
    Apply(object, state);
    for (const auto& component : object.Components())
        if (RoleOf(*component) & GRAPHIC && component->IsOn())
            _items.push_back({static_cast<Graphic*>(component.get()), state.opacity, state.takesTouches, state.clip});
    for (const auto& child : object.Children()) {
        if (!child->IsActive()) continue;
        const bool isSheet = std::any_of(child->Components().begin(), child->Components().end(), [](const auto& part) {
            return RoleOf(*part) & SHEET && part->IsOn() && static_cast<const Canvas&>(*part).HasOwnOrder();
        });
        if (!isSheet) Collect(*child, state);
    }
}

void Canvases::Settle() {
    for (std::size_t i = 0; i < _canvases.size(); ++i) {
        Canvas& canvas = *_canvases[i];
        if (&canvas.Outermost() != &canvas) continue;
        canvas.Fit();
        // Inner sizes depend on outer ones and the other way round (a text that wraps makes its panel higher).
        for (int round = 0; round < 5 && ArrangeTree(canvas.Owner()); ++round) {
        }
    }
}

bool Canvases::ArrangeTree(const SceneObject& object) {
    bool changed = false;
    for (const auto& child : object.Children())
        if (child->IsActive()) changed |= ArrangeTree(*child);
    for (const auto& component : object.Components())
        if (RoleOf(*component) & ARRANGER && component->IsOn())
            changed |= dynamic_cast<Arranger&>(*component).Arrange();
    return changed;
}
}  // namespace Engine
