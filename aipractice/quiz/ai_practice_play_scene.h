#pragma once

#include "aipractice/ai_practice_manager.h"
#include "aipractice/ai_problem_info.h"
#include "app/vesk_game_scene.h"

namespace AIPracticeQuiz
{

class AIPracticeLoading;
class AIPracticeMultipleChoicePad;
class AIPracticeNumberPad;
class AIPracticeProblemView;
class MultipleChoicePushButton;

// What basic and timed practice share: problems from the server, each on one half of the screen and answered
// once on the other.
class AIPracticePlayScene : public VeskGameScene
{
public:
    bool init() override;
    bool init(AIOperationType operation);
    void prepareNewGameWithLevel(const Json::Value&) override {} // the server knows it
    void handleStart() override;
    void handlePause() override;
    void handleResume() override;
    void handleQuit() override;
    void onEnter() override;

    const AIProblemInfo& getProblem() const { return currentProblem; }
    bool takesAnswers() const { return isOpen_ && !gameOver; }

protected:
    static AIPracticeManager* manager() { return AIPracticeManager::getInstance(); }

    // --- Loading. After a failure the child may have the same request sent again.
    virtual void loadProblem() = 0;
    // `read` tells whether the reply could be used; `next` runs once the loading view has gone.
    AIPracticeManager::Reply onReply(std::function<bool(const Json::Value&)> read, std::function<void()> next);

    // --- A problem
    void showProblem(AIPracticeInputType pad);
    void showDebugText(const std::string& lines);
    void openProblem(const std::string& kind, const std::string& moreForTheLog = "");
    virtual void logAnswer(const std::string& text) = 0;
    virtual void correct() = 0;
    virtual void miss() = 0;
    void hideProblem(std::function<void()> done);

    AIOperationType operation = AIOperationType::addSub;
    AIProblemInfo currentProblem;
    size_t problemIndex = 0;
    bool gameOver = false; // or left
    AIPracticeProblemView* problemView = nullptr;

private:
    void showNetworkErrorPopup(bool answered);
    void onNumber(const std::string& text);
    void onChoice(MultipleChoicePushButton* button);
    bool judge(const std::string& text);

    AIPracticeLoading* loadingView_ = nullptr;
    AIPracticeNumberPad* numberPad_ = nullptr;
    AIPracticeMultipleChoicePad* choicePad_ = nullptr;
    bool isOpen_ = false;
    std::shared_ptr<bool> alive_ = std::make_shared<bool>(); // for replies that outlast the scene
};

} // namespace AIPracticeQuiz
