#pragma once

#include "games/quiz/monster_quiz/board.h"

namespace MonsterQuiz
{

// The blocks, blanks and tiles of a drag layout, all of one size and showing their values in one way.
class Tiles
{
public:
    using Show = std::function<Node*(const std::string& value)>;
    struct Look {
        std::string block, blank, over, tile, shadow;
        float step;
    };
    static const Look large, small, digits;
    static Node* showNumber(const std::string& value);

    explicit Tiles(Board& board, const Look& look = large, Show show = showNumber)
        : board_(board), look_(look), show_(std::move(show))
    {
    }

    Node* addBlock(const std::string& value, Vec2 position) const;
    void addSlot(const std::string& answer, Vec2 position) const; // with its hidden answer
    void addRow(const Words& values, float wait = 0) const;       // after all slots, and with the submit button
    void addDigitRow(bool duplicates) const;

    // After a drop that leaves all slots filled.
    std::function<void()> onFull;

private:
    DragButton* addTile(const std::string& value, Vec2 home, bool duplicates) const;
    void readSlots() const;

    Board& board_;
    Look look_;
    Show show_;
};

} // namespace MonsterQuiz
