#pragma once

#include "games/patterns/number_puzzle/wood_slot.h"

namespace HalvoGameCommon::woodenpuzzles
{

// A worksheet's board. Slots of motifs that aren't `missing` are filled from the start.
class GameBoard : public Node
{
public:
    static GameBoard* create(const BoardData& data, const std::vector<std::string>& missing);
    using Node::init;
    bool init(const BoardData& data, const std::vector<std::string>& missing);

    WoodSlot* getSlot(const std::string& motif) const; // the first of that motif, or null
    void hideSlots();
    void fadeSlotsTo(int opacity);

private:
    std::vector<WoodSlot*> slots_;
};

} // namespace HalvoGameCommon::woodenpuzzles
