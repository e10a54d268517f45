#pragma once

#include "engine/engine.h"
#include "games/number/multiplication_table/times_table.h"

namespace MultiplicationTable
{

// The factors along the board's edges, and the lights that show where a held piece would land.
// Its origin is the middle of the cell 0 × 0.
class AimMarks : public Node
{
public:
    static AimMarks* create() { return make<AimMarks>(); }
    static Label* createLabel(const std::string& text);
    bool init() override;

    void show(const Shape& cells, const OpenCells& open); // one cell also shows the ways to its factors
    void hide();

private:
    Sprite* addMark(Cell cell);

    std::vector<Label*> rowLabels_, columnLabels_;
    Node* marks_ = nullptr;
};

} // namespace MultiplicationTable
