#include "game/stage/GameSceneController.h"
#include "engine/base/Format.h"
#include "engine/render/Camera.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/InGameManager.h"
#include "game/player/ProjectInstaller.h"
#include "game/screens/NavigationHelper.h"
#include "game/stage/GamePageInstaller.h"
#include "game/stage/TouchBlock.h"

namespace Brisel {
using namespace Engine;
using Page::GamePageInstaller;
using VelmorGames::Navigation::Configuration;
ENGINE_COMPONENT(GameSceneController)
ENGINE_COMPONENT(GamePageInstaller)
ENGINE_COMPONENT(TouchBlock)

namespace Page {
void GamePageInstaller::Install(Container& container) { container.Bind(*pauseButton, "Pause"); }
}  // namespace Page

void GameSceneController::InstallBindings(Container& container) {
    App().project.Resolve<Brisel::Installer::ProjectInstaller>().ChangeTargetSceneContainer(container);
    container.Bind(*Helper::NavigationHelper::GetContentCamera(), "UICamera");
    container.Bind(*inGameManager);
}

// On screens narrower than 9:16, keep the visible width of the field and show more of its height. Checked in
// each frame, because a window can be resized at any time.
void GameSceneController::OnFrame() {
    constexpr float DESIGN_ASPECT_RATIO = 1920 / 1080.0f;  // height to width
    const Vector2 screen = App().device.ScreenSize();
    const float heightFactor = screen.x > 0 ? std::max(1.0f, screen.y / screen.x / DESIGN_ASPECT_RATIO) : 1;
    const float change = heightFactor / std::exchange(_heightFactor, heightFactor);
    if (change == 1) return;
    Vector2& seen = inGameManager->cameraFovValues;
    for (float* angle : {&seen.x, &seen.y, &inGameManager->inGameCamera->fieldOfView})
        *angle = 2 * std::atan(std::tan(*angle / 2 * RADIANS) * change) / RADIANS;
}

std::optional<Configuration> GameSceneController::GetRootViewConfiguration() {
    return Configuration::Builder().SetName(ToText(Helper::Page::GamePage), true).Build();
}
}  // namespace Brisel
