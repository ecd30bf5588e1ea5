// A promoted game: its icon, its name and its link. The icon is downloaded once and cached on disk.
#pragma once
#include "engine/render/Png.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "packages/services/web/CampaignData.h"

namespace VelmorGames {
class CampaignAppElementBase : public Engine::Component {
public:
    // Completes when the icon is shown or has failed.
    virtual Engine::Task<> SetUp(CampaignAppDescription app);
    void OnSingleButtonClick();

private:
    Engine::Task<> DownloadIconRoutine(std::string url, int updateCount);
    bool Show(const Engine::Bitmap& icon);

    Engine::Ref<Engine::Image> iconImage;
    Engine::Ref<Engine::Text> appNameLabel;
    CampaignAppDescription _appDescription;

    BOOST_DESCRIBE_CLASS(CampaignAppElementBase, (Engine::Component), (OnSingleButtonClick), (),
                         (iconImage, appNameLabel))
};
}  // namespace VelmorGames
