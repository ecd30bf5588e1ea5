// Request to open a view or a scene: its name, template, layer, transition and parameters.
//
//     co_await navigation.PushAsync<PopupController>(
//         Configuration::Builder().SetName("GameExitPopup", true).SetLayer(ContentLayer::Popup).Build());
#pragma once
#include <string>
#include "packages/navigation/Parameters.h"

namespace VelmorGames::Navigation {
BOOST_DEFINE_ENUM_CLASS(ContentLayer, Page, Popup, System, Custom)

BOOST_DEFINE_ENUM_CLASS(TransitionType, None,
                        Fade,  // a full-screen fade covers the change
                        Page   // not supported by any navigator
)

class Configuration {
public:
    class Builder;
    const std::string& Name() const { return _name; }
    const std::string& PrefabName() const { return _prefabName; }
    ContentLayer Layer() const { return _layer; }
    // The set can be changed even through a const configuration, and copies of a configuration
    // share it. Build guarantees that the pointer is not null.
    Navigation::Parameters& Parameters() const { return *_parameters; }
    Navigation::TransitionType TransitionType() const { return _transitionType; }
    bool AutoSorting() const { return _autoSorting; }
    const std::string& ToString() const { return _name; }

private:
    // Private, so that other code gets a configuration only from Builder::Build, with its
    // parameters filled in.
    Configuration() = default;
    std::string _name, _prefabName;
    ContentLayer _layer = ContentLayer::Page;
    // Not owned: destroying a configuration neither deletes the set nor returns it to the pool.
    Navigation::Parameters* _parameters = nullptr;
    Navigation::TransitionType _transitionType = Navigation::TransitionType::None;
    bool _autoSorting = true;  // ignored by all navigators
};

class Configuration::Builder {
public:
    // SetName("GameExitPopup", true) sets both names. With false the template name keeps its
    // earlier value, which is empty unless SetPrefabName was called.
    Builder& SetName(std::string name, bool isEqualPrefabName = false) {
        _built._name = std::move(name);
        return isEqualPrefabName ? SetPrefabName(_built._name) : *this;
    }
    Builder& SetPrefabName(std::string prefabName) {
        _built._prefabName = std::move(prefabName);
        return *this;
    }
    Builder& SetLayer(ContentLayer layer) {
        _built._layer = layer;
        return *this;
    }
    // Keeps only the address, so the set must outlive every configuration built from it.
    Builder& SetParameters(Navigation::Parameters& parameters) {
        _built._parameters = &parameters;
        return *this;
    }
    Builder& SetTransitionType(Navigation::TransitionType transitionType) {
        _built._transitionType = transitionType;
        return *this;
    }
    Builder& SetAutoSorting(bool isAuto) {
        _built._autoSorting = isAuto;
        return *this;
    }

    // Takes an empty set from the pool if no parameters were set.
    Configuration Build() const {
        // Works on a copy, so the builder itself never holds a pooled set. Without SetParameters,
        // two calls of Build take two sets from the pool; after SetParameters, both results share
        // the given one.
        Configuration configuration = _built;
        if (!configuration._parameters) configuration._parameters = &ParametersPool::Get();
        return configuration;
    }

    // ---- unused in Brisel
    const std::string& GetName() const { return _built._name; }
    const std::string& GetPrefabName() const { return _built._prefabName; }
    ContentLayer GetUiLayer() const { return _built._layer; }
    // Null until SetParameters is called, even after Build, which fills in only its copy.
    Navigation::Parameters* GetParameters() const { return _built._parameters; }
    Navigation::TransitionType GetTransitionType() const { return _built._transitionType; }
    bool AutoSorting() const { return _built._autoSorting; }

private:
    // Without further calls this describes a view on the Page layer with empty names and no
    // transition.
    Configuration _built;
};
}  // namespace VelmorGames::Navigation
