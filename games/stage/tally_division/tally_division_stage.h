#pragma once

#include "games/stage/common/answer_pad.h"
#include "games/stage/common/problem_stage.h"
#include "games/stage/tally_division/tally_division_scale.h"

namespace HalvoGameCommon::TallyDivision
{

// The child sweeps tallies together, shares them out onto the plates and keys how many each plate got.
class TallyDivision_stage : public ProblemStage
{
public:
    bool init(const Problem& problem, Size size);
    void start_game() override;
    void show_stage_ending(std::function<void()> then) override;

    const Problem& getProblem() const { return problem_; }
    bool isSharing() const { return started_ && !ended_ && !keypadMode_ && !dragging_; }
    bool isAsking() const { return numberPad_->isShown(); }

private:
    void createRoom();
    void createEquation();
    void createScale();
    void createTally();
    void createKeypad();

    void processDrag();
    void checkCollideTally(Vec2 worldPoint);
    void processDragend();
    void processDragendMoveToScale(TallyDivision_scale* scale);
    void processDragendNext();
    void processReturnWrongTally(TallyDivision_scale* scale);

    void changeGamemodeKeypad();
    void changeGamemodeGame();
    void moveBoard(bool toKeypad);
    void processCorrect();

    Problem problem_;
    bool started_ = false, ended_ = false, keypadMode_ = false, dragging_ = false;
    Node *root_ = nullptr, *dimLayer_ = nullptr, *lightBand_ = nullptr, *tray_ = nullptr, *equation_ = nullptr;
    Button* answerButton_ = nullptr;
    Label *dividendLabel_ = nullptr, *divisorLabel_ = nullptr, *answerLabel_ = nullptr;
    std::vector<TallyDivision_scale*> scales_;
    std::vector<Tally*> tallies_, gathered_;
    StageSpine* group_ = nullptr; // counts what the finger holds
    AnswerPad* numberPad_ = nullptr;
};

} // namespace HalvoGameCommon::TallyDivision
