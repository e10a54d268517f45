#pragma once

#include <functional>
#include <string>
#include <vector>

namespace HalvoGameCommon
{

// The device's own reader of written numbers, where it has one. It is shown pictures.
class HandWriteTensorFlow
{
public:
    struct Candidate {
        std::string label;
        float confidence; // above 0
        bool operator==(const Candidate&) const = default;
    };
    using Candidates = std::vector<Candidate>; // the surest first

    static HandWriteTensorFlow* getInstance();

    // Whether it has read the sample right.
    bool isReady() const { return ready_; }
    void initWithSampleImage(std::function<void(bool ready)> done);

    void start(int mode, std::function<void(bool started)> done);
    void recognitionHandWriteImage(const std::string& path, int width, int height,
                                   std::function<void(const Candidates&)> done);

    // "7,0.93;1,0.04"; anything else in it is passed over.
    static Candidates parse(const std::string& result);

private:
    HandWriteTensorFlow() = default;

    bool ready_ = false;
};

} // namespace HalvoGameCommon
