// Texts and buttons of the update dialog: two buttons for an optional update, one for a required update.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "packages/services/web/VersionCheck.h"

namespace VelmorGames::Server {
// Holds one dialog at a time: showing another one overwrites the texts and actions of the previous
// one. The setters use the text and button references without a null check, so these must be set
// before the first call.
class RequireUpdatePanel : public Engine::Component {
public:
    using Action = std::function<void()>;

    void SetButtonString(const std::string& updateString, const std::string& closeString);
    void SetButtonString(const std::string& updateString, const std::string& onlyUpdateString,
                         const std::string& closeString);
    // The actions replace earlier ones.
    void SetUpdatePanel(VersionState versionState, const std::string& mainString,
                        const std::string& subString, Action updateButtonAction = {},
                        Action closeButtonAction = {});
    void SetRequireUpdatePanel(const std::string& mainString, const std::string& subString,
                               Action updateButtonAction, Action closeButtonAction);
    void SetForceUpdatePanel(const std::string& mainString, const std::string& subString,
                             Action updateButtonAction);

    void OnClick_Update();
    void OnClick_Close();

private:
    // With isForced, onlyUpdateButton is shown alone; without it, updateButton and closeButton are
    // shown together.
    void Show(const std::string& mainString, const std::string& subString, bool isForced);

    Engine::Ref<Engine::Text> mainText, subText;
    Engine::Ref<Engine::Button> updateButton, onlyUpdateButton, closeButton;
    Engine::Ref<Engine::Text> updateButtonText, onlyUpdateButtonText, closeButtonText;
    // Either may be empty; the click then does nothing.
    Action _update, _close;

    // Boost.Describe lists the click handlers as public members and the text and button references
    // as private ones, so reflection finds them under exactly these names. The stored actions are
    // left out.
    BOOST_DESCRIBE_CLASS(RequireUpdatePanel, (Engine::Component), (OnClick_Update, OnClick_Close), (),
                         (mainText, subText, updateButton, updateButtonText, onlyUpdateButton,
                          onlyUpdateButtonText, closeButton, closeButtonText))
};
}  // namespace VelmorGames::Server
