#include "tools/check-resources-program/TemplateRules.h"
#include "engine/animation/FigurePlan.h"
#include "engine/animation/Motion.h"
#include "engine/core/Application.h"
#include "engine/sound/SoundSystem.h"
#include "engine/templates/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Localisation.h"
#include "engine/ui/controls/Button.h"
#include "game/services/SoundNames.h"
#include "game/tables/GameDefine.h"

namespace Check {
using Engine::App;

namespace {
template <class T, class F>
void LoadAll(const char* folder, Report& report, const F& visit) {
    for (const std::string& file : App().resources.List(folder)) {
        if (!file.ends_with(".xml")) continue;
        try {
            const auto loaded = App().resources.Load<T>(file.substr(0, file.size() - 4));
            report.Expect(loaded != nullptr, "{}: cannot be read", file);
            if (loaded) visit(file, *loaded);
        } catch (const std::exception& error) {
            report.complaints.push_back(error.what());
        }
    }
}

template <class E>
void ExpectSounds(Report& report) {
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto sound) {
        if (sound.value != E::None)
            report.Expect(App().Get<Engine::SoundSystem>().Play(sound.name), "sound {}: cannot be played",
                          sound.name);
    });
}
}  // namespace

void CheckTemplates(Report& report) {
    std::map<std::string, std::string> terms;  // and where each was seen first
    std::map<std::string, std::string> sounds{{"", ""}, {"None", ""}};
    for (const char* folder : {"Scenes", "View", "Widgets", "Character", "Effect"})
        LoadAll<Engine::Template>(
            folder, report, [&](const std::string& file, const Engine::Template& found) {
                for (const Engine::Label* label : found.Root().GetAllBelow<Engine::Label>(true))
                    if (!label->Term().empty()) terms.try_emplace(label->Term(), file);
                for (const Engine::Button* button : found.Root().GetAllBelow<Engine::Button>(true))
                    if (sounds.try_emplace(button->sound, file).second)
                        report.Expect(App().Get<Engine::SoundSystem>().Play(button->sound),
                                      "{}: no sound {} for a button", file, button->sound);
            });
    LoadAll<Engine::FigurePlan>("Figures", report, [](auto&, auto&) {});
    LoadAll<Engine::Motion>("Motions", report, [](auto&, auto&) {});

    auto& texts = App().Get<Engine::Localisation>();
    for (const char* language : Brisel::Define::GameDefine::aLanguage) {
        texts.SetLanguage(language);
        for (const auto& [term, file] : terms)
            report.Expect(texts.Has(term), "{}: no {} text for {}", file, language, term);
    }
}

void CheckSounds(Report& report) {
    ExpectSounds<Brisel::Helper::Bgm>(report);
    ExpectSounds<Brisel::Helper::Fx>(report);
}
}  // namespace Check
