// Changing the language during the game.
#include <gmock/gmock.h>
#include "tests/journeys/StageGame.h"

namespace {
using Texts = std::map<std::string, std::string>;  // by the path of their object

void Collect(const SceneObject& from, const std::string& path, Texts& into) {
    if (!from.IsActive()) return;
    if (const auto* text = from.Get<Engine::Text>()) into[path] = text->GetText();
    int number = 0;
    for (const auto& child : from.Children())
        Collect(*child, path + "/" + child->Name() + std::to_string(number++), into);
}

// Collects all texts of the camp, the popup and a menu after a change of language.
Texts ReadAfterChange(const std::string& begun, const std::string& item, const std::string& menu) {
    StageGame game({.mode = GameMode::Auto, .stage = 8, .language = begun});
    Texts texts;
    const auto press = [&](const std::string& button) {
        game.Press(button);
        game.Run(0.6);
    };
    const auto read = [&](const std::string& where) {
        Collect(game.app.scenes.Current().root, where, texts);
        Collect(game.app.scenes.Persistent(), where, texts);
        game.Picture("Language_" + menu + begun + item + where);  // in both games, since it runs a frame
    };
    game.Player().AddCurrency(MasterData::CurrencyType::Gold, 1'234'567);
    game.Run(1.5);
    press("bottomMenuButton_" + menu);
    if (menu == "Equipment") {
        press("Tab2");
        press("myHeroEquipmentIconCell_0_0");  // shows what it can be merged into
    }
    press("Pause");
    press("PausePopup/Language");
    press(item);
    read("Pause");
    press("PausePopup/Close");
    read("Menu");
    press("bottomMenuButton_Home");
    read("Camp");
    press("bottomMenuButton_" + menu);
    read("MenuAgain");
    EXPECT_THAT(game.errors, testing::IsEmpty());
    return texts;
}
}  // namespace

// All texts must equal those of a game that was started in the new language.
TEST(LanguageJourney, UpdatesAllVisibleTextsAfterChange) {
    struct {
        std::string from, to, item, menu;
    } const cases[] = {
        {"English", "German", "Item1", "Growth"},
        {"English", "Korean", "Item4", "Shop"},
        {"Korean", "Vietnamese", "Item8", "Equipment"},
    };
    for (const auto& [from, to, item, menu] : cases) {
        SCOPED_TRACE(from + " to " + to);
        const Texts changed = ReadAfterChange(from, item, menu), always = ReadAfterChange(to, item, menu);
        EXPECT_GT(changed.size(), 50u);
        EXPECT_EQ(changed.size(), always.size());
        for (const auto& [path, text] : always)
            if (const auto read = changed.find(path); read != changed.end()) {
                EXPECT_EQ(read->second, text) << path;
            }
    }
}
