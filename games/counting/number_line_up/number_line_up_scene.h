#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/counting/number_line_up/number_line_up_problems.h"

namespace HalvoGameCommon
{
class NumberVoice;
class SpeakerButtonBase;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::NumberLineUp
{

class NumberLineUpAnswerRecordBox;
class NumberLineUpInputBox;
class NumberLineUpObject;

// Number Maker: the child joins digits with one stroke to the largest or the smallest number that they allow.
class NumberLineUpScene : public HalvoGameScene
{
public:
    void prepareStart() override;
    void handleStart() override;

    const Problem& getProblem() const { return problems_[problem_]; }
    NumberLineUpObject* getBoard() const { return board_; }

private:
    void addQuestionBar();
    int getLevelDigits() const { return int(problems_[0].digits.size()); }

    void setProblem();
    void askQuestion();
    void addBoard();
    void startProblem();

    void showHandAfter(float seconds);
    void hideHand();

    void checkAnswer();
    void miss();
    void nextProblem();

    std::vector<Problem> problems_;
    size_t problem_ = 0;

    Node* table_ = nullptr; // all that is this problem's
    Node* guide_ = nullptr; // holds the hand, until a newcomer's first right answer
    Label* question_ = nullptr;
    SpeakerButtonBase* prompt_ = nullptr;
    NumberVoice* voice_ = nullptr;
    Node* strip_ = nullptr; // where the right number comes to stand
    NumberLineUpAnswerRecordBox* records_ = nullptr;
    NumberLineUpObject* board_ = nullptr;
    NumberLineUpInputBox* input_ = nullptr;
};

} // namespace HalvoGameCommon::NumberLineUp
