#pragma once

#include "games/stage/common/problem_stage.h"
#include "games/stage/common/stage_button.h"
#include "games/stage/decalcomanie/decalcomanie_block.h"
#include "games/stage/decalcomanie/decalcomanie_problems.h"

namespace HalvoGameCommon::Decalcomanie
{

// A pattern on one half of the board, whose mirror image the child paints on the other.
class Decalcomanie_stage : public ProblemStage
{
public:
    bool init(const Problem& problem, Size size);
    void start_game() override;

    bool isOpen() const { return isOpen_; }
    const std::vector<Decalcomanie_block*>& getAnswerBlocks() const { return answerBlocks_; }
    bool isRight(const Decalcomanie_block* block) const;

private:
    void createBoard(Vec2 foot);
    void createHalf(ePlace half, Vec2 foot, Node* markerLayer);
    void createButtons();
    void showProblemBlocks();
    void startTouch();
    void playHere(std::function<void()> then = {});
    void endPlayHere();
    void remindLater();

    void tap(Decalcomanie_block* block);
    void refresh();
    void checkCompleted();
    void enableButtons(bool enabled);
    void endTry();
    void showHint();
    void stopHints();

    Problem problem_;
    std::vector<Decalcomanie_block*> patternBlocks_, answerBlocks_;
    Decalcomanie_block* lastTouchedBlock_ = nullptr;
    bool isOpen_ = false;
    int hintSoundId_ = -1;
    Node *axisLine_ = nullptr, *dashedAxis_ = nullptr;
    std::vector<StageSpine*> starts_;
    StageSpine* playHere_ = nullptr;
    StageButton *refreshButton_ = nullptr, *confirmButton_ = nullptr;
};

} // namespace HalvoGameCommon::Decalcomanie
