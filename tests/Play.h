// A running application on a scripted device; the base of most tests.
#pragma once
#include "engine/core/Application.h"
#include "engine/templates/Template.h"
#include "simulation/SimulatedPhone.h"

struct Play {
    Engine::SimulatedPhone device;
    Engine::Application app;

    explicit Play(Engine::ApplicationSettings settings = {}) : app(device, settings) {}
    // With its own resources, such as those of ResourceFiles.
    explicit Play(const std::filesystem::path& resourceFolder, Engine::ApplicationSettings settings = {})
        : app((device.resourceFolder = resourceFolder, device), settings) {}
    void Run(double seconds) { app.RunFor(seconds); }
    void Frames(int count) {
        while (count-- > 0) app.RunFrame();
    }
    // Creates an object from template text and places it in the current scene.
    Engine::SceneObject& Make(const std::string& xml) {
        return app.Place(Engine::Template::Parse(app.resources, xml, "Test.xml")->Copy());
    }
    std::vector<std::string> Errors() const {
        return device.RecordedCalls(Engine::ScriptedDevice::RecordedCall::ERROR);
    }
};
