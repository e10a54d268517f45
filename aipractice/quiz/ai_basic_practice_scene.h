#pragma once

#include "aipractice/quiz/ai_practice_play_scene.h"

namespace AIPracticeQuiz
{

// Ten problems, which the server picks one by one. Each answer goes to it with the request for the next, and
// each reply tells the child's level.
class AIBasicPracticeScene : public AIPracticePlayScene
{
public:
    static constexpr size_t kProblems = 10;

    static AIBasicPracticeScene* create(AIOperationType operation) { return make<AIBasicPracticeScene>(operation); }
    void handleStart() override;

private:
    void loadProblem() override;
    bool parseProblemData(const Json::Value& data);
    void setProblem();
    void problemStart();
    void logAnswer(const std::string& text) override;
    void correct() override;
    void miss() override;
    void finishProblem(std::function<void()> report);

    std::vector<AIPracticeInputType> inputTypes_;
    std::string enteredAnswer_, debugText_;
    int stairCase_ = 0;
    bool placement_ = false;
};

} // namespace AIPracticeQuiz
