#pragma once

#include "aipractice/quiz/ai_practice_play_scene.h"
#include "aipractice/quiz/timed_rules.h"

class AITimedPracticeTitlebar;

namespace AIPracticeQuiz
{

// As many problems of one batch as the child answers before its bar's clock runs out. The level moves by how
// that went.
class AITimedPracticeScene : public AIPracticePlayScene
{
public:
    static AITimedPracticeScene* create(AIOperationType operation) { return make<AITimedPracticeScene>(operation); }
    void handleStart() override;
    void handlePause() override;
    void handleResume() override;
    void handleQuit() override;

private:
    void loadProblem() override;
    bool parseProblemData(const Json::Value& data);
    void createReadyCount();
    void gameReady();
    void startReadyCounting();
    void gameStart();
    void setProblem();
    void logAnswer(const std::string& text) override;
    void correct() override;
    void miss() override { finishProblem(); }
    void finishProblem();
    void gameComplete();

    int level_ = 0;
    TimedRules rules_;
    std::vector<AIProblemInfo> problems_;
    std::vector<AIPracticeInputType> inputTypeCycle_;
    AITimedPracticeTitlebar* titlebar_ = nullptr;
    Node* readyCount_ = nullptr;
};

} // namespace AIPracticeQuiz
