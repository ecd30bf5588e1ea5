// Blocking overlay over the whole page; shows a loading sign if requested.
#pragma once
#include "engine/core/SceneObject.h"

namespace Brisel {
class TouchBlock : public Engine::Component {
public:
    void SetActive(bool active, bool isShowLoading = false) {
        Owner().SetActive(active);
        loadingObj->SetActive(isShowLoading);
    }

private:
    Engine::Ref<Engine::SceneObject> loadingObj;

    BOOST_DESCRIBE_CLASS(TouchBlock, (Engine::Component), (), (), (loadingObj))
};
}  // namespace Brisel
