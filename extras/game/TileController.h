// The tiles of an animated ground. The ground of this game is a picture.
#pragma once
#include "extras/game/TileCell.h"

namespace Brisel {
class TileController : public Engine::Component {
public:
    void SetSkin(int stage);
    void PlayAni(int stage);
    void PlayAni(const std::string& aniName);
    void PlayBossWarning() { PlayAni("Boss_Warning"); }
    void PlayBossBg() { PlayAni("Boss_Bg"); }
    void InitPlayAni() {}  // call before each change of the floor; tiles keep their look

private:
    std::vector<Engine::Ref<TileCell>> tileCells;
    int _index = 0;  // number of the skin, from 1

    BOOST_DESCRIBE_CLASS(TileController, (Engine::Component), (), (), (tileCells))
};
}  // namespace Brisel
