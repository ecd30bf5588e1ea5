/*
 * Shows a number or a word on an object that is used again and again. The entry points first call
 * Init, which hides whatever the last use left visible, then switch on what they need and shift
 * the object by a small random amount; a dodge skips the shift. Colours changed for critical or
 * fever numbers are restored from a copy that OnCreate takes of the template, so OnCreate has to
 * run before the first number is shown.
 */
#include "game/battle/FloatingDamageController.h"
#include "engine/render/Sprite.h"
#include "engine/render/WorldText.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/run/HeroFlags.h"
#include "packages/utility/Util.h"

namespace Brisel {
using MasterData::CharacterType;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(FloatingDamageController)

namespace {
constexpr int LAYER_OF_HERO = 4, LAYER_OF_MONSTERS = 0;
}

void FloatingDamageController::OnCreate() {
    _sortingGroup = Owner().Get<Engine::SortingGroup>();
    // Copied in the order of textDamages, so that one index selects both a text and its original
    // colour.
    for (const auto& text : textDamages) _colors.push_back(text->color);
}

// Texts of monsters are drawn below the hero, so that the numbers of a crowd do not cover it.
void FloatingDamageController::Init(CharacterType characterType) {
    _sortingGroup->layer = characterType == CharacterType::Hero ? LAYER_OF_HERO : LAYER_OF_MONSTERS;
    // The shared counter grows with each text, so a later one gets a higher order than those
    // before it in the same layer.
    _sortingGroup->order = _inGameManager->damageFloatingOrderIndex++;
    criObj->SetActive(false);
    for (const auto& text : textDamages) text->Owner().SetActive(false);
    for (const auto& label : {textDodge, textInstantDeath, textToleranceSpecialEffectLightning})
        label->SetActive(false);
}

void FloatingDamageController::InitFloatingDamage(CharacterType characterType, int damage, bool isCri,
                                                  bool isDodge) {
    Init(characterType);
    criObj->SetActive(isCri);
    textDodge->SetActive(isDodge);
    if (isDodge) return fan->transform.SetLocalPosition({});  // in the centre, not side by side
    const bool isHero = characterType == CharacterType::Hero;
    // A change of 0 counts as an addition and is shown as "+0".
    FloatingType type = isHero ? FloatingType::HeroAdd : FloatingType::MonsterAdd;
    if (damage < 0) type = isHero ? FloatingType::HeroSub : FloatingType::MonsterSub;
    const auto index = static_cast<std::size_t>(type);
    Engine::WorldText& text = *textDamages[index];
    text.Owner().SetActive(true);
    char number[16];
    // Widened before taking the absolute value, because the magnitude of the smallest int,
    // -2147483648, does not fit in an int.
    const std::int64_t amount = std::abs(static_cast<std::int64_t>(damage));
    const auto end =
        damage < 0 ? fmt::format_to(+number, "{}", amount) : fmt::format_to(+number, "+{}", amount);
    // The buffer has no terminating zero, so the end pointer sets the length. The longest text,
    // "+2147483647", takes 11 of the 16 characters.
    text.SetText({number, end});
    const bool isFever = type == FloatingType::MonsterSub && Helper::HeroFlags::Get().isHeroFever;
    // Colour, alignment, position and scale are set anew for each number, since ShowCritical may
    // have changed them in an earlier use. It therefore has to come after these lines.
    text.color = isFever ? feverColor : _colors[index];
    text.align = Engine::TextAlign::Center;
    text.GetTransform().SetLocalPosition({});
    text.GetTransform().SetLocalScale(Engine::Vector3(1, 1, 1));
    if (isCri) ShowCritical(text, end - number);
    SetRandomPos();
}

// A critical number is larger, in its own colour and right-aligned: it ends at the mark behind it.
void FloatingDamageController::ShowCritical(Engine::WorldText& text, std::ptrdiff_t letters) {
    constexpr float LETTER_WIDTH = 0.5f;  // approximate; relative to the text size
    text.color = criColor;
    text.align = Engine::TextAlign::Right;
    text.GetTransform().SetLocalScale({criScale, criScale, 1});
    // With 3 letters, a text size of 4 and a criScale of 1.5, the width is 3 * 0.5 * 4 * 1.5 = 9.
    // Text and mark then both move right by half of it, 4.5, converted to world units.
    const float width = static_cast<float>(letters) * LETTER_WIDTH * text.size * criScale;
    for (auto* each : {&text.Owner(), criObj.Get()})
        each->transform.SetLocalPosition({width / 2 / Engine::PIXELS_PER_UNIT, 0, 0});
}

void FloatingDamageController::FanOut(int textCount) {
    constexpr Engine::Vector2 PLACES[] = {{0, 0.3f}, {-0.45f, 0}, {0.45f, 0}};
    // The places repeat after three texts: 0 is above, 1 left, 2 right, and 3 is above again.
    fan->transform.SetLocalPosition(PLACES[textCount % std::ssize(PLACES)]);
}

void FloatingDamageController::InitInstantDeath() {
    Init(CharacterType::Monster);
    textInstantDeath->SetActive(true);
    SetRandomPos();
}

void FloatingDamageController::InitToleranceSpecialEffectLightning() {
    Init(CharacterType::Monster);
    textToleranceSpecialEffectLightning->SetActive(true);
    SetRandomPos();
}

void FloatingDamageController::SetRandomPos() {
    // The shift starts from the current position, so the object has to be placed before, and a
    // second call would add to the first.
    const Engine::Vector3 from = GetTransform().Position();
    const float x = from.x + Util::RandomRange(-0.2f, 0.2f);
    GetTransform().SetPosition({x, from.y + Util::RandomRange(0.0f, 0.2f), 0});
}

void FloatingDamageController::OnComplete_Ani() { _inGameManager->Despawn(&Owner()); }
}  // namespace Brisel
