#pragma once

#include "games/number/common/card_row.h"
#include "games/number/common/number_game_scene.h"
#include "games/number/fruit_stand/fruit_stand.h"
#include "games/number/fruit_stand/written_sum.h"

namespace VavarEdov
{

class TutorialHand;

// Fruit Stand: fruit is gathered into tens or taken away, and the result is laid with digit cards.
class VavarEdovScene : public NumberGames::NumberGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    bool showHint() override;
    void hideHint() override;
    void onCorrect() override;

    FruitStand* getStand() const { return stand_; }
    WrittenSum* getSum() const { return sum_; }
    NumberGames::CardRow* getCards() const { return cards_; }

private:
    void initUI();
    void beginProblem();
    void setBoxes(const Problem& problem);
    void setNumberCards();
    void showNumberCards();
    void judge(NumberCard* card);

    int level_ = 0;
    std::vector<Problem> problems_;
    size_t index_ = 0;
    Node* area_ = nullptr;
    FruitStand* stand_ = nullptr;
    WrittenSum* sum_ = nullptr;
    NumberGames::CardRow* cards_ = nullptr;
    TutorialHand* hand_ = nullptr;
};

} // namespace VavarEdov
