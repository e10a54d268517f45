#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::NumberBlocks
{

// The number to build. A coloured bar underlines the place whose block comes next.
class NumberBlocksQuestion : public Node
{
public:
    bool init(int number);

    int getPlace() const { return place_; } // -1 after the ones
    int getCurrentBlockNum() const;         // 0 for a zero, and after the ones
    Color getLineColor() const;

    void showNumber();
    void hideNumber();
    void start();
    void next() { --place_; }
    void nextLine(std::function<void()> done = [] {});
    void complete();

private:
    Vec2 getCell(int place) const;
    Node* addBar(int place, Color color);
    Action* slideBar() const;
    void bounceDigit(float delay, float seconds);

    int number_ = 0, place_ = 0;
    std::vector<Node*> digits_; // the ones first
    Node *line_ = nullptr, *bar_ = nullptr;
};

} // namespace HalvoGameCommon::NumberBlocks
