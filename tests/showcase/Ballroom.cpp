/*
 * Connects the parts of the showcase screen: it starts the music, ties switch, language list and
 * dancers to their reactions, and handles the three buttons. The current floor decides the ground
 * and the colours of the dancers.
 */
#include "tests/showcase/Ballroom.h"
#include "engine/core/Application.h"
#include "engine/sound/SoundSystem.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/TweenExt.h"

namespace Showcase {
using namespace Engine;
ENGINE_COMPONENT(Ballroom)

void Ballroom::OnStart() {
    App().Get<SoundSystem>().Play("bgm_01");
    music->onValueChanged.Subscribe(
        *this, [](bool isOn) { App().Get<SoundSystem>().SetMuted(SoundBus::bgm, !isOn); });
    languages->onChoice.Subscribe(*this, [this] { brisel->Say("Hero/FEVER_TEXT_04"); });
    for (Dancer* dancer : dancers->GetAllBelow<Dancer>())
        dancer->onRunDown.Subscribe(*this, [this] { CountCogs(); });
    Decorate();
}

void Ballroom::Decorate() {
    const Floor& now = floor[_floor];
    ground->sprite = now.ground;
    for (Dancer* dancer : dancers->GetAllBelow<Dancer>()) dancer->Dress(now.body, now.eyes);
}

void Ballroom::Click() const { App().Get<SoundSystem>().Play("button_click"); }

void Ballroom::OnClickDash() {
    Click();
    brisel->Dash();
}

void Ballroom::OnClickKey() {
    Click();
    brisel->TurnKey();
}

void Ballroom::OnClickClimb() {
    Click();
    // Goes back to the first floor after the last: with three floors 0, 1, 2, 0. The list must not
    // be empty.
    _floor = (_floor + 1) % floor.size();
    Decorate();
    confetti->Play();
    App().Get<SoundSystem>().Play("stage_clear");
}

void Ballroom::CountCogs() {
    constexpr int REWARD = 25;
    // The text counts up for half a second, but the total changes at once, so a second dancer
    // continues from the right sum.
    VelmorGames::TweenExt::DOTextInt(*cogs, _cogs, _cogs + REWARD, 0.5f);
    _cogs += REWARD;
}
}  // namespace Showcase
