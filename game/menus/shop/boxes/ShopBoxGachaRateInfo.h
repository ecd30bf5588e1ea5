// A grade and its chance.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
// Shows one line of the rate popup: SetData turns a grade number and its rate into a background
// sprite, a grade name and a percentage.
class ShopBoxGachaRateInfo : public Engine::Component {
public:
    void SetData(int grade, int rate);

private:
    Engine::Ref<Engine::Image> imageGrade;
    Engine::Ref<Engine::Text> textGrade, textRate;

    BOOST_DESCRIBE_CLASS(ShopBoxGachaRateInfo, (Engine::Component), (), (), (imageGrade, textGrade, textRate))
};
}  // namespace Brisel
