// A row of stars of which the first few are lit.
// For games to come.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Widgets {
class RatingBarController : public Engine::Component {
public:
    void Init();             // makes the cells, once
    void SetValue(int max);  // that many are lit

private:
    Engine::Ref<Engine::SceneObject> _cellTemplate;
    std::string _checkMarkName;  // of the lit part inside a cell
    int _numOfStar = 5;
    Engine::Vector2 cellSize;  // 0 0: as the cell has it
    std::vector<Engine::Ref<Engine::SceneObject>> _pool, _checkMarkList;
    bool isInit = false;

    BOOST_DESCRIBE_CLASS(RatingBarController, (Engine::Component), (SetValue), (),
                         (_cellTemplate, _checkMarkName, _numOfStar, cellSize))
};
}  // namespace VelmorGames::Widgets
