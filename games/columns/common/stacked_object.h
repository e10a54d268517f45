#pragma once

#include "games/columns/common/stacked_operation_box.h"

namespace HalvoGameCommon::StackedOperation
{

// A number in its box. It stands on its bottom right corner, so that rows line up at their ends.
class StackedObject : public Node
{
public:
    bool init(int number, BoxColor color, bool single = false);

    int getNumber() const { return number_; }
    StackedOperationBox* getBox() const { return box_; }
    void setNumber(int number, BoxColor color, bool single = false); // in a new box
    void resizeBox(float cell);

protected:
    static constexpr int kDimmed = 51;

private:
    void fitBox();

    int number_ = 0;
    StackedOperationBox* box_ = nullptr;
};

} // namespace HalvoGameCommon::StackedOperation
