// One item from a box. Its icon grows with an animation; rare items shine in the colour of their grade.
#pragma once
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "game/tables/Forward.h"

namespace Brisel {
enum class GachaMode { One, Multi };

class ShopGachaResultEquipmentIconInfo : public Engine::Component {
public:
    void Init();  // hides everything
    void SetData(const MasterData::HeroEquipmentTable& item, GachaMode mode);

private:
    void PlayEffectAni(bool active, int grade = 0);
    void OnComplete_Ani(const MasterData::HeroEquipmentTable& item, GachaMode mode);

    Engine::Ref<Engine::SceneObject> iconObj, infoObj, particleImage;
    Engine::Ref<Engine::Image> imageGrade, imageIcon;
    Engine::Ref<Engine::Text> textName;
    Engine::Ref<Engine::TweenAnimation> aniEdgeLoopGrade4, aniEdgeLoopGrade5;

    BOOST_DESCRIBE_CLASS(ShopGachaResultEquipmentIconInfo, (Engine::Component), (), (),
                         (iconObj, infoObj, particleImage, imageGrade, imageIcon, textName, aniEdgeLoopGrade4,
                          aniEdgeLoopGrade5))
};
}  // namespace Brisel
