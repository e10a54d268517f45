#pragma once

#include "engine/engine.h"

class DigitRow;

enum class CountViewAlign { left, right, center };

// A whole number in large digits that overlap a little, lined up with the node's origin.
class CountView : public Node
{
public:
    static CountView* create(CountViewAlign align) { return make<CountView>(align); }
    using Node::init;
    bool init(CountViewAlign align);

    void setCount(int count); // below 0 nothing shows
    int getCount() const { return count_; }
    void setOpacityAll(int opacity);

private:
    DigitRow* digits_ = nullptr;
    CountViewAlign align_ = CountViewAlign::left;
    int count_ = 0;
};
