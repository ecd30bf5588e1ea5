// A row of stars, of which the first few are lit.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Widgets {
class RatingBarController : public Engine::Component {
public:
    void Init();             // creates the cells once
    void SetValue(int max);  // number of lit stars

private:
    Engine::Ref<Engine::SceneObject> _cellTemplate;
    std::string _checkMarkName;  // name of the lit part inside a cell
    int _numOfStar = 5;
    Engine::Vector2 cellSize;  // 0 0: the cell's own size
    std::vector<Engine::Ref<Engine::SceneObject>> _pool, _checkMarkList;
    bool isInit = false;

    BOOST_DESCRIBE_CLASS(RatingBarController, (Engine::Component), (SetValue), (),
                         (_cellTemplate, _checkMarkName, _numOfStar, cellSize))
};
}  // namespace VelmorGames::Widgets
