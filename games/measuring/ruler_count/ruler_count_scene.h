#pragma once

#include "games/measuring/common/ruler_scene.h"
#include "games/measuring/ruler_count/ruler_count_problems.h"

namespace HalvoGameCommon
{
class IdleTimer;
}

namespace HalvoGameCommon::RulerCount
{

class MeasuringBoard;

// Measure It: how many clips, coins, blocks or erasers long is it? The child lays one along it again and again, and
// types the count.
class RulerCountScene : public RulerScene
{
public:
    bool init() override;

    MeasuringBoard* getBoard() const { return board_; }

private:
    size_t loadProblems() override;
    void setProblem() override;
    const ProblemStruct& getProblem() const { return problems_[getIndex()]; }
    void addSentences();
    Vec2 getSentencesPlace() const;
    float getShiftFromKeypad() const;
    void addBoard();

    void onAllPlaced();
    void prompt();
    ProblemSubNode* findOpenSentence() const;

    std::vector<ProblemStruct> problems_;
    MeasuringBoard* board_ = nullptr;
    Node* container_ = nullptr;
    std::vector<ProblemSubNode*> sentences_;
    IdleTimer* idle_ = nullptr;
};

} // namespace HalvoGameCommon::RulerCount
