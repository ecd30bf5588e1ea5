// Helpers for tests with real screens: find objects, read texts, check what a touch reaches.
// If BRISEL_PICTURES=<folder> is set in the environment, TakePicture saves screenshots there.
#pragma once
#include <cstdlib>
#include <filesystem>
#include "engine/device/ScriptedDevice.h"
#include "engine/render/Drawing.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/input/Pointers.h"
#include "engine/ui/Text.h"

namespace OnScreen {
// The centre of the object's rectangle, in pixels.
inline Engine::Vector2 CentreOf(const Engine::SceneObject& object) {
    const Engine::Vector3 middle = object.transform.ToWorld(object.transform.LocalRect().Center());
    return Engine::Canvas::OutermostAbove(object)->GetView().ToPixels(middle);
}

// Returns true if a touch on the object's centre reaches it or one of its children.
inline bool CanTouch(const Engine::SceneObject* object) {
    if (!object) return false;
    const auto hits = Engine::App().Get<Engine::Pointers>().ObjectsAt(CentreOf(*object));
    for (const Engine::SceneObject* hit = hits.empty() ? nullptr : hits[0]; hit; hit = hit->Parent())
        if (hit == object) return true;
    return false;
}

// Returns the first active object of that name below another. A path chooses among several of the same name:
// "Device/Use" is the "Use" below a "Device".
inline Engine::SceneObject* Find(const Engine::SceneObject& from, std::string_view path) {
    const std::size_t slash = path.find('/');
    for (const auto& child : from.Children()) {
        if (!child->IsActive()) continue;
        if (child->Name() == path.substr(0, slash)) {
            if (slash == path.npos) return child.get();
            if (auto* found = Find(*child, path.substr(slash + 1))) return found;
        }
        if (auto* found = Find(*child, path)) return found;
    }
    return nullptr;
}

inline std::string Read(const Engine::SceneObject* object) {
    const auto* text = object ? object->GetBelow<Engine::Text>() : nullptr;
    return text ? text->GetText() : "";
}

// Texts that do not fit into their boxes.
inline std::vector<std::string> OverflowingTexts(const Engine::SceneObject& view) {
    std::vector<std::string> found;
    for (const Engine::Text* text : view.GetAllBelow<Engine::Text>()) {
        const Engine::Vector2 box = text->GetTransform().Size(), needed = text->Layout(box).Size();
        const bool fits = needed.x <= box.x + 1 && needed.y <= box.y + 1;
        if (!fits && !text->GetText().empty()) found.push_back(text->GetText());
    }
    return found;
}

inline void SavePicture(Engine::ScriptedDevice& device, const std::filesystem::path& file) {
    const bool drewBefore = device.Draws();
    device.Draw(device.screenSize);
    Engine::App().RunFrame();
    Engine::App().Get<Engine::Drawing>().SaveScreenshot(file);
    if (!drewBefore) device.StopDrawing();
}

inline void TakePicture(Engine::ScriptedDevice& device, const std::string& name) {
    const char* where = std::getenv("BRISEL_PICTURES");
    if (!where) return;
    std::filesystem::create_directories(where);
    SavePicture(device, std::filesystem::path(where) / (name + ".png"));
}
}  // namespace OnScreen
