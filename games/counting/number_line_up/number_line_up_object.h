#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::NumberLineUp
{

class NumberButton;

// The board. One stroke joins all its digits; a stroke that is given up unwinds.
class NumberLineUpObject : public Node
{
public:
    bool init(const std::vector<int>& digits);

    void start(); // also afresh
    bool isOpen() const { return isOpen_; }
    const std::vector<NumberButton*>& getButtons() const { return buttons_; }

    std::function<void(int digit)> selectCallback;
    std::function<void()> unselectCallback, completeCallback;

private:
    bool begin(Vec2 worldPoint);
    void lead(Vec2 worldPoint);
    NumberButton* findFreeButton(Vec2 worldPoint) const;
    void selectButton(NumberButton* button);
    void cancel();
    void unwind();

    Sprite* picture_ = nullptr;
    std::vector<NumberButton*> buttons_, joined_;
    bool isOpen_ = false, isDrawing_ = false;
};

} // namespace HalvoGameCommon::NumberLineUp
