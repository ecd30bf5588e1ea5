/*
 * Loads the build and service settings, each test with its own Play, and checks the version and
 * its display text, the signing fields and the ad ids.
 */
#include <gmock/gmock.h>
#include "app/services/Version.h"
#include "packages/services/settings/EasyBuildSettings.h"
#include "packages/services/settings/ServiceSettings.h"
#include "tests/Play.h"

using VelmorGames::EasyBuilder::EasyBuildSettings;
using VelmorGames::Service::ServiceSettings;

TEST(Settings, ContainProgramVersion) {
    Play play;
    // This is a copy, so the changed version and code below stay out of the loaded settings.
    EasyBuildSettings settings = *EasyBuildSettings::Load();
    EXPECT_EQ(settings.BundleVersion, Brisel::VERSION);
    settings.BundleVersion = "2.3.1";
    settings.BundleCode = 45;
    EXPECT_EQ(settings.GetDisplayBuildVersion(), "Ver 2.3.1 (45)");
}

TEST(Settings, ContainNoSecrets) {
    Play play;
    const auto settings = EasyBuildSettings::Load();
    EXPECT_EQ(settings->aos.KeystorePass + settings->aos.KeyaliasName + settings->aos.KeyaliasPass, "");
    EXPECT_EQ(settings->ios.SigningTeamId, "");
}

// With an empty id, each ad button would report a network error.
TEST(Settings, ContainThreeDifferentAdIds) {
    Play play;
    const auto ads = ServiceSettings::Load()->AndroidAds;
    // The set drops duplicates and already holds the empty string, so size 4 needs three ids that
    // differ and are not empty.
    EXPECT_THAT((std::set{ads.bannerId, ads.interstitialId, ads.rewardedVideoId, std::string()}),
                testing::SizeIs(4));
}
