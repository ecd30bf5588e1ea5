// A box of the shop that opens. Its motion calls OnEvent_Open when the lid is up; whoever shows the prize is
// named in the template:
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
    void OnEvent_Drop() {}

private:
    Engine::Ref<Engine::Image> imageCloseBox, imageBoxKey, imageBoxKeyScale, imageOpenBoxBack,
        imageOpenBoxFront;
    Engine::EventBinding didOpen;

    BOOST_DESCRIBE_CLASS(GachaBoxAniController, (Engine::Component), (OnEvent_Open, OnEvent_Drop), (),
                         (imageCloseBox, imageBoxKey, imageBoxKeyScale, imageOpenBoxBack, imageOpenBoxFront,
                          didOpen))
};
}  // namespace Brisel
