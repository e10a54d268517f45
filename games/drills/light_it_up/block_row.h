#pragma once

#include <functional>

#include "games/drills/light_it_up/light_it_up_object.h"
#include "games/drills/light_it_up/light_it_up_problems.h"

namespace HalvoGameCommon::LightItUp
{

// The lamps of a problem: a row on the number line, and below it four bars to lengthen it with, or places for those
// that are taken off its end. Its origin is the middle of the lamp after the line's first number.
class BlockRow : public Node
{
public:
    static BlockRow* create(const Problem& problem, int startValue) { return make<BlockRow>(problem, startValue); }
    using Node::init;
    bool init(const Problem& problem, int startValue);
    void showWhatIsBelow();

    int getValue() const; // that the row reaches
    Vec2 getEnd() const;  // the place after the given lamps
    LightItUpObject* getCandidate(int length) const;
    LightItUpObject* getLastInRow() const { return line_.back(); }
    LightItUpObject* getLastTakenOff() const { return takenOff_.empty() ? nullptr : takenOff_.back(); }

    LightItUpObject* findMovable(Vec2 point) const;
    void pickUp(LightItUpObject* bar);
    void drop(LightItUpObject* bar);
    void putBack(LightItUpObject* bar); // where it was picked up; a candidate below the line
    void initBlock();                   // all as at the start
    std::function<void()> onSettled;    // whenever a bar has come to rest

    int lightUp(float delay, float interval); // how many lamps

private:
    LightItUpObject* addBar(int length, int color, Vec2 position);
    void addCandidates(const std::vector<int>& colors);
    bool isAtEnd(const LightItUpObject* bar) const;
    void blockMove(LightItUpObject* bar, Vec2 position);

    Problem problem_;
    int startValue_ = 0;
    std::vector<LightItUpObject*> given_, candidates_, line_, takenOff_;
};

} // namespace HalvoGameCommon::LightItUp
