// Measures the time and the memory allocations of steps. It replaces malloc, so only one source file of a
// program may include it.
#pragma once
#include <fmt/format.h>
#include <GLES3/gl3.h>
#include <algorithm>
#include <chrono>
#include <ctime>
#include <vector>

namespace Measurement {
inline long allocations = 0;  // since the program started
}

#if !__has_feature(address_sanitizer)
// Counts all allocations, including those of libraries such as Box2D.
extern "C" void* __libc_malloc(std::size_t size);
extern "C" void* malloc(std::size_t size) {
    ++Measurement::allocations;
    return __libc_malloc(size);
}
#endif

namespace Measurement {
class Steps {
public:
    template <class F>
    void Run(int count, const F& step) {
        _times.reserve(_times.size() + static_cast<std::size_t>(count));
        const long before = allocations;
        while (count-- > 0) {
            const double begin = CpuTime();
            step();
            _times.push_back(CpuTime() - begin);
        }
        _allocations += allocations - before;
    }

    std::string Summary() {
        double sum = 0;
        for (const double time : _times) sum += time;
        return fmt::format("steps={} median_us={:.1f} p99_us={:.1f} mean_us={:.1f}", _times.size(), Median(),
                           Percentile(99), sum / static_cast<double>(_times.size()));
    }
    double Median() { return Percentile(50); }
    double Percentile(std::size_t percent) {
        std::sort(_times.begin(), _times.end());
        return _times[_times.size() * percent / 100];
    }
    double Longest() const { return *std::max_element(_times.begin(), _times.end()); }
    long Allocations() const { return _allocations; }

private:
    // CPU time of this thread in microseconds: other programs on a busy machine do not count.
    static double CpuTime() {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) * 1e6 + static_cast<double>(time.tv_nsec) / 1e3;
    }

    std::vector<double> _times;
    long _allocations = 0;
};

// Measures drawing, including the GPU's work. Also prints the CPU time, which depends less on the load of the
// machine.
template <class F>
void Frames(int warmUp, const F& draw) {
    constexpr int FRAMES = 300;
    for (int i = 0; i < warmUp; ++i) draw();
    glFinish();
    const auto begin = std::chrono::steady_clock::now();
    const std::clock_t worked = std::clock();
    for (int i = 0; i < FRAMES; ++i) draw();
    glFinish();
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
    fmt::print("frames={} fps={:.0f} mean_frame_us={:.0f} processor_us={:.0f}\n", FRAMES,
               FRAMES / time.count(), time.count() / FRAMES * 1e6,
               static_cast<double>(std::clock() - worked) / CLOCKS_PER_SEC / FRAMES * 1e6);
}
}  // namespace Measurement
