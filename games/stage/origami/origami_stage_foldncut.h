#pragma once

#include "games/stage/common/segment_drag.h"
#include "games/stage/origami/origami_stage.h"

namespace HalvoGameCommon::Origami
{

// The child folds the paper, lays shapes on it, cuts them out and sees it open.
class Origami_stage_foldncut : public Origami_stage
{
public:
    bool init(const Problem& problem, Size size);
    void start_game() override;
    bool accepts(const Origami_slot* slot, const Origami_item* item) const override;

private:
    void showIntro();
    void showDashLine(size_t folds);
    void waitFoldDrag();
    void showGuideHandAnimation();
    void showFoldAnimation();

    void onPlaced(Origami_slot* slot) override;
    void onCutStarted() override;
    void onCutFinished(Origami_item* item) override;
    void onAllCut() override;

    OrigamiPaper* paper_ = nullptr;
    DrawNode* dashLine_ = nullptr;
    SegmentDrag* foldHandle_ = nullptr;
    StageButton* undoButton_ = nullptr;
    size_t foldsMade_ = 0;
};

} // namespace HalvoGameCommon::Origami
