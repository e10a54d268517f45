#pragma once

#include <set>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// A small keypad that opens beside an answer box and closes by itself: by its key, or by a tap or a drag beside it, but
// not by a hand that comes to rest there nor by the box. Give it the size of the area that it may cover and put it
// above the game; then, for each box:
//
//     pad->_text = "";
//     pad->_onTextChanged = [box](const std::string& text) { return box->setAnswerString(text); };
//     pad->_onConfirm = pad->_onDismiss = [this](const std::string& text) { check(text); };
//     pad->show(box's rectangle, the problem's rectangle, HalvoNumberPadMini::BELOW_OR_ABOVE);
class HalvoNumberPadMini : public Node
{
public:
    // Where it opens. The second word names the edges that are in line with the target's.
    enum Direction {
        BELOW_OR_ABOVE,
        ABOVE,
        ABOVE_LEFT,
        ABOVE_RIGHT,
        BELOW,
        BELOW_LEFT,
        BELOW_RIGHT,
        RIGHT,
        RIGHT_BOTTOM,
        RIGHT_TOP,
        LEFT,
        LEFT_BOTTOM,
        LEFT_TOP
    };

    static HalvoNumberPadMini* create(Size area);
    bool init() override;

    std::string _text;
    std::function<std::string(const std::string&)> _onTextChanged;  // gives back what may stay
    std::function<void(const std::string&)> _onConfirm, _onDismiss; // closed by its key, or by a touch beside it

    void setMargin(float margin) { margin_ = margin; } // between target and keypad
    // In the pad's own coordinates. Above, it also keeps clear of the bounds' lower edge.
    void show(Rect target, Rect bounds, Direction direction);
    // At the edge by the writing hand, or at the right one, unless it would hide the target.
    void showAside(Rect target, Rect bounds, bool byWritingHand = true);
    float getWidthAside() const; // that it takes there
    void dismiss();              // tells nobody
    bool isShown() const { return body_->isVisible(); }

private:
    class Key;

    void addKeys();
    bool onTouchBegan(Touch* touch);
    void finishBy(Touch* touch, bool isLifted);
    Vec2 findPlace(Rect target, Rect bounds, Direction direction) const;
    bool hides(Rect target, Vec2 place) const;
    void openAt(Vec2 place);
    void type(int digit);
    void deleteLast();
    void edit(const std::string& text);
    void confirm();

    Node* body_ = nullptr;
    Key* confirmKey_ = nullptr;
    Rect target_;
    std::set<int> besideIt_; // fingers that haven't moved, lifted or come to rest
    float margin_ = 18, bodyScale_ = 1;
};

} // namespace HalvoGameCommon
