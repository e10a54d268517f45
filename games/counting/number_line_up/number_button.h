/*
 * Declares a digit button that keeps its own selected state and the line that starts at it.
 */
#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::NumberLineUp
{

class LineObject;

// A disc with a digit.
class NumberButton : public Node
{
public:
    bool init(int digit, int digitCount);

    void popUp();
    void select(const NumberButton* predecessor);
    void unselect();
    void fade(); // the number is complete
    const Node* getDisc() const { return disc_; }

    int number = 0;
    bool isSelected = false;
    // Null until the board fills it in after init; popUp needs it.
    LineObject* line = nullptr;

private:
    void bounce(Vec2 direction, float sign);

    int digitCount_ = 2;
    Node *disc_ = nullptr, *label_ = nullptr;
};

} // namespace HalvoGameCommon::NumberLineUp
