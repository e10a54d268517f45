#pragma once

#include "games/stage/common/stage_spine.h"
#include "games/stage/origami/origami_problems.h"
#include "games/stage/origami/paper_drawing.h"

namespace HalvoGameCommon::Origami
{

// A shape in the tray, in the hand or on the paper, with the scissors that cut it out. Its position is the figure's
// middle, which for a half lies on the fold.
class Origami_item : public Node
{
public:
    enum class Look { frame, dashedLine, cuttingLine, none };

    bool init(const Piece& piece);
    void show(Look look);
    void startDragging();
    void cancelDragging();

    void waitSpineCutting(std::function<void()> onStart, std::function<void()> onDone);
    void undoSpineCutting();
    bool waitsForCut() const { return scissors_->isVisible() && !cutStarted; }
    Node* getScissors() const { return scissors_; }

    Piece piece;
    Node* hitArea = nullptr;
    Vec2 homePosition;
    bool inSlot = false, cutStarted = false, cutFinished = false;

private:
    void addScissors();
    void startSpineCutting();

    Node *frame_ = nullptr, *scissors_ = nullptr;
    DrawNode *dashedLine_ = nullptr, *cuttingLine_ = nullptr;
    StageSpine* blades_ = nullptr;
    std::vector<Vec2> cuttingWay_;
    std::function<void()> onCutStart_, onCutDone_;
};

} // namespace HalvoGameCommon::Origami
