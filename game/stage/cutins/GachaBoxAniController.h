// Animation of a shop box that opens. When the lid is up, the animation calls OnEvent_Open, which calls the
// method that the template names:
//
//     <GachaBoxAniController … didOpen="SomePopup.OnBoxIsOpen"/>
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "engine/templates/Fields.h"

namespace Brisel {
class GachaBoxAniController : public Engine::Component {
public:
    void SetBoxName(const std::string& boxName);
    void OnEvent_Open() { didOpen(); }
    void OnEvent_Drop() {}  // the animation also reports this event

private:
    Engine::Ref<Engine::Image> imageCloseBox, imageBoxKey, imageBoxKeyScale, imageOpenBoxBack,
        imageOpenBoxFront;
    Engine::EventBinding didOpen;

    BOOST_DESCRIBE_CLASS(GachaBoxAniController, (Engine::Component), (OnEvent_Open, OnEvent_Drop), (),
                         (imageCloseBox, imageBoxKey, imageBoxKeyScale, imageOpenBoxBack, imageOpenBoxFront,
                          didOpen))
};
}  // namespace Brisel
