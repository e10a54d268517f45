#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// A clock with hands, at first at twelve. Its position is its centre.
class ClockFace : public Node
{
public:
    struct Look {
        std::string face, hourHand, minuteHand; // the hands are drawn pointing at twelve
        std::string cap = "";                   // over their pivot
        Vec2 pivot{0.5f, 0.5f};                 // in a hand's picture
        float handScale = 1;
        bool ticks = false; // while it turns
    };
    static ClockFace* create(const Look& look) { return make<ClockFace>(look); }
    bool init(const Look& look);

    void setTime(int hour, int minute);
    // From twelve, with a round of the minute hand for every hour.
    void turnTo(int hour, int minute, float seconds = 2, std::function<void()> done = {});

    void onExit() override;

private:
    static constexpr int kSilent = -1;
    Sprite* addPicture(const std::string& picture, const std::string& name);
    void stopTicking();

    Sprite *hourHand_ = nullptr, *minuteHand_ = nullptr;
    bool ticks_ = false;
    int ticking_ = kSilent;
};

} // namespace HalvoGameCommon
