/*
 * A tile that holds a number and a type and shows both, the number as its label and the type as
 * its colours.
 */
#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::StackedOperation
{

// The values serve as indexes into the colour table, so a new or moved one needs its row there.
enum class BlockType { firstOnes, firstTens, secondOnes, secondTens };

// A number tile, anchored at its middle.
class Subtraction1Block : public Node
{
public:
    static constexpr Size kSize{226, 276};

    static Subtraction1Block* create(int number, BlockType type) { return make<Subtraction1Block>(number, type); }
    bool init(int number, BlockType type);

    void setBlockType(BlockType type);
    void setNum(int number);
    int getNum() const { return number_; }
    void setPulsing(bool on);

private:
    int number_ = 0;
    BlockType type_ = BlockType::firstOnes;
    Node *face_ = nullptr, *shade_ = nullptr;
    Label* label_ = nullptr;
};

} // namespace HalvoGameCommon::StackedOperation
