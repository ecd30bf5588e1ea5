// One promoted game: its icon and its name, and the way to it. The icon is fetched once and kept on the disk; there is
// room for it on the screen only while it is in sight.
#pragma once
#include <filesystem>
#include "engine/render/Png.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "packages/services/web/CampaignData.h"

namespace VelmorGames {
class CampaignAppElementBase : public Engine::Component {
public:
    void OnCreate() override { _standIn = iconImage->sprite; }
    virtual Engine::Task<> SetUp(
        CampaignAppDescription app);  // over when the icon has come, or will not come
    void OnSingleButtonClick();
    void SetInSight(bool isInSight);  // as it is unless somebody says otherwise

private:
    Engine::Task<> DownloadIconRoutine(std::string url, int updateCount);
    Engine::Task<> ShowAgain();
    bool Show(const Engine::Picture& icon);

    Engine::Ref<Engine::Image> iconImage;
    Engine::Ref<Engine::Text> appNameLabel;
    CampaignAppDescription _appDescription;
    std::filesystem::path _icon;  // empty until there is one
    Engine::Asset<Engine::Sprite> _standIn;
    bool _isInSight = true;

    BOOST_DESCRIBE_CLASS(CampaignAppElementBase, (Engine::Component), (OnSingleButtonClick), (),
                         (iconImage, appNameLabel))
};

// Switches its object off and on again once, so that all on it hear both.
class ADIconController : public Engine::Component {
public:
    void OnCreate() override;
    BOOST_DESCRIBE_CLASS(ADIconController, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames
