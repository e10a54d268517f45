#pragma once

#include <array>
#include <string>

#include "engine/engine.h"

// The robot of true or false. Each wrong answer costs it one of its battery's three bars. It
// lies at the origin of the play area.
class PracticeSubviewRobot : public Node
{
public:
    static PracticeSubviewRobot* create() { return make<PracticeSubviewRobot>(); }
    bool init() override;
    int getGauge() const { return gauge_; }

    void setReactionIdle();
    void setReactionCorrect();
    void setFixingAnswer();     // shines its beam, until the next reaction
    int setReactionIncorrect(); // the seconds it takes
    void setDischarge();

private:
    void setDefaultPosition();
    void setLook(const std::string& picture);
    void moveShadow(float seconds, float scale, int opacity);
    void setRobotShadowFloatUp(float seconds) { moveShadow(seconds, 0.7f, 100); }
    void setRobotShadowFloatDown(float seconds) { moveShadow(seconds, 0.5f, 255); }
    void showBars(int count);
    void setSteam();

    Size area_;
    float robotScale_ = 1;
    int gauge_ = 3;
    Sprite *body_ = nullptr, *shadow_ = nullptr, *battery_ = nullptr, *beam_ = nullptr;
    std::array<Sprite*, 3> bars_{}, puffs_{};
};
