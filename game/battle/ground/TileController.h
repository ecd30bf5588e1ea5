// The tiles of an animated ground. A scene may have none.
#pragma once
#include "game/battle/ground/TileCell.h"

namespace Brisel {
class TileController : public Engine::Component {
public:
    void SetSkin(int stage);
    void PlayAni(int stage);
    void PlayAni(const std::string& aniName);
    void PlayBossWarning() { PlayAni("Boss_Warning"); }
    void PlayBossBg() { PlayAni("Boss_Bg"); }
    void InitPlayAni() {}  // before each change of the floor; tiles keep their look

private:
    std::vector<Engine::Ref<TileCell>> tileCells;
    int _index = 0;  // number of the skin, from 1

    BOOST_DESCRIBE_CLASS(TileController, (Engine::Component), (), (), (tileCells))
};
}  // namespace Brisel
