#pragma once

#include "games/everyday/days_and_weeks/board_plan.h"

namespace DaysAndWeeks
{

Label* createText(const std::string& text, float size, Size box, Color color, Align align = Align::center);

// A day, a month or a cell of the calendar. Its position is its middle.
class DaysAndWeeksCard : public Node
{
public:
    static DaysAndWeeksCard* create(const BoardPlan& board, const CardPlan& plan)
    {
        return make<DaysAndWeeksCard>(board, plan);
    }
    using Node::init;
    bool init(const BoardPlan& board, const CardPlan& plan);

    Vec2 getDestPoint() const { return plan_.slot; }
    bool isMatched() const { return matched_; }
    bool isTouchedIn(Vec2 point) const { return covers(lying_, point); }
    bool isMatchedIn(Vec2 point) const { return covers(plan_.slot, point); }

    void setTouchBegan();
    void follow(Vec2 point);
    void setTouchEnded();
    void flyBack();
    void snapIn();
    void setFadeAction();

private:
    bool covers(Vec2 middle, Vec2 point) const;
    void addName();
    void setMatched();

    Kind kind_ = Kind::week;
    CardPlan plan_;
    Vec2 lying_; // where it lies, or is on its way to
    bool matched_ = false;
    Sprite *shadow_ = nullptr, *segment_ = nullptr;
};

} // namespace DaysAndWeeks
