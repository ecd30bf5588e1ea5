// A countdown in game time. At the start and after each period, it reports the seconds left, rounded up to
// whole periods; at the end, 0.
// Brisel uses Engine::Delay instead.
//
//     RxCountDownTimer clock(30);
//     clock.Observable().Subscribe(*this, [this](float left) { … });
//     clock.Start();
#pragma once
#include <optional>
#include "engine/core/Reactive.h"
#include "engine/core/Task.h"

namespace VelmorGames::Utility {
class RxCountDownTimer : public Engine::TaskOwner {
public:
    float TimeScale = 1;

    RxCountDownTimer() = default;
    explicit RxCountDownTimer(int countTime, float period = 1) { Create(countTime, period); }
    virtual ~RxCountDownTimer() { Dispose(); }

    virtual void Create(int countTime, float period = 1);
    // CancellationToken() is cancelled with the given token, and when the countdown ends or is stopped.
    virtual void Start(Engine::CancellationToken cancellationToken = {});
    void Stop();  // reports nothing more
    void Pause() { _isPaused = true; }
    void Resume() { _isPaused = false; }
    void AddTime(float seconds);
    void Dispose();

    Engine::Event<float>& Observable() { return _counted; }
    Engine::Event<>& Completed() { return _completed; }
    Engine::Event<float>& AddTimeObservable() { return _timeAdded; }
    Engine::CancellationToken CancellationToken() const { return _cts.Token(); }
    float LeftTime() const { return _leftTime; }

private:
    Engine::Task<> Run(Engine::CancellationToken outer);
    void Advance();

    Engine::Event<float> _counted, _timeAdded;
    Engine::Event<> _completed;
    Engine::CancellationSource _cts;
    float _leftTime = 0, _prevTime = 0, _period = 1;  // seconds; _prevTime: time left at the last report
    bool _isPaused = false;
    std::optional<Engine::Referable> _run;  // the current run; replaced by each Start, reset by Stop
};
}  // namespace VelmorGames::Utility
