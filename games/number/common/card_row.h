#pragma once

#include "games/number/common/number_card.h"

namespace NumberGames
{

// Number cards side by side, of which one at a time is dragged. A ghost marks its home, and no card is used up.
class CardRow : public Node
{
public:
    struct Look {
        std::string picture;
        Color ink;
        float gap = 20;
        int ghostOpacity = 127;
        float heldScale = 1;
    };
    static CardRow* create(const std::vector<std::string>& texts, const Look& look)
    {
        return make<CardRow>(texts, look);
    }
    static std::vector<std::string> getDigits();
    bool init(const std::vector<std::string>& texts, const Look& look);

    std::function<bool()> mayPick;
    std::function<void(NumberCard*)> onMoved;
    std::function<void(NumberCard*)> onDropped; // must accept or refuse the card
    std::function<void()> onLetGo;              // dropped or cancelled

    void accept(NumberCard* card, std::function<void()> done); // it pops up at home
    void refuse(NumberCard* card);                             // it glides home
    bool isFarFromHome(const NumberCard* card) const;

    bool isBusy() const { return ghost_->isVisible(); } // a card is away
    const std::vector<NumberCard*>& getCards() const { return cards_; }
    NumberCard* findCard(const std::string& text) const;

private:
    void bindCardEvent(NumberCard* card, float heldScale);
    void glideHome(NumberCard* card);

    std::vector<NumberCard*> cards_;
    NumberCard* ghost_ = nullptr;
};

} // namespace NumberGames
