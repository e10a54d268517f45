/*
 * Holds the state of touches, slots, tray and timers, and calls the derived class back at fixed
 * points. A derived class calls initStage first. It then uses showItem to open placing and
 * processCutting to have shapes cut, in whichever order its game needs, and ends with finish.
 */
#pragma once

#include "games/stage/common/guide_hand.h"
#include "games/stage/common/problem_stage.h"
#include "games/stage/common/stage_button.h"
#include "games/stage/origami/origami_paper.h"
#include "games/stage/origami/origami_slot.h"

namespace HalvoGameCommon::Origami
{

// The paper's middle in the stage's coordinates. Places, folds and holes are given relative to it.
inline constexpr Vec2 kPaperMiddle{1118, 824};

// What both kinds of problem have: the tray, dragging shapes onto the paper, cutting them out, and the hints for that.
class Origami_stage : public ProblemStage
{
public:
    void onExit() override;

    bool isPlacing() const { return isPlacing_ && !draggedItem_; }
    const std::vector<Origami_item*>& getItems() const { return items_; }
    const std::vector<Origami_slot*>& getSlots() const { return slots_; }
    // takes asks this only about a free slot, for the hatching, the drop and the hints alike.
    virtual bool accepts(const Origami_slot* slot, const Origami_item* item) const = 0;

protected:
    // The order is the depth: the hand lies above the tray, and the tray above the slots.
    enum { kPaperZ, kPreviewZ, kSlotZ, kTrayZ, kHandZ };

    void initStage(const Problem& problem, Size size, const Polygon& paper, Color hatch);
    StageButton* addButton(const std::string& name, Vec2 corner, std::function<void()> clicked);

    void showItem(); // the tray slides in, and placing begins
    void startPlacing();
    void stopPlacing();
    // Called after landing, when placedItem is set and the hand is empty again.
    virtual void onPlaced(Origami_slot* slot) = 0;
    bool areSlotsFilled() const;
    void sendItemsHome();

    void processCutting(std::vector<Origami_item*> items);
    void stopCutting();
    virtual void onCutStarted() {}
    virtual void onCutFinished(Origami_item* item) = 0;
    // Follows the last shape's onCutFinished by half a second.
    virtual void onAllCut() = 0;

    void finish();

    Problem problem_;
    GuideHand* guideHand_ = nullptr;

private:
    void createTray();
    bool takes(const Origami_slot* slot, const Origami_item* item) const
    {
        return !slot->placedItem && accepts(slot, item);
    }
    bool pickUp(Touch* touch);
    Origami_slot* findSlotUnder(const Origami_item* item) const; // the nearest that takes it, or null
    void drop();
    void flyTo(Vec2 place, std::function<void(Origami_item*)> arrived);
    void startHintTimer();
    void startCuttinghintTimer();
    void stopHints();
    void playScissors();

    Node* tray_ = nullptr;
    std::vector<Origami_item*> items_, itemsToCut_;
    std::vector<Origami_slot*> slots_;
    Origami_item* draggedItem_ = nullptr; // also while it flies
    bool isPlacing_ = false;
    int scissorsSoundId_ = -1;
};

} // namespace HalvoGameCommon::Origami
