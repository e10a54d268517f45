#pragma once

#include "gamekit/figures/onlooker.h"
#include "gamekit/halvo_game_scene.h"
#include "games/stage/common/problem_stage.h"

namespace HalvoGameCommon::StageKit
{

// What differs from game to game. Times are seconds.
struct StageFrame {
    enum class Debug {
        skip,         // "Skip"
        skipOfMany,   // the same, where there are two problems or more
        arrows,       // "<" and ">"
        arrowsOfMany, // the same, dead with one problem
        browse        // "<" and ">", which solve nothing and can't end the level
    };

    std::string bank;
    float width = 0; // of the root, which is 1536 high; 0: the window's
    float firstBuildDelay = 0, firstStartDelay = 0.5f, startDelay = 0.5f, completeDelay = 1.5f;
    bool stagesOverlap = false; // the next one is built while the last one leaves
    Debug debug = Debug::skipOfMany;
    Color debugColor = Color::white;
    float debugDelay = 0.5f; // from a stage's start until those buttons act
};

// A game that builds a stage for each problem, starts it, hears of its solve, lets it close and builds the next.
class StageScene : public HalvoGameScene
{
public:
    void prepareStart() override;
    void handleStart() override;

    Node* getRoot() const { return root_; }
    ProblemStage* getStage() const { return stage_; } // null before the first one
    size_t getProblemIndex() const { return index_; }
    float getVisibleWidth() const; // in the root's units

protected:
    bool initFrame(StageFrame frame);  // from init()
    virtual size_t loadProblems() = 0; // how many there are
    // `size` is the root's, in whose middle the stage is put. It is `continuing` when it follows another one.
    virtual ProblemStage* createStage(size_t index, Size size, bool continuing) = 0;
    virtual void onStageAdded(ProblemStage*, bool /*continuing*/) {}
    virtual void endStage(ProblemStage* stage, std::function<void()> then) { stage->show_stage_ending(then); }
    bool isGoingBack() const { return goingBack_; } // by "<"

    Sprite* addBackdrop(const std::string& picture);    // of the "ui" folder; grows to fill a wide window
    void addOnlooker(int who, Vec2 fromTheMiddleBelow); // behind the stages
    // Null for everybody but developers.
    Button* addDebugButton(const std::string& title, Vec2 position, Vec2 anchor, float fontSize,
                           std::function<void()> tapped);

private:
    enum class Phase { built, playing, solved, leaving };

    void addDebugButtons();
    void buildStage();
    void startStage(float delay);
    void listenTo(ProblemStage* stage);
    void goTo(size_t index, float completeDelay);
    void skipForward();
    void skipBack();
    bool canSkip() const { return phase_ == Phase::playing && debugReady_; }

    StageFrame frame_;
    Node* root_ = nullptr;
    Onlooker* onlooker_ = nullptr;
    Ref<ProblemStage> stage_;
    size_t count_ = 0, index_ = 0;
    Phase phase_ = Phase::leaving;
    bool isSeen_ = false, debugReady_ = false, goingBack_ = false;
};

} // namespace HalvoGameCommon::StageKit
