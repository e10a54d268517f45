#pragma once

#include "engine/engine.h"
#include "games/counting/domino_math/zoduzo_vizi_problems.h"

namespace HalvoGameCommon::ZoduzoVizi
{

// A domino or half of one, with pips or tally marks.
class ZoduzoViziObject : public Node
{
public:
    bool init(Marks marks, Shape shape, Domino values);

    int getObjectNumber() const { return domino.getValue(); }
    bool isTouchedIn(Vec2 point) const; // at its home, wherever it is

    Domino domino;
    Vec2 home;
    bool isMatched = false; // it lies in a slot

private:
    void addPips(int count, Vec2 middle);
    void addTallies(int count, Vec2 middle);
};

} // namespace HalvoGameCommon::ZoduzoVizi
