// Receives the progress while a scene is loaded; unused in Brisel.
#pragma once

namespace VelmorGames::Navigation {
class ILoadingStepper {
public:
    virtual ~ILoadingStepper() = default;
    virtual void StartLoading() = 0;
    virtual void SetLoadingStep(float value) = 0;  // 0 to 1, once a frame
    virtual void FinishLoading() = 0;              // the scene is loaded and initialised, or has failed
};
}  // namespace VelmorGames::Navigation
