// Asks the store to show its review dialog. The store decides whether it appears, and does not report that.
#pragma once
#include "engine/core/Task.h"

namespace VelmorGames::Store {
class StoreReview {
public:
    static void Request() { RequestInAppReviewAsync().Forget(); }
    static Engine::Task<> RequestInAppReviewAsync();
};
}  // namespace VelmorGames::Store
