#include "app/services/SimulatedAdCard.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(SimulatedAdCard)

static constexpr double LONGEST_FRAME = 0.1;  // seconds; ignores the time while the window was hidden

void SimulatedAdCard::OnFrame() {
    if (!answered) return;  // closed in this frame
    _left -= std::min(Engine::App().time.realFrameLength, LONGEST_FRAME);
    textSeconds->SetText(std::to_string(std::max(0, static_cast<int>(std::ceil(_left)))));
    imageRest->fillAmount = static_cast<float>(std::max(0.0, _left / LENGTH));
    if (_left <= 0) Answer(true);
}
}  // namespace Brisel
