#pragma once

#include "games/number/common/number_card.h"
#include "games/number/fruit_stand/problem.h"

namespace VavarEdov
{

using NumberGames::NumberCard;

inline constexpr Color kCardInk{24, 48, 114};

// "8 + 3 =" and a blank for each digit of the answer.
class WrittenSum : public Node
{
public:
    struct BlankSlot {
        Sprite* picture = nullptr;
        std::string digit;
        bool filled = false;
    };
    enum class Verdict { right, wrong, none };

    static WrittenSum* create(const Problem& problem) { return make<WrittenSum>(problem); }
    bool init(const Problem& problem);

    void highlightNear(const NumberCard* card); // null: no blank
    Verdict offer(const NumberCard* card);      // a right card leaves its copy in the blank
    const BlankSlot* getOpenBlank() const;      // the first
    bool isSolved() const { return !getOpenBlank(); }

    bool showHint();
    void hideHint();

private:
    float writeOperands(const Problem& problem, float y);
    std::vector<BlankSlot*> findOpenNear(const NumberCard* card); // the nearest first
    NumberCard* addCard(const std::string& digit, Vec2 position);

    std::vector<BlankSlot> blanks_;
};

} // namespace VavarEdov
