#pragma once

#include <optional>

#include "app/vesk_game_scene.h"
#include "games/words/word_windows/option_card.h"
#include "games/words/word_windows/question_card.h"
#include "games/words/word_windows/wording.h"

namespace MultipleChoiceWP
{

class QuestionBoard;

// Story Windows: a shop's shutters tell a little story of pets or treats, and a card answers the question about it.
class MCWPScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleQuit() override;
    bool showHint() override;
    void hideHint() override;

    const std::vector<QuestionCard*>& getWindows() const { return windows_; }
    const std::vector<OptionCard*>& getOptionCards() const { return options_; }

private:
    const Problem& getProblem() const { return problems_[index_]; }
    void startNewStage();
    void showWindows();
    void showOptions();
    void showTutorialHand();
    void removeTutorialHand();

    void workShutter(size_t index);
    bool mayMove(size_t index) const;
    void fadeWhatIsTaken();

    bool choose(OptionCard* card);
    void judge(OptionCard* card);
    void onSolved();
    void moveTheCardsOut();
    void goToNext();

    int level_ = 0;
    std::vector<Problem> problems_;
    size_t index_ = 0, hintCount_ = 0;
    bool optionSelected_ = false;
    std::string language_;
    std::optional<Wording> wording_;

    Node* flowers_ = nullptr; // beside the windows
    Sprite* curtain_ = nullptr;
    Node* stage_ = nullptr; // all that belongs to one problem
    QuestionBoard* board_ = nullptr;
    std::vector<QuestionCard*> windows_;
    std::vector<OptionCard*> options_;
};

} // namespace MultipleChoiceWP
