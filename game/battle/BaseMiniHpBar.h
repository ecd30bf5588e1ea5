// The small health bar above a character. The front part jumps to the new value, the back part follows in
// 0.2 s. The hero is defeated only when the back part reaches zero, so healing in time saves it.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class BaseCharacter;

class BaseMiniHpBar : public Engine::Component {
public:
    void Init(BaseCharacter& baseCharacter) { _baseCharacter = &baseCharacter; }
    void InitHp();  // full; the character's startHp is the maximum
    void SetMaxHp(int maxHp) { _maxHp = static_cast<float>(maxHp); }
    void SetHpRate(float hpRate) { SetHp(_maxHp * hpRate / 100); }
    void SetHp(float hp);

    void OnCreate() override;

private:
    void OnComplete_Move();

    enum { FRONT, BACK };
    std::vector<Engine::Ref<Engine::SpriteRenderer>> spriteHpBars;
    Engine::Ref<BaseCharacter> _baseCharacter;
    float _moveTime = 0.2f;
    float _maxHpScale = 1;  // width of a full bar, from the template
    float _maxHp = 0;

    BOOST_DESCRIBE_CLASS(BaseMiniHpBar, (Engine::Component), (), (), (spriteHpBars))
};
}  // namespace Brisel
