#pragma once

#include <vector>

#include "gamekit/halvo_game_scene.h"

namespace HalvoGameCommon
{
class Onlooker;
class TraceField;
class TutorialMaskCC;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::Tracing
{

class HockeyField;

// Number Tracing: the child traces a numeral. Beside it glide as many pucks, to be counted by whoever likes; in level 0
// a hand has them counted first.
class NumberTracingScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    bool isOpen() const { return isOpen_; }
    TraceField* getTraceField() const { return traceField_; }
    HockeyField* getPuckField() const { return puckField_; }

private:
    void showProblem();
    void layBoard(int number);
    void sendPucks();
    void guideOn();

    void onTraced();
    void onCorrect();

    std::vector<int> numbers_;
    size_t problem_ = 0;
    bool isOpen_ = false; // the problem can be solved

    HockeyField* puckField_ = nullptr;
    Node* board_ = nullptr;
    Onlooker* onlooker_ = nullptr;
    float boardLeft_ = 0;
    TraceField* traceField_ = nullptr;
    TutorialMaskCC* guide_ = nullptr;
};

} // namespace HalvoGameCommon::Tracing
