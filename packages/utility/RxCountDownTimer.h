// A clock that counts down in game time and tells the seconds left, rounded up to whole periods, at the end
// of each period, and 0 at its own end.
// For games to come: Brisel waits with Engine::Delay.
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
    // The clock's own token is cancelled with the given one, and when the clock ends or is stopped.
    virtual void Start(Engine::CancellationToken cancellationToken = {});
    void Stop();  // tells nothing more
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
    float _leftTime = 0, _prevTime = 0, _period = 1;  // seconds; _prevTime was left when it last told
    bool _isPaused = false;
    std::optional<Engine::Referable> _run;  // the one under way: another after each start, none once stopped
};
}  // namespace VelmorGames::Utility
