#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/drills/light_it_up/light_it_up_problems.h"

namespace HalvoGameCommon
{
class TutorialMaskCC;
}

namespace HalvoGameCommon::LightItUp
{

class BlockRow;
class LightItUpObject;

// Light It Up: a row of lamps stands on a number line. The child lengthens it by a bar, or takes lamps off its end,
// until it reaches the target, and then switches it on. Level 0 shows how.
class LightItUpScene : public HalvoGameScene
{
public:
    bool init() override;
    void handleStart() override;
    bool showHint() override;
    void hideHint() override;

    const Problem& getProblem() const { return line_.problems[problem_]; }
    bool isOpen() const { return isOpen_; }
    BlockRow* getRow() const { return row_; }

private:
    enum class eBtnCheck { idle, ready, correct };

    void initUI();
    void listenToTouches();

    void setProblem();
    void createProblemBar();
    void gameStartAnimationFlow();
    void setGameStart();
    void setCheckButton(eBtnCheck state);
    void showTheWay();

    bool onTouchBegan(Vec2 point);
    void blockMoveEnd();
    void check();

    void showStageClearAnimation();
    void onSolved(float untilNext);
    void onSkip();

    Level line_;
    size_t problem_ = 0;
    bool isOpen_ = false;
    LightItUpObject* held_ = nullptr;

    Node *stage_ = nullptr, *rail_ = nullptr, *arrow_ = nullptr, *star_ = nullptr;
    Sprite *card_ = nullptr, *checkButton_ = nullptr;
    Label* sentence_ = nullptr;
    BlockRow* row_ = nullptr;
    TutorialMaskCC* mask_ = nullptr;
    bool maskIsOnButton_ = false;
};

} // namespace HalvoGameCommon::LightItUp
