// Asks the store to ask for a review. Whether its dialog really opens is the store's decision, and nobody
// hears of it.
#pragma once
#include "engine/core/Task.h"

namespace VelmorGames::Store {
class StoreReview {
public:
    static void Request() { RequestInAppReviewAsync().Forget(); }
    static Engine::Task<> RequestInAppReviewAsync();
};
}  // namespace VelmorGames::Store
