/*
 * Loads the resources through the engine itself and plays the sounds, so that whatever the engine
 * refuses to load or play becomes an entry in the report. While CheckTemplates walks the templates
 * it collects the texts they use, and only then looks them up in each language. The checks of
 * places and monsters compare one loaded template with table rows and use the results of their
 * lookups directly, which is why main runs them only while the report is still empty. App() must
 * have an Application before any of this is called.
 */
#include "tools/check-resources-program/TemplateRules.h"
#include "engine/animation/Animator.h"
#include "engine/animation/FigurePlan.h"
#include "engine/animation/Motion.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/core/Application.h"
#include "engine/render/Particles.h"
#include "engine/sound/SoundSystem.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Localisation.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/bosses/MonsterBoss_01.h"
#include "game/battle/ground/BackGroundController.h"
#include "game/battle/monsters/MonsterSpecialEffectAreaCollider.h"
#include "game/battle/weapons/barrels/BaseWeaponProjectileMulti.h"
#include "game/screens/ViewNames.h"
#include "game/services/SoundNames.h"
#include "game/tables/GameDefine.h"
#include "game/tables/stage/MonsterSpecialAbilityTable.h"
#include "game/tables/stage/MonsterTable.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/navigation/views/PopupController.h"

namespace Check {
using Engine::App;

namespace {
constexpr bool EVEN_INACTIVE = Engine::SceneObject::EVEN_INACTIVE;

// The visitor gets the file name with its ending and a reference to the loaded object. The object
// may be released after the call, so a visitor must copy what it wants to keep, as CheckTemplates
// does with the terms.
template <class T, class F>
void LoadAll(const char* folder, Report& report, const F& visit) {
    for (const std::string& file : App().resources.List(folder)) {
        // Load wants the name without its ending, so the last 4 characters are cut:
        // "Ground/Field.xml" is loaded as "Ground/Field".
        if (!file.ends_with(".xml")) continue;
        // The try block is inside the loop, so a broken file adds its message and the next file is
        // still loaded. An exception from the visitor also ends here and skips the rest of that
        // file.
        try {
            const auto loaded = App().resources.Load<T>(file.substr(0, file.size() - 4));
            report.Expect(loaded != nullptr, "{} cannot be read", file);
            if (loaded) visit(file, *loaded);
        } catch (const std::exception& error) {
            report.problems.push_back(error.what());
        }
    }
}

template <class E>
void ExpectSounds(Report& report) {
    // The name played is the identifier of the enumerator as text, so renaming an enumerator also
    // changes the sound that is looked for. Enumerators that are not described to Boost are not
    // visited.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto sound) {
        if (sound.value != E::None)
            report.Expect(
                App().Get<Engine::SoundSystem>().Play(sound.name),
                "game/services/SoundNames.h: the sound {} cannot be played; check Settings/Sounds.xml",
                sound.name);
    });
}

// Each scene and screen needs a template of the same name.
template <class E>
void ExpectTemplates(const std::string& folder, Report& report) {
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto named) {
        // An enumerator X of Popup needs View/X.xml. Only the existence is tested here, because
        // CheckTemplates loads the contents of these folders.
        const std::string file = folder + named.name + ".xml";
        report.Expect(App().resources.Exists(file), "{} is missing, but the code opens it by name", file);
    });
}

// The buttons of a popup wait for its animations. A popup may open while the game is paused, so the
// animations must use real time.
template <class T>
void ExpectRealTime(const std::string& file, const Engine::SceneObject& view, Report& report) {
    // A template counts as a popup if its root has this controller. The animations of other
    // templates may stop together with the game.
    if (!view.Get<VelmorGames::Navigation::PopupController>()) return;
    // Inactive objects are searched too, since they can be shown later. A disabled component is
    // exempt. The component type must be registered, because its name is read for the message.
    for (const T* each : view.GetAllBelow<T>(EVEN_INACTIVE))
        report.Expect(each->realTime || !each->IsEnabled(),
                      "{}, object {}: {} needs realTime=\"true\", or it stops while the game is paused", file,
                      each->Owner().Name(), Engine::ComponentType::Find(typeid(T))->name);
}
}  // namespace

