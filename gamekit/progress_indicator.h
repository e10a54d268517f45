#pragma once

#include "engine/engine.h"
#include "engine/widgets/widget.h"

namespace HalvoGameCommon
{

// A ball a problem: solved, at hand or still to come. Problems count from 1.
class ProgressIndicator : public Widget
{
public:
    bool init() override;

    void setMax(int problems);
    void setCurrent(int problem, bool solved); // a solved one shows when a star has flown onto its ball
    void setAutoSuccessAnimation(bool on) { starsFly_ = on; }

private:
    void updateBalls(int problem, bool solved);
    void successAnimation(int problem);
    Vec2 getBallPosition(int problem) const;

    std::vector<Sprite*> balls_;
    bool starsFly_ = true;
};

} // namespace HalvoGameCommon
