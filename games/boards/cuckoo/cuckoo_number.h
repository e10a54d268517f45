#pragma once

#include "games/boards/cuckoo/cuckoo_hole.h"

namespace HalvoGameCommon::Cuckoo
{

// A number pad that lights up.
class CuckooNumber : public CuckooHole
{
public:
    static CuckooNumber* create(int number);
    // A light runs along the sequence three times.
    static float getRunningLightSeconds(int sequenceLength);

    void peekAnswer(float delay) override;
    void onPressed() override;
    void onUnpressed() override;
    void onTouchInOrder() override;
    void onTouchOutOfOrder() override;
    void onTouchMiss() override;
    void celebrate(int sequenceLength) override;

private:
    struct Fade {
        bool on;
        float seconds;
        enum { bounces, slowAtFirst, slowAtLast } pace;
    };
    static constexpr Fade kTurnOn{true, 0.3f, Fade::bounces}, kTurnOff{false, 0.2f, Fade::slowAtLast};

    void shine(Sprite* light, const std::vector<Fade>& fades); // the digit's colour follows
    void click();

    Sprite *background_ = nullptr, *light_ = nullptr, *wrongLight_ = nullptr, *digit_ = nullptr;
};

} // namespace HalvoGameCommon::Cuckoo
