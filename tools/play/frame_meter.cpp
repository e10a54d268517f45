#include "tools/play/frame_meter.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <numeric>

#include "engine/scene/director.h"
#include "tools/play/stage_view.h"

static constexpr int kFramesASecond = 60;
static constexpr int kStretch = kFramesASecond / 2;

// The most since the last call
static long takePeakKilobytes()
{
    long peak = 0;
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);) std::sscanf(line.c_str(), "VmHWM: %ld", &peak);
    std::ofstream("/proc/self/clear_refs") << 5;
    return peak;
}

// What other processes do meanwhile doesn't count.
static double getThreadMilliseconds()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

void FrameMeter::run(const std::function<void()>& work)
{
    auto start = std::chrono::steady_clock::now();
    double busy = getThreadMilliseconds();
    work();
    busy_ += getThreadMilliseconds() - busy;
    frame_ += std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

void FrameMeter::endFrame()
{
    run(glFinish);
    // A screen that is built anew, as in another language, starts again under the same name.
    std::string name = StageView::getScreenName();
    const engine::Scene* scene = engine::Director::getInstance()->getRunningScene();
    if (name != shown_ || scene != scene_) {
        shown_ = name;
        scene_ = scene;
        shownFrames_ = 0;
        late_ = 0;
    }
    Screen& screen = screens_[shown_];
    if (shownFrames_++ < kFramesASecond) {
        screen.start = std::max(screen.start, late_ += std::max(0., frame_ - 1000. / kFramesASecond));
        screen.busy = std::max(screen.busy, busy_);
    } else {
        screen.frames.push_back(frame_);
    }
    screen.kilobytes = std::max(screen.kilobytes, takePeakKilobytes());
    frame_ = busy_ = 0;
}

static double getMean(auto begin, auto end)
{
    return begin == end ? 0 : std::accumulate(begin, end, 0.) / double(end - begin);
}

static double getWorstStretch(const std::vector<double>& frames)
{
    double worst = 0;
    for (auto first = frames.begin(); frames.end() - first >= kStretch; ++first)
        worst = std::max(worst, getMean(first, first + kStretch));
    return worst;
}

void FrameMeter::print() const
{
    for (const auto& [name, screen] : screens_) {
        const auto& frames = screen.frames;
        std::printf("%7.1f%7.1f%7.0f%7.0f%7.0f%7ld  %s\n", getWorstStretch(frames),
                    getMean(frames.begin(), frames.end()), frames.empty() ? 0 : std::ranges::max(frames), screen.start,
                    screen.busy, screen.kilobytes / 1024, name.c_str());
    }
}
