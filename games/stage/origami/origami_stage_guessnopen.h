#pragma once

#include "games/stage/origami/origami_stage.h"

namespace HalvoGameCommon::Origami
{

// The child cuts a paper that is folded twice, and shows on an open one where its holes will be.
class Origami_stage_guessnopen : public Origami_stage
{
public:
    bool init(const Problem& problem, Size size);
    void start_game() override;
    bool accepts(const Origami_slot*, const Origami_item*) const override { return true; }

private:
    void createProblem(PaperColor color);
    void createOption(PaperColor color);
    void onCutFinished(Origami_item* item) override;
    void onAllCut() override;
    void showOptionPaper();

    void onPlaced(Origami_slot* slot) override;
    void enableButtons(bool enabled);
    void onButtonClickedUndo();
    void onButtonClickedCheck();

    StageButton *undoButton_ = nullptr, *checkButton_ = nullptr;
    Node *problemBoard_ = nullptr, *previewBackground_ = nullptr;
    DrawNode *boardDashLines_ = nullptr, *foldDashLine_ = nullptr, *optionDashLine_ = nullptr, *optionHoles_ = nullptr;
    OrigamiPaper *problemPaper_ = nullptr, *optionPaper_ = nullptr;
    std::vector<Origami_item*> problemItems_;
};

} // namespace HalvoGameCommon::Origami
