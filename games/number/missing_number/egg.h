#pragma once

#include "engine/animation/skeleton.h"
#include "games/number/common/number_card.h"
#include "games/number/missing_number/problem.h"

namespace MissingNumber
{

using NumberGames::NumberCard;

inline constexpr Color kCardInk{85, 55, 52};
std::string getCardPicture(bool forDigit);

// One number of the row. The egg marked "?" has slots for the answer instead, and a bird inside.
class Egg : public Node
{
public:
    struct Slot {
        Sprite* picture = nullptr;
        NumberCard* card = nullptr; // hidden until the slot is filled

        bool isFilled() const { return card->isVisible(); }
    };
    enum class Reflection { none, left, right, all };
    enum class Jump { doll, flag, number }; // what is heard with it

    static Egg* create(const std::string& text, const Problem& problem) { return make<Egg>(text, problem); }
    bool init(const std::string& text, const Problem& problem);

    bool isQuestion() const { return !slots_.empty(); }
    const std::vector<Slot>& getSlots() const { return slots_; }
    const Slot* getOpenSlot() const; // the first
    const Slot* findOpenSlotUnder(const Node* card) const;
    void highlight(const Slot* slot); // null: none
    void fill(const Slot& slot) { slot.card->setVisible(true); }
    bool isSolved() const { return isQuestion() && !getOpenSlot(); }

    void showNumberString();
    void setEggReflection(Reflection reflection);
    void startJumpAnimation(Jump jump, int index, float delay, std::function<void()> started = {});
    void startExplosionAnimation(std::function<void()> done);

private:
    void addSlots(const std::vector<std::string>& texts);
    Skeleton* addSkeleton(const std::string& name, Vec2 position, int z);
    void playShell(const std::string& animation);

    int number_ = 0, look_ = 1;
    Skeleton* shell_ = nullptr;
    Sprite *leftGleam_ = nullptr, *rightGleam_ = nullptr, *halo_ = nullptr;
    Label* label_ = nullptr;
    std::vector<Slot> slots_;
};

} // namespace MissingNumber
