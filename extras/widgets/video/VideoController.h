// Controls a video player. It can repeat a range of frames, such as those that cover the whole screen, while
// the game loads behind it.
#pragma once
#include "extras/widgets/video/VideoPlayer.h"

namespace VelmorGames::Widgets {
class VideoController : public Engine::Component {
public:
    bool IsRepeatSection = false;  // repeats the section
    bool IsCoverScreen = false;    // playback has reached the first frame of the section

    bool IsPlaying() const { return video->IsPlaying(); }
    bool IsLooping() const { return video->isLooping; }
    bool IsPrepared() const { return video->IsPrepared(); }
    bool IsDone() const { return _isDone; }
    double Time() const { return video->Time(); }
    std::uint64_t Duration() const;  // whole seconds
    double NTime() const;            // 0 to 1

    void LoadVideo(const std::string& name);
    void PrepareVideo();
    void PlayVideo();
    void StopVideo();
    void PauseVideo();
    void RestartVideo();
    void Seek(float nTime);  // 0 to 1
    void LoopVideo(bool toggle);

    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;

private:
    Engine::Ref<VideoPlayer> video;
    int repeatSectionStartFrame = 38, repeatSectionEndFrame = 82;
    long forceEndFrame = -1;  // -1: none
    bool _isSeeking = false, _isCompletedSeek = false, _isDone = false;
    std::vector<Engine::Subscription> _subscriptions;

    BOOST_DESCRIBE_CLASS(VideoController, (Engine::Component),
                         (PlayVideo, StopVideo, PauseVideo, RestartVideo), (),
                         (video, repeatSectionStartFrame, repeatSectionEndFrame, forceEndFrame))
};
}  // namespace VelmorGames::Widgets
