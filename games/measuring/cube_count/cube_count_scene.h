#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/measuring/cube_count/solid.h"

namespace engine
{
class Slider;
}

namespace HalvoGameCommon::CubeCount
{

class CubeCountNumberPad;
class SolidView;

// Cube Count: how many cubes? Two sliders turn the solid, so that the hidden ones show. Each problem takes one answer,
// right or wrong.
class CubeCountScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    int getAnswer() const { return int(problems_[problemIndex_].cubes.size()); }
    bool isOpen() const { return isOpen_; }

private:
    float addPad(); // the width that it takes
    void addModelArea(float left, float width);
    Slider* addSlider(const std::string& name, Vec2 position);
    void turn(Slider* moved);

    void setProblem();
    void openProblem();
    void setOpen(bool open);
    void checkAnswer(const std::string& entry);
    void nextProblem();

    std::vector<Solid> problems_;
    size_t problemIndex_ = 0;
    bool isOpen_ = false;

    CubeCountNumberPad* pad_ = nullptr;
    SolidView* view_ = nullptr;
    Slider *yawSlider_ = nullptr, *tiltSlider_ = nullptr;
    int yawStep_ = 0, tiltStep_ = 0; // that were heard last
};

} // namespace HalvoGameCommon::CubeCount
