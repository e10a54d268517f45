#pragma once

#include <optional>

namespace HalvoGameCommon::Tracing
{

// Scratches while the finger gets on, and for a few frames more.
class PencilSound
{
public:
    void update(bool isMoving); // each frame
    void stop();

private:
    float level_ = 0, activity_ = 0;
    std::optional<int> playing_;
};

} // namespace HalvoGameCommon::Tracing
