// The screen of the showcase: clockwork monsters dance on a dial with Brisel among them, above a panel with
// buttons and the list of languages. It uses the engine in the same way as the game.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Text.h"
#include "packages/widgets/toggles/VNToggle.h"
#include "tests/showcase/Brisel.h"
#include "tests/showcase/LanguageList.h"

namespace Showcase {
struct Floor {
    Engine::Asset<Engine::Sprite> ground;
    Engine::Color body, eyes;  // of the monsters
};
BOOST_DESCRIBE_STRUCT(Floor, (), (ground, body, eyes))

class Ballroom : public Engine::Component {
public:
    void OnStart() override;
    void OnClickDash();
    void OnClickKey();
    void OnClickClimb();  // next floor
    void CountCogs();     // called when a dancer has run down

private:
    void Decorate();
    void Click() const;

    Engine::Ref<Engine::SceneObject> dancers;
    Engine::Ref<Brisel> brisel;
    Engine::Ref<Engine::SpriteRenderer> ground;
    Engine::Ref<Engine::Particles> confetti;
    Engine::Ref<Engine::Text> cogs;
    Engine::Ref<VelmorGames::Widgets::VNToggle> music;
    Engine::Ref<LanguageList> languages;
    std::vector<Floor> floor;
    std::size_t _floor = 0;
    int _cogs = 0;

    BOOST_DESCRIBE_CLASS(Ballroom, (Engine::Component), (), (OnClickDash, OnClickKey, OnClickClimb),
                         (dancers, brisel, ground, confetti, cogs, music, languages, floor))
};
}  // namespace Showcase
