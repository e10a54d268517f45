#pragma once

#include "engine/animation/skeleton.h"
#include "gamekit/halvo_game_scene.h"
#include "games/arithmetic/eggs_for_sale/egg_problems.h"
#include "games/arithmetic/eggs_for_sale/egg_selection.h"

namespace HalvoGameCommon
{
class ClickHand;
class ClipChain;
class IdleTimer;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::RedoRozOred
{

class EggTray;
class QuestionBox;

// Eggs for Sale: a customer asks for so many eggs, and the child draws a rectangle around them. The view pans between
// the customer above and the tray below. A wrong number is refused, but counts as no miss.
class RedoRozOredScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    const StageInfo& getProblem() const { return problems_[currentIndex_]; }
    bool isOpen() const { return isInputEnabled_; }
    EggTray* getTray() const { return tray_; }

private:
    void addScenery();
    void listenToTouches();

    void addTray(bool slidesIn);
    void stageIntro();
    void stageIntroEnd();

    bool onTouchBegan(Touch* touch);
    void onTouchMoved(Touch* touch);
    void onTouchEnded();
    void stretchSelection(Vec2 point);
    void dropSelection();

    void waitForNewbie();
    void stageGuideForNewbie();
    void endGuide();

    void onCorrect();
    void answerVoiceFinished(Node* dimming, Node* equation);
    void stageEnd();
    void onNextStage();
    void onSkip();

    std::vector<StageInfo> problems_;
    size_t currentIndex_ = 0;
    bool isInputEnabled_ = false, isSolved_ = false;
    int finger_ = -1; // the first that came to the tray

    Node* shop_ = nullptr;
    EggTray* tray_ = nullptr;
    Skeleton* monster_ = nullptr;
    QuestionBox* questionBox_ = nullptr;
    EggSelection selection_;
    ClickHand* hand_ = nullptr;
    IdleTimer* idle_ = nullptr;
    ClipChain* voice_ = nullptr;
};

} // namespace HalvoGameCommon::RedoRozOred
