// A promoted game: its icon, its name and its link. The icon is downloaded once and cached on disk. It takes
// texture space only while it is on the screen.
#pragma once
#include <filesystem>
#include "engine/render/Png.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "packages/services/web/CampaignData.h"

namespace VelmorGames {
class CampaignAppElementBase : public Engine::Component {
public:
    void OnCreate() override { _placeholder = iconImage->sprite; }
    // Completes when the icon is shown or has failed.
    virtual Engine::Task<> SetUp(CampaignAppDescription app);
    void OnSingleButtonClick();
    void SetOnScreen(bool isOnScreen);  // true by default

private:
    Engine::Task<> DownloadIconRoutine(std::string url, int updateCount);
    Engine::Task<> ShowAgain();
    bool Show(const Engine::Bitmap& icon);

    Engine::Ref<Engine::Image> iconImage;
    Engine::Ref<Engine::Text> appNameLabel;
    CampaignAppDescription _appDescription;
    std::filesystem::path _icon;  // the cached file; empty until there is one
    Engine::Asset<Engine::Sprite> _placeholder;
    bool _isOnScreen = true;

    BOOST_DESCRIBE_CLASS(CampaignAppElementBase, (Engine::Component), (OnSingleButtonClick), (),
                         (iconImage, appNameLabel))
};

// Switches its object off and on again once, so that its other components are notified of both.
class ADIconController : public Engine::Component {
public:
    void OnCreate() override;
    BOOST_DESCRIBE_CLASS(ADIconController, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames
