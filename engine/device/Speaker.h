// Plays sound on the machine's sound device. The sound server of the desktop moves it to another device if
// that one is unplugged. Without any device the samples are skipped, so that sounds still end in time.
#pragma once
#include <string>
#include "engine/device/SoundOutput.h"

namespace Engine {
class Speaker : public SoundOutput {
public:
    Speaker() = default;
    Speaker(const Speaker&) = delete;
    ~Speaker() override;
    bool Start(SoundSource& source) override;
    void Stop() override;
    void Began(std::string_view) override {}

    void AdvanceTime(double seconds);  // call once a frame: skips samples while there is no device
    void SetPaused(bool paused) override;
    // Returns why there is no sound, only once; otherwise empty.
    std::string TakeProblem() { return std::exchange(_problem, {}); }

private:
    SoundSource* _source = nullptr;
    unsigned _device = 0;  // 0: none
    int _pauses = 0;       // number of reasons to be silent: the game is paused, or covered by an ad
    std::string _problem;
};
}  // namespace Engine
