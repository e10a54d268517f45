#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/counting/number_blocks/number_blocks_problems.h"

namespace HalvoGameCommon
{
class NumberVoice;
class Onlooker;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::NumberBlocks
{

class NumberBlocksObject;
class NumberBlocksQuestion;

// Place Value Blocks: the child stacks 300, 50 and 2 in a frame, the highest place first, and they show 352.
class NumberBlocksScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    NumberBlocksObject* getNextBlock() const; // null while none is awaited

private:
    void setProblem();
    void layBlocks();
    void problemStart();
    int getNumber() const { return problems_[problem_].number; }

    void showHandAfter(float seconds);
    void hideHand();

    void pickUp(NumberBlocksObject* block);
    void carry(NumberBlocksObject* block);
    void drop(NumberBlocksObject* block);
    void sendBack(NumberBlocksObject* block);
    bool isOverFrame(const NumberBlocksObject* block) const;
    void nextDigit();
    void createEmptyBlock();

    void celebrate();
    void blink();
    void clearAway();

    std::vector<Problem> problems_;
    size_t problem_ = 0;
    bool isPlacing_ = false; // a right block is landing

    Node *table_ = nullptr, *frame_ = nullptr;
    Node* guide_ = nullptr; // holds the hand, until a newcomer has placed a block
    Onlooker* onlooker_ = nullptr;
    NumberVoice* voice_ = nullptr;
    NumberBlocksQuestion* question_ = nullptr;
    std::vector<NumberBlocksObject*> available_, placed_;
};

} // namespace HalvoGameCommon::NumberBlocks
