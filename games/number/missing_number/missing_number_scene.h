#pragma once

#include "games/number/common/card_row.h"
#include "games/number/common/number_game_scene.h"
#include "games/number/missing_number/egg.h"

namespace MissingNumber
{

class Spotlight;

// Missing Number: a row of numbered eggs. The one marked "?" hatches when the child has laid its number.
class MissingNumberScene : public NumberGames::NumberGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleQuit() override;
    bool showHint() override;
    void hideHint() override;
    void onCorrect() override;

    Egg* getQuestion() const { return question_; }
    NumberGames::CardRow* getCards() const { return cards_; }

private:
    void setProblem();
    void setEggs(const Problem& problem);
    void setNumberCard(const Problem& problem);
    void setLightPosition();
    void startJumpAnimationProblem(float delay);

    void judge(NumberCard* card);
    void hatch();
    void slideToNextProblem();

    std::vector<Problem> problems_;
    size_t index_ = 0;
    int misses_ = 0;
    Spotlight* light_ = nullptr;
    Node *eggRow_ = nullptr, *tray_ = nullptr;
    std::vector<Egg*> eggs_;
    Egg* question_ = nullptr;
    NumberGames::CardRow* cards_ = nullptr;
};

} // namespace MissingNumber
