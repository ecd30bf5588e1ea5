// Plays sound on the machine's sound device. While there is none, or it has been unplugged, the sounds pass
// unheard, so that each still ends when it should.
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

    void Pass(double seconds);  // once a frame
    void SetPaused(bool paused) override;
    void OnDeviceAdded();
    void OnDeviceRemoved(unsigned id);
    // Why nothing can be heard; told once.
    std::string TakeFault() { return std::exchange(_fault, {}); }

private:
    void Open();
    void Close();

    SoundSource* _source = nullptr;
    unsigned _device = 0;  // 0: none
    int _pauses = 0;       // the player is away, an ad stands in front: all must be over
    std::string _fault;
};
}  // namespace Engine
