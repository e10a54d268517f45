#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace engine
{
class Scene;
}

// How long each screen's frames take, drawing included, and how much memory the process needs meanwhile.
class FrameMeter
{
public:
    void run(const std::function<void()>& work); // a part of the next frame
    void endFrame();
    void print() const; // a line a screen, with the columns that "play --help" tells

private:
    struct Screen {
        std::vector<double> frames; // after the first second
        double start = 0, busy = 0; // of the slowest one; the main thread's longest work on a frame of it
        long kilobytes = 0;
    };
    std::map<std::string, Screen> screens_;
    std::string shown_;
    const engine::Scene* scene_ = nullptr; // only compared
    int shownFrames_ = 0;
    double frame_ = 0, busy_ = 0, late_ = 0;
};
