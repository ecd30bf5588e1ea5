// Translates terms into the player's language, with a method for each category of terms.
#pragma once
#include <string>

namespace Brisel::Helper {
// The category methods put their prefix and a slash before the term and pass the result to
// Translate, so FromShop("Box") looks up "Shop/Box". The caller gives the term without its
// category; "Shop/Box" would become "Shop/Shop/Box".
class LocalizeHelper {
public:
    // The category methods all end here. Its body is in the .cpp, which keeps the engine's headers
    // out of this one.
    static std::string Translate(const std::string& term);  // with its category: "Common/Ok"
    static std::string FromHero(const std::string& term) { return Translate("Hero/" + term); }
    static std::string FromEquipment(const std::string& term) { return Translate("Equipment/" + term); }
    // A category separate from "Equipment", so one term can have an entry in both.
    static std::string FromEquipmentExplain(const std::string& term) {
        return Translate("EquipmentExplain/" + term);
    }
    static std::string FromAttribute(const std::string& term) { return Translate("Attribute/" + term); }
    // TutorialContentsOpen builds its menu names for this category from a number, such as
    // "KEY_BOTTOM_MENU_2".
    static std::string FromGame(const std::string& term) { return Translate("Game/" + term); }
    static std::string FromCommon(const std::string& term) { return Translate("Common/" + term); }
    static std::string FromPopup(const std::string& term) { return Translate("Popup/" + term); }
    static std::string FromShop(const std::string& term) { return Translate("Shop/" + term); }
    static std::string FromOption(const std::string& term) { return Translate("Option/" + term); }
    static std::string FromResult(const std::string& term) { return Translate("Result/" + term); }
    static std::string FromGameOver(const std::string& term) { return Translate("GameOver/" + term); }
    // TutorialDialog passes the KeyDialog of its row.
    static std::string FromTutorial(const std::string& term) { return Translate("Tutorial/" + term); }

    // language: an entry of GameDefine::aLanguage.
    static void SetCurrentLanguage(const std::string& language);

    // ---- unused in Brisel
    static std::string FromTitle(const std::string& term) { return Translate("Title/" + term); }
    static std::string FromFlag(const std::string& term) { return Translate("Flag/" + term); }
};
}  // namespace Brisel::Helper
