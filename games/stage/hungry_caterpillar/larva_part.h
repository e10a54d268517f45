#pragma once

#include "games/stage/hungry_caterpillar/larva_spine.h"

namespace HalvoGameCommon::HungryCaterpillar
{

// The head or a segment: it is dragged, hops aside for another one, and says its number.
class LarvaPart : public Node
{
public:
    bool init(const Problem& problem, int index);
    void changeSize(float side);
    void update(float seconds) override;

    int getIndex() const { return index_; } // its right slot; 0 is the head's
    float getWidth() const { return getContentSize().width; }

    // It hops between two places: 0 is the first, 1 the second.
    void prepareHop(float fromX, float toX, float target);
    void setRatioTarget(float target) { ratioTarget_ = target; }
    void showStartDragging();
    void showEndDragging(float seconds);

    void showAnim(const std::string& loop) { spine_->show_anim_loop(loop); }
    void showAnimHappy(bool looksBack); // only the head can
    void showAnimNumStartLoop(std::function<void()> loopStarted = {});
    void showAnimNumEnd(bool looksBack);
    void playvoiceNumber(bool click, std::function<void()> done = {});

    Vec2 slotPosition; // where it stands in the present order

private:
    std::string getHappyLoop(bool looksBack) const;
    void showAnimSelected(bool selected);
    Action* createBounce(float direction) const;

    int index_ = 0, number_ = 0;
    float moveFromX_ = 0, moveToX_ = 0, ratio_ = 0, ratioTarget_ = 0;
    bool bouncePending_ = false, selected_ = false;
    LarvaSpine* spine_ = nullptr;
};

} // namespace HalvoGameCommon::HungryCaterpillar
