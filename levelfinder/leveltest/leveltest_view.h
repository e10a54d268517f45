#pragma once

#include "app/vesk_game_scene.h"
#include "foundation/sentence_table.h"
#include "levelfinder/leveltest/leveltest_problem.h"

namespace LevelTest
{
class Board;
}

// The test of one level. Each problem takes one answer, and nothing tells whether that was right; four in five pass.
class leveltestView : public VeskGameScene
{
public:
    bool init() override;
    void onEnter() override;
    void prepareNewGameWithLevel(const Json::Value& file) override;
    void handleStart() override;
    void handlePause() override;
    void handleAnswerEntered(std::string& answer) override;

    LevelTest::Board* getBoard() const { return board_; }
    const std::string& getMarks() const { return marks_; }

private:
    void startNewStage();
    void saveInformation4Problems(bool correct);
    void checkGoToNext();
    void finish();

    std::vector<leveltest_problemunit_info> problems_;
    std::vector<size_t> order_; // in which they are asked
    size_t current_ = 0;
    std::string marks_; // a "1" for each that is solved, in the order of the file
    SentenceTable sentences_;
    LevelTest::Board* board_ = nullptr;
};
