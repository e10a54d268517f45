#pragma once

#include "engine/animation/skeleton.h"
#include "engine/engine.h"

namespace HalvoGameCommon
{

// A little monster that looks on while the child works, and is glad with it. It stands on its position and is 280 high.
class Onlooker : public Node
{
public:
    static constexpr int kCount = 6;
    static Onlooker* create(int who); // any number

    void sleep();
    void watch();
    void cheer();  // then it watches on
    void wonder(); // after a miss, the same

private:
    void playOnce(const std::string& animation);

    Skeleton* skeleton_ = nullptr;
};

} // namespace HalvoGameCommon
