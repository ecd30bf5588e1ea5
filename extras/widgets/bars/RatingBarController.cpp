/*
 * Copies the inactive template once for each star, keeps the mark found in each copy, and lights
 * stars by switching those marks.
 */
#include "extras/widgets/bars/RatingBarController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/layout/Layout.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(RatingBarController)

void RatingBarController::Init() {
    if (isInit) return;
    for (int i = 0; i < _numOfStar; ++i) {
        Engine::SceneObject& cell = Owner().AddChild(_cellTemplate->Copy());
        cell.SetActive(true);  // the template is inactive
        cell.transform.SetLocalPosition({});
        cell.transform.SetLocalRotation({});
        cell.transform.SetLocalScale(Engine::Vector3(1, 1, 1));
        _pool.emplace_back(&cell);
        Engine::Ref<Engine::SceneObject> mark = cell.Find(_checkMarkName);
        mark->SetActive(false);
        _checkMarkList.push_back(mark);
        auto* element = cell.Get<Engine::LayoutElement>();
        if (element && cellSize != Engine::Vector2()) element->preferredSize = cellSize;
    }
    isInit = true;
}

void RatingBarController::SetValue(int max) {
    // Makes the call valid before any Init. With five stars, a max of 3 lights indexes 0 to 2; 0
    // or less lights none, and more than five lights all.
    Init();
    for (int i = 0; i < _numOfStar; ++i) _checkMarkList[static_cast<std::size_t>(i)]->SetActive(i < max);
}
}  // namespace VelmorGames::Widgets
