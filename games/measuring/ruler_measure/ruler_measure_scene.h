#pragma once

#include "games/measuring/common/ruler_scene.h"
#include "games/measuring/ruler_measure/ruler_measure_problems.h"

namespace HalvoGameCommon::RulerMeasure
{

class PlayArea;

// Ruler: the child measures one to three things in centimetres or inches, types their lengths, and then answers up to
// two questions about them.
class RulerMeasureScene : public RulerScene
{
public:
    bool init() override;
    void update(float seconds) override;

    const ProblemStruct& getProblem() const { return problems_[getIndex()]; }
    PlayArea* getPlayArea() const { return area_; }

private:
    size_t loadProblems() override;
    void setProblem() override;
    static ProblemSubNode::Style createAnswerStyle();

    void measureSuccess();
    void showFollowUp(size_t index);
    ProblemSubNode* createFollowUp(const FollowUp& followUp, Node* panel);

    std::vector<ProblemStruct> problems_;
    PlayArea* area_ = nullptr;
    Node* panel_ = nullptr; // of the follow-up that shows
    float elapsed_ = 0;
};

} // namespace HalvoGameCommon::RulerMeasure
