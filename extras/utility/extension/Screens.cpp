/*
 * Toggles groups, maps world points onto a canvas, attaches pointer callbacks and tests what lies
 * under a touch. The functions keep no state of their own: they change the objects passed in, or
 * ask the application's Pointers for the objects at a position. GetCanvasSize looks up the canvas
 * itself, while WorldToCanvasPosition relies on the caller to pass the right one.
 */
#include "extras/utility/extension/Screens.h"
#include "engine/ui/input/Pointers.h"
#include "extras/utility/extension/Values.h"

namespace VelmorGames::Utility::UtilityExtension {
using Engine::Vector2;

void Hide(Engine::CanvasGroup& g) {
    g.opacity = 0;
    g.takesTouches = false;
}

void Show(Engine::CanvasGroup& g) {
    g.opacity = 1;
    g.takesTouches = true;
}

void ChangeColorToHex(Engine::Graphic& g, const std::string& code) { g.SetColor(HexadecimalToColor(code)); }

Vector2 GetCanvasSize(const Engine::Transform& rect) {
    const Engine::Canvas* canvas = GetCanvas(rect);
    // A canvas whose transform is not a rect also gives 0 0, so a zero size does not prove that
    // the canvas is missing.
    return canvas && canvas->GetTransform().IsRect() ? canvas->GetTransform().SizeDelta() : Vector2();
}

Vector2 WorldToCanvasPosition(const Engine::Canvas& canvas, Engine::Vector3 world,
                              const Engine::Camera& camera) {
    const Engine::Transform& rect = canvas.GetTransform();
    const Engine::View view = camera.GetView();
    const Vector2 pixel = view.ToPixels(world), screen = view.Pixels();
    // Dividing by the screen size gives the share of the view, and subtracting the pivot moves the
    // origin there. With a view 1920 pixels wide, a pivot of 0.5 and a canvas 800 wide, pixel 1440
    // becomes (0.75 - 0.5) * 800 = 200.
    return (Vector2{pixel.x / screen.x, pixel.y / screen.y} - rect.Pivot()) * rect.SizeDelta();
}

void AddTrigger(Engine::EventTrigger& trigger, Engine::PointerEventType type,
                Engine::EventTrigger::Callback callback) {
    auto& entries = trigger.entries;
    auto entry =
        std::find_if(entries.begin(), entries.end(), [&](const auto& each) { return each.type == type; });
    // Callbacks of one type share an entry. The iterator is taken from insert because growing the
    // list can invalidate the old one.
    if (entry == entries.end()) entry = entries.insert(entry, {type, {}});
    entry->callbacks.push_back(std::move(callback));
}

bool IsUIHit(Engine::Vector3 screenPosition, const Engine::SceneObject& target) {
    const auto hits = Engine::App().Get<Engine::Pointers>().ObjectsAt(screenPosition.XY());
    return !hits.empty() && hits.front() == &target;
}

bool IsUIHitForThrough(Engine::Vector3 screenPosition, const Engine::SceneObject& target) {
    const auto hits = Engine::App().Get<Engine::Pointers>().ObjectsAt(screenPosition.XY());
    return std::find(hits.begin(), hits.end(), &target) != hits.end();
}
}  // namespace VelmorGames::Utility::UtilityExtension
