// Forwards animation events of the banner's figure to the banner.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class BossTextAni;

class BossTextAniEventController : public Engine::Component {
public:
    void Init(BossTextAni& bossTextAni) { _bossTextAni = &bossTextAni; }
    void TextOn();

private:
    Engine::Ref<BossTextAni> _bossTextAni;

    BOOST_DESCRIBE_CLASS(BossTextAniEventController, (Engine::Component), (TextOn), (), ())
};
}  // namespace Brisel
