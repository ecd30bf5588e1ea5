// What a player does with any screen: presses what is there, by its name, and looks at what is seen. Whoever
// derives from it has an application, a device, and says by Find() where to look.
//
// With BRISEL_PICTURES=<folder> in the environment, Picture() writes down what the player would see.
#pragma once
#include <gmock/gmock.h>
#include <filesystem>
#include "engine/device/ScriptedDevice.h"
#include "engine/render/Drawing.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/input/Pointers.h"
#include "engine/ui/Text.h"

template <class Game>
class Hands {
public:
    using SceneObject = Engine::SceneObject;

    void Run(double seconds) { Self().app.RunFor(seconds); }

    // The button must be there and not covered.
    void Press(const std::string& button) {
        ASSERT_TRUE(CanTouch(button)) << button;
        Self().device.Tap(Center(*Self().Find(button)));
        Run(0.1);
    }
    void PressBack() {
        Self().device.Key("Escape");
        Self().app.RunFrame();
    }
    // Whether a touch in the middle of the object reaches it, or something inside.
    bool CanTouch(const std::string& name) {
        SceneObject* found = Self().Find(name);
        if (!found) return false;
        const auto hits = Self().app.template Get<Engine::Pointers>().ObjectsAt(Center(*found));
        for (const SceneObject* hit = hits.empty() ? nullptr : hits[0]; hit; hit = hit->Parent())
            if (hit == found) return true;
        return false;
    }
    std::string Read(const std::string& name) {
        SceneObject* found = Self().Find(name);
        const auto* text = found ? found->template GetBelow<Engine::Text>() : nullptr;
        return text ? text->GetText() : "";
    }
    void Picture(const std::string& name) {
        const char* where = std::getenv("BRISEL_PICTURES");
        if (!where) return;
        auto& device = Self().device;
        if (!device.Draws()) device.Draw(device.screenSize);
        Self().app.RunFrame();
        Self().app.template Get<Engine::Drawing>().SaveScreenshot(std::filesystem::path(where) /
                                                                  (name + ".png"));
    }

    // In pixels.
    static Engine::Rect Place(const SceneObject& object) {
        const Engine::View view = Engine::Canvas::OutermostAbove(object)->GetView();
        const Engine::Rect rect = object.transform.LocalRect();
        return {view.ToPixels(object.transform.ToWorld(rect.min)),
                view.ToPixels(object.transform.ToWorld(rect.max))};
    }
    static Engine::Vector2 Center(const SceneObject& object) { return Place(object).Center(); }

private:
    Game& Self() { return static_cast<Game&>(*this); }
};
