#pragma once

#include "app/vesk_game_scene.h"
#include "engine/animation/skeleton.h"
#include "games/quiz/monster_quiz/problem.h"

class JotPlane;

namespace MonsterQuiz
{

class Board;
class QuizKeypad;

// The problems of the monster that the child has met, with one try each.
class MonsterQuizScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value&) override;
    void handleStart() override;
    void handlePause() override;
    void handleResume() override;
    void handleQuit() override;

    Board* getBoard() const { return board_; } // null before the first problem and after the last

private:
    void showProblem();
    void createBackground(const std::string& name);
    void createKeypad(const Problem& problem);
    void createJotPlane();
    void addMonster();
    void cheer();
    void addNextButton();
    void judge(bool right);
    void goNextProblem();

    std::vector<Problem> problems_;
    size_t problemIndex_ = 0;
    bool isLeftHanded_ = false;
    Board* board_ = nullptr;
    Node* background_ = nullptr;
    QuizKeypad* keypad_ = nullptr;
    JotPlane* jotPlane_ = nullptr;
    engine::Skeleton* monster_ = nullptr;
};

} // namespace MonsterQuiz
