// A full-screen view. Its optional child "Background" is active only while the page is shown.
#pragma once
#include "packages/navigation/views/ViewController.h"

namespace VelmorGames::Navigation {
class PageController : public ViewController {
public:
    void OnCreate() override;
    Engine::Task<> OnShowAsync() override;
    Engine::Task<> OnHideAsync() override;
    virtual std::string GetNavigationName() { return ""; }  // unused in Brisel
    void ShowBackground(bool active);

private:
    Engine::Ref<Engine::SceneObject> _pageBackground;

    BOOST_DESCRIBE_CLASS(PageController, (ViewController), (), (), ())
};
}  // namespace VelmorGames::Navigation
