// A component with one global instance. By default it is persistent: it survives scene changes with its root
// object, and a second instance destroys its own object. Otherwise the newest instance replaces the previous
// one. An override of OnCreate calls this one first, and continues only if IsHeld().
#pragma once
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Utility {
template <class T, class Base = Engine::Component>
class ComponentSingleton : public Base {
public:
    // Finds the instance in the loaded scenes, or creates it on a new object.
    static T& Instance() {
        auto& held = Held();
        if (!held) held = Engine::App().scenes.FindFirst<T>();
        if (!held) {
            Engine::SceneObject& home = Engine::App().scenes.Current().root.AddChild("");
            held = &home.Add<T>();
            home.SetName(held->Type().name);
        }
        return *held;
    }
    static bool HasInstance() { return static_cast<bool>(Held()); }
    static bool IsDestroyed() { return !HasInstance(); }

    void OnCreate() override {
        Base::OnCreate();
        auto& held = Held();
        if (_isPersistant && held && !IsHeld()) return this->Owner().Destroy();
        held = static_cast<T*>(this);
        if (_isPersistant) Engine::App().scenes.KeepAcrossScenes(this->Owner());
    }

protected:
    bool IsHeld() const { return Held() == static_cast<const T*>(this); }

private:
    struct InstanceHolder {
        Engine::Ref<T> instance;
    };
    static Engine::Ref<T>& Held() { return Engine::App().Get<InstanceHolder>().instance; }

    bool _isPersistant = true;

    BOOST_DESCRIBE_CLASS(ComponentSingleton, (Base), (), (), (_isPersistant))
};
}  // namespace VelmorGames::Utility