void CheckTemplates(Report& report) {
    std::map<std::string, std::string> terms;  // with the first file that uses each term
    // The two seeded entries stand for silence: try_emplace finds them present, so Play is never
    // called for them. Another sound is played only for the first button that uses it, and a
    // failure names just that file, even if ten templates share the sound.
    std::map<std::string, std::string> sounds{{"", ""}, {"None", ""}};
    for (const char* folder : {"Scenes", "View", "Widgets", "Character", "Effect", "Extras"})
        LoadAll<Engine::Template>(
            folder, report, [&](const std::string& file, const Engine::Template& found) {
                // try_emplace keeps the first file for a term, so a missing text is reported once
                // per language and not once per label.
                for (const Engine::Label* label : found.Root().GetAllBelow<Engine::Label>(EVEN_INACTIVE))
                    if (!label->Term().empty()) terms.try_emplace(label->Term(), file);
                for (const Engine::Button* button : found.Root().GetAllBelow<Engine::Button>(EVEN_INACTIVE))
                    if (sounds.try_emplace(button->sound, file).second)
                        report.Expect(App().Get<Engine::SoundSystem>().Play(button->sound),
                                      "{}: a button uses the sound {}, which cannot be played", file,
                                      button->sound);
                ExpectRealTime<Engine::TweenAnimation>(file, found.Root(), report);
                ExpectRealTime<Engine::Animator>(file, found.Root(), report);
                ExpectRealTime<Engine::Particles>(file, found.Root(), report);
            });
    ExpectTemplates<Brisel::Helper::Scene>("Scenes/", report);
    ExpectTemplates<Brisel::Helper::Page>("View/", report);
    ExpectTemplates<Brisel::Helper::Popup>("View/", report);
    ExpectTemplates<Brisel::Helper::SystemPopup>("View/", report);
    // The visitors are empty because loading is the whole check: LoadAll reports a null result or
    // an exception.
    LoadAll<Engine::FigurePlan>("Figures", report, [](auto&, auto&) {});
    LoadAll<Engine::Motion>("Motions", report, [](auto&, auto&) {});

    // This must follow the loads above, which fill the terms. SetLanguage changes the shared
    // Localisation, so the language is the outer loop and is switched once for each pass over the
    // terms. The last language of the list stays selected afterwards.
    auto& texts = App().Get<Engine::Localisation>();
    for (const char* language : Brisel::Define::GameDefine::aLanguage) {
        texts.SetLanguage(language);
        for (const auto& [term, file] : terms)
            report.Expect(texts.Has(term), "{}: uses the text {}, which is missing in {}", file, term,
                          language);
    }
}

// Uses no table or template, so it gives useful results even when the earlier checks found
// problems.
void CheckSounds(Report& report) {
    ExpectSounds<Brisel::Helper::Bgm>(report);
    ExpectSounds<Brisel::Helper::Fx>(report);
}

void CheckPlaces(Report& report) {
    const auto field = App().resources.Load<Engine::Template>("Ground/Field");
    const int places = field->Root().GetBelow<Brisel::BackGroundController>(EVEN_INACTIVE)->BackgroundCount();
    // BgType counts from 1. With 3 backgrounds, 1 to 3 pass, while 0 and 4 are reported.
    for (const MasterData::StageTable& row : MasterData::StageTable::Manager())
        report.Expect(row, row.BgType >= 1 && row.BgType <= places,
                      "BgType {} must be 1 to {}, the backgrounds of Ground/Field.xml", row.BgType, places);
}

void CheckMonsterParts(Report& report) {
    using namespace MasterData;
    using Ability = MonsterSpecialAbilityType;
    using Extension::TableExtension::GetMonsterSpecialAbilityTable;
    for (const MonsterTable* row : Extension::TableExtension::GetMonsterTableList()) {
        const auto figure = App().resources.Load<Engine::Template>("Character/" + row->PrefabName);
        if (!figure) continue;  // CheckTemplates reports it
        const auto* ability = GetMonsterSpecialAbilityTable(row->MonsterSpecialAbilityIndex);
        const Ability type = ability->MonsterSpecialAbilityType;
        const bool hasAura = figure->Root().GetBelow<Brisel::MonsterSpecialEffectAreaCollider>(EVEN_INACTIVE);
        // The comparison works in both directions: a MagicHeal monster without the collider is
        // reported, and so is a monster with the collider but another ability.
        report.Expect(
            *row, hasAura == (type == Ability::MagicHeal || type == Ability::MagicPower),
            "special ability {} does not fit Character/{}.xml, which has {} MonsterSpecialEffectAreaCollider",
            NameOf(type), row->PrefabName, hasAura ? "a" : "no");
        const auto* fan = figure->Root().GetBelow<Brisel::BaseWeaponProjectileMulti>(EVEN_INACTIVE);
        // A figure without this component has 0 targets, so a DieAndProjectile monster that fires
        // at least one bullet is reported too, not just one with too few targets.
        const std::size_t aims = fan ? fan->GetTargetTransforms().size() : 0;
        // Spare targets are allowed: a Value1 of 8 passes with 10 targets and fails with 6.
        // Monsters with other abilities pass, whatever their targets.
        report.Expect(*row,
                      type != Ability::DieAndProjectile || aims >= static_cast<std::size_t>(ability->Value1),
                      "DieAndProjectile fires {} bullets, but Character/{}.xml has only {} targets for them",
                      ability->Value1, row->PrefabName, aims);
        // Again both directions count: the component and Attack01 must occur together or not at
        // all.
        const bool isRacer = figure->Root().GetBelow<Brisel::MonsterBoss_01>(EVEN_INACTIVE);
        report.Expect(*row, isRacer == (row->MonsterBossAttackType == MonsterBossAttackType::Attack01),
                      "MonsterBossAttackType {} does not fit Character/{}.xml: Attack01 needs the component "
                      "MonsterBoss_01, others must not have it",
                      NameOf(row->MonsterBossAttackType), row->PrefabName);
    }
}
}  // namespace Check
