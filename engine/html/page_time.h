#pragma once

#include <ctime>

namespace engine
{

// The time that a page may take. The layout library holds each element against each rule, lays out a table anew for
// every one around it and looks through all that floats: a small page could keep it busy for hours.
class PageTime
{
public:
    struct Over {
    };

    void begin() { end_ = std::clock() + kSeconds * CLOCKS_PER_SEC; }
    void end() { end_ = 0; }
    bool isOver() { return end_ && ++questions_ % 256 == 0 && std::clock() > end_; }
    void check()
    {
        if (isOver()) throw Over();
    }

private:
    static constexpr int kSeconds = 2; // of the processor's

    std::clock_t end_ = 0; // 0: there is none
    unsigned questions_ = 0;
};

} // namespace engine
