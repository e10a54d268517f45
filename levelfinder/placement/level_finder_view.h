#pragma once

#include "app/vesk_game_scene.h"
#include "levelfinder/placement/problem_table.h"

namespace LevelFinder
{

class ProblemPage;

// The placement test. Each problem takes one answer, and nothing tells whether that was right.
class LevelFinderView : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handlePause() override;
    void handleQuit() override;
    void handleAnswerEntered(std::string& answer) override;

    const ProblemPage* getPage() const { return page_; }

private:
    bool setProblem();
    void showNextProblem(Node* previous);
    void checkAnswer(const std::string& answer);
    bool hasMoreOfLevel() const;
    void onProblemComplete();
    void onTestComplete();

    ProblemTable table_;
    ProblemPage* page_ = nullptr;
};

} // namespace LevelFinder
