#pragma once

#include "gamekit/dragging/item_drag_control.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/speech/clip_chain.h"
#include "games/drills/equation_maker/equation_maker_object.h"

namespace HalvoGameCommon::EquationMaker
{

// Equation Maker: an equation with gaps, and cards on a wooden panel. A card snaps into its gap as it passes over it;
// letting go after passing over another gap is a miss. The finished equation is read out.
class EquationMakerScene : public HalvoGameScene
{
public:
    struct Gap {
        Node* slot = nullptr;
        EquationMakerObject* hint = nullptr; // the card that belongs there
        size_t place = 0;                    // in the row
    };

    bool init() override;
    void prepareStart() override;
    void handleQuit() override { speech_->stop(); }
    bool showHint() override;
    void hideHint() override;

    const std::vector<Gap>& getGaps() const { return gaps_; } // those still open
    const std::vector<EquationMakerObject*>& getPanel() const { return panel_; }
    bool isOpen() const { return drag_->isDragEnabled(); }

private:
    const Problem& getProblem() const { return problems_[problem_]; }
    void addBackground();
    void setUpDragging();

    void setProblem();
    void addRow(const std::vector<Item>& items, float y, float cardWidth);
    EquationMakerObject* addCard(const Item& item, Vec2 position);
    void setGameStart(float pitch);

    bool checkSnap(const sItemDrag_item& held, Node* slot);
    void fill(Node* slot, EquationMakerObject* card);
    void runSolveEffect();
    void showSpokenCard(int clip);
    void raiseSea();
    void runSolveEffectFinished();

    std::vector<Problem> problems_;
    size_t problem_ = 0;
    bool crossedWrongGap_ = false;
    float panelHeight_ = 0;

    Node* board_ = nullptr; // all that belongs to one problem
    ItemDragControl* drag_ = nullptr;
    ClipChain* speech_ = nullptr;
    std::vector<Gap> gaps_;
    std::vector<EquationMakerObject*> panel_, lastRow_;
};

} // namespace HalvoGameCommon::EquationMaker
