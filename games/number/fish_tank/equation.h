#pragma once

#include <string>
#include <vector>

namespace FishTank
{

enum class Layout {
    split, // a sum is shared out into its parts
    join,  // two parts go into one tank
    minus  // some are taken out with the net
};

struct Level {
    Layout layout = Layout::join;
    bool hidesAPart = false;
    bool skipStep2 = false; // the equation fills itself
    std::string slotType;   // "?" for each open one of left, sign, right, "=" and answer; or "emptyAll"
    int optionCount = 0;
};

struct Problem {
    int left = 0, right = 0, answer = 0;
    bool isLeftHidden = false; // or else the right part, where the level hides one
};

// The five slots of a problem's equation, and the cards for them. The parts of a sum may change places, and where no
// slot is given, what is shared out may also be added up.
class Equation
{
public:
    Equation() = default;
    Equation(const Level& level, const Problem& problem);

    const std::vector<std::string>& getSlots() const { return slots_; } // as they are read; "" is open
    const std::vector<std::string>& getCards() const { return cards_; } // of the tray, shuffled
    bool accepts(size_t slot, const std::string& text) const;
    int countPlaces(const std::string& text) const; // slots that accept it
    void fill(size_t slot, const std::string& text);
    const std::string& getRightText(size_t slot) const { return ways_[0][slot]; } // with what is laid already
    size_t findOpenSlot() const; // the first; behind the last when there is none
    bool isComplete() const { return findOpenSlot() == slots_.size(); }

private:
    std::vector<std::string> slots_, cards_;
    std::vector<std::vector<std::string>> ways_; // in which it can still be completed
};

} // namespace FishTank
