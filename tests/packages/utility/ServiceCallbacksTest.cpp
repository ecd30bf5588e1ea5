/*
 * Checks two promises about callbacks from services: waiting for them costs no memory in frames,
 * and they reach the game only in a frame of the application they were made for. The first test
 * counts calls of the global operator new over 200 frames, before and during a pending ad load,
 * and compares the two counts. The second calls wrapped functions from another thread, then again
 * after their application has ended.
 */
#include <gmock/gmock.h>
#include <cstdlib>
#include <new>
#include <thread>
#include "packages/services/ads/MediationManager.h"
#include "packages/utility/ServiceCallbacks.h"
#include "tests/Play.h"

namespace {
// Stays 0 if the operators below are left out, so both measurements are then 0.
std::size_t allocations = 0;  // memory allocations of this program
}  // namespace

#if !__has_feature(address_sanitizer)  // AddressSanitizer brings its own
void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
#endif

using namespace VelmorGames;

TEST(ServiceCallbacks, AllocateNothingInFramesWhileAdsLoad) {
    Play play;
    const auto allocationsInFrames = [&play] {
        play.Frames(20);  // until one-time allocations are done
        const std::size_t before = allocations;
        play.Frames(200);
        return allocations - before;
    };
    // Measured before any ads exist, so allocations that the frames make anyway are in both
    // numbers and cancel out.
    const std::size_t without = allocationsInFrames();
    // Must outlast the 220 frames measured below; the check for Loading confirms that it did.
    play.device.Services().ads.delay = 5;
    MediationManager mediation;
    mediation.InitializeAsync({{"video", AdFormat::RewardedVideo}}).Forget();
    while (!mediation.Initialized()) play.Frames(1);
    EXPECT_EQ(allocationsInFrames(), without);
    EXPECT_EQ(mediation.GetLoadState(AdFormat::RewardedVideo), PageLoadState::Loading);
    play.Run(5);
    EXPECT_EQ(mediation.GetLoadState(AdFormat::RewardedVideo), PageLoadState::Ready);
}

TEST(ServiceCallbacks, RunOnMainThreadAndNeverAfterShutdown) {
    Engine::SimulatedPhone device;
    std::string received;
    std::function<void(const std::string&)> once, always;
    {
        Engine::Application app(device);
        once = ServiceCallbacks::Once<const std::string&>(
            [&received](const std::string& text) { received += text; });
        always = ServiceCallbacks::Always<const std::string&>(
            [&received](const std::string& text) { received += text; });
        // Joined before the checks, so both threads never touch the text at the same time.
        std::thread([&] {
            for (const char* text : {"a", "b"}) once(text), always(text);
        }).join();
        EXPECT_EQ(received, "");
        app.RunFrame();
        // The first wrapper passes on only "a", the second passes on "a" and "b".
        EXPECT_EQ(received, "aab");
        // No frame follows before the application ends, so this call must be dropped and not kept
        // for the next application.
        always("late");
    }
    Engine::Application restarted(device);
    always("later");
    restarted.RunFrame();
    EXPECT_EQ(received, "aab");
}
