// A navigator with pages, popups and dialogs that log their lifecycle steps.
#pragma once
#include <gmock/gmock.h>
#include "packages/navigation/SingleNavigation.h"
#include "packages/navigation/views/PageController.h"
#include "packages/navigation/views/PopupController.h"
#include "packages/navigation/views/SystemDialogController.h"
#include "packages/utility/PrefabSystem.h"
#include "tests/Play.h"
#include "tests/ResourceFiles.h"

namespace Navigation = VelmorGames::Navigation;
using namespace Engine;
using namespace VelmorGames::Navigation;
using testing::ElementsAre;
using testing::IsEmpty;

// Shared by all views and scenes of one app, which reach it through App().Get, so their steps form
// one sequence.
struct ViewLog {
    std::string text;
    std::string failAt;  // a step that throws, such as "B push"
};

// Logs each step of a view as "<name> <step>".
template <class Kind>
class Logged : public Kind {
public:
    // Not a coroutine: a step chosen to fail throws straight from the call, before there is a task
    // to await.
    Task<> OnPrepareAsync(Parameters& parameters) override {
        AddStep("prepare");
        return Kind::OnPrepareAsync(parameters);
    }
    void OnPush(Parameters& parameters) override {
        AddStep("push");
        Kind::OnPush(parameters);
    }
    Task<> OnShowAsync() override {
        AddStep("show");
        return Kind::OnShowAsync();
    }
    Task<> OnHideAsync() override {
        AddStep("hide");
        return Kind::OnHideAsync();
    }
    // The base goes first here, so a failing "pop" throws after the base has done its work. In the
    // other hooks that call the base, the throw comes before it.
    void OnPop() override {
        Kind::OnPop();
        AddStep("pop");
    }
    void OnPopComplete() override {
        AddStep("complete");
        Kind::OnPopComplete();
    }
    void OnBackground(const std::string& viewName) override { AddStep("under:" + viewName); }
    void OnForeground(const std::string& viewName) override { AddStep("back-from:" + viewName); }
    void OnTransitionComplete() override { AddStep("open"); }

private:
    void AddStep(const std::string& step) {
        auto& log = App().Get<ViewLog>();
        const std::string line = this->Owner().Name() + " " + step;
        log.text += line + ", ";
        // Compares the whole "<name> <step>", so an empty failAt matches nothing. The line is
        // already in the log by then, and the step fails again each time until failAt is changed.
        if (line == log.failAt) throw std::runtime_error("broken " + line);
    }
    BOOST_DESCRIBE_CLASS(Logged, (Kind), (), (), ())
};
using TestPage = Logged<PageController>;
using TestPopup = Logged<PopupController>;
using TestDialog = Logged<SystemDialogController>;

// Member order matters: the files must exist before Play gets their folder, and both references
// point to objects made by play.
struct Screens {
    ResourceFiles files{
        {"View/P.xml", "<Object name='P'><TestPage/><Object name='Background'/></Object>"},
        {"View/A.xml", "<Object name='A'><TestPopup/></Object>"},
        {"View/B.xml", "<Object name='B'><TestPopup/></Object>"},
        {"View/C.xml", "<Object name='C'><TestPopup/></Object>"},
        {"View/Animated.xml",
         "<Object name='Animated'><TestPopup "
         "effector='Animated'/><CanvasGroup/><ViewControllerEffector/></Object>"},
        {"View/D.xml", "<Object name='D'><TestDialog/></Object>"},
        {"Scenes/Lobby.xml", "<Object><Object name='Lobby'><TestScene/></Object></Object>"},
        {"Scenes/Empty.xml", "<Object/>"},
        {"Scenes/Bootstrap.xml", "<Object name='Bootstrap'/>"},
    };
    Play play{files.folder};
    VelmorGames::Utility::PrefabSystem& prefabs =
        play.Make("<Object><PrefabSystem/></Object>").Need<VelmorGames::Utility::PrefabSystem>();
    SingleNavigation& navigation = play.Make(R"(
        <Object name="Screen"><Canvas/><CanvasScaler/>
            <SingleNavigation contentViewGroup="Pages" popupViewGroup="Popups" systemViewGroup="Dialogs"
                              transitionProgressObject="Blocker" fadeTransition="Fade"/>
            <Object name="Pages" anchors="fill"/>
            <Object name="Popups" anchors="fill"/>
            <Object name="Dialogs" anchors="fill"/>
            <Object name="Blocker" anchors="fill"><Image/></Object>
            <Object name="Fade" anchors="fill"><TransitionController/><Image/></Object>
        </Object>)")
                                       .Need<SingleNavigation>();

    Screens() {
        // Views are still spawned and despawned after a scene change, so the prefab system must
        // survive it.
        play.app.scenes.KeepAcrossScenes(prefabs.Owner());
        // Connects the navigator to the prefab system: "A" is looked up as "View/A", and an
        // unknown name fails with that path in its message.
        navigation.SpawnAsync = [this](std::string name, SceneObject& parent) {
            return prefabs.SpawnAsync<ViewController>("View", name, &parent);
        };
        navigation.Despawn = [this](SceneObject& view) { prefabs.Despawn(&view); };
    }

    // Returns the steps since the last call and clears them.
    std::string Log() { return std::exchange(play.app.Get<ViewLog>().text, ""); }
    static Configuration ConfigurationOf(const std::string& name,
                                         TransitionType type = TransitionType::None) {
        // The layer follows from the name: P is a page, D a system dialog and the others are
        // popups.
        const ContentLayer layer = name == "P"   ? ContentLayer::Page
                                   : name == "D" ? ContentLayer::System
                                                 : ContentLayer::Popup;
        return Configuration::Builder().SetName(name, true).SetLayer(layer).SetTransitionType(type).Build();
    }
    // These views have no show effect, so they open at once.
    ViewController& Open(const std::string& name) {
        Ref<ViewController> view;
        // The coroutine writes to a local, so the push has to end before Run returns. Animated
        // would leave view empty; push it directly and then call play.Run.
        play.app.Run([&]() -> Task<> { view = co_await navigation.PushAsync(ConfigurationOf(name)); });
        return *view;
    }
    void OpenAll(const std::string& names) {
        // One letter per view, from the bottom up: "PAB" puts B on top. The steps of this setup
        // are dropped from the log.
        for (const char name : names) Open(std::string(1, name));
        Log();
    }
    // Returns the error message of the task, or an empty string if it succeeds. The task has to
    // end within the second run here, because the coroutine writes to a local of this call.
    std::string Failure(const Task<>& task) {
        std::string why;
        play.app.Run([&]() -> Task<> {
            try {
                co_await task;
            } catch (const std::exception& error) {
                why = error.what();
            }
        });
        play.Run(1);
        return why;
    }
    SceneObject& Blocker() { return *navigation.Owner().FindChild("Blocker"); }
    // The navigator is idle, the object that catches touches is off, and the back key would be
    // handled. Checking all three finds a flag or blocker left behind by a failed operation.
    bool IsResponsive() {
        return !navigation.InTransition() && !Blocker().IsActive() && navigation.AbleToBackKeyProcess();
    }
};
