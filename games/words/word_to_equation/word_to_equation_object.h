#pragma once

#include "engine/engine.h"

namespace WordToEquation
{

// A panel with a number or a sign.
class WordToEquationObject : public Node
{
public:
    static WordToEquationObject* create(int type, bool isSmall) { return make<WordToEquationObject>(type, isSmall); }
    using Node::init;
    bool init(int type, bool isSmall);

    int getType() const { return type_; }
    bool isSlotIn() const { return !depth_->isVisible(); }
    void setSlotIn(); // it lies flat from now on
    Vec2 getOriginPos() const { return origin_; }
    void setOriginPos(Vec2 home) { origin_ = home; }
    bool isTouchedIn(Vec2 point) const; // at its home, wherever it is just now

private:
    int type_ = 0;
    Vec2 origin_;
    Sprite *shadow_ = nullptr, *depth_ = nullptr;
};

} // namespace WordToEquation
