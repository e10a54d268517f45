/*
 * Leads a game through its problems, one stage after another. A stage is built, started after a
 * delay, may be solved, and leaves when it asks for the next one; the phase records this and
 * decides which reports and debug buttons still count. goTo() is the one way from a stage to
 * another or to the end of the game. The first stage additionally waits until the scene has been
 * started, whichever of building and starting comes first.
 */
#include "games/stage/common/stage_scene.h"

#include "engine/widgets/button.h"
#include "gamekit/param_manager.h"
#include "games/stage/common/stage_effects.h"

namespace HalvoGameCommon::StageKit
{

static constexpr float kHeight = 1536;
static constexpr float kCompleteDelayOfSkip = 1.5f;
static constexpr int kOverTheStage = 1000;
static constexpr int kStartTag = 1;

bool StageScene::initFrame(StageFrame frame)
{
    // The base comes first, because the root's width may be worked out from the scene's size.
    if (!HalvoGameScene::init()) return false;
    frame_ = std::move(frame);
    root_ = addGameRoot({frame_.width > 0 ? frame_.width : getVisibleWidth(), kHeight});
    loadBank(frame_.bank);
    return true;
}

float StageScene::getVisibleWidth() const
{
    // Scales the window to the root's fixed height: 1920 x 1080 gives 1920 * 1536 / 1080, about
    // 2731.
    return getContentSize().width * kHeight / getContentSize().height;
}

Sprite* StageScene::addBackdrop(const std::string& picture)
{
    Sprite* backdrop = addPicture(root_, picture, getMiddle(root_), anchor::middle, -1);
    Size size = backdrop->getContentSize();
    // The larger ratio covers both directions, and what sticks out is cut off. It takes the
    // visible width because the root may be narrower than the window.
    backdrop->setScale(std::max(getVisibleWidth() / size.width, kHeight / size.height));
    return backdrop;
}

void StageScene::addOnlooker(int who, Vec2 fromTheMiddleBelow)
{
    onlooker_ = place(root_, Onlooker::create(who), Vec2(getMiddle(root_).x, 0) + fromTheMiddleBelow, {}, -1);
}

// --- From problem to problem

void StageScene::prepareStart()
{
    count_ = loadProblems();
    // Needs count_, as some modes show no button for a single problem.
    addDebugButtons();
    setTotalProblems(int(count_));
    if (count_ == 0)
        controlGameComplete(0);
    else if (frame_.firstBuildDelay > 0)
        runAfter(this, frame_.firstBuildDelay, [this] { buildStage(); });
    else
        buildStage();
}

// The first stage waits for this, or its opening would play behind a loading screen.
void StageScene::handleStart()
{
    // Only the first call counts. If the stage isn't built yet, buildStage() finds isSeen_ set and
    // starts it itself.
    if (!std::exchange(isSeen_, true) && stage_) startStage(frame_.firstStartDelay);
}

void StageScene::buildStage()
{
    // Must be read before stage_ is replaced.
    bool continuing = stage_ != nullptr;
    controlReady(int(index_) + 1);
    stage_ = createStage(index_, root_->getContentSize(), continuing);
    stage_->setContentSize(root_->getContentSize());
    phase_ = Phase::built;
    debugReady_ = false;
    // Listening begins before the stage enters the tree, so that a report made while it is added
    // is not lost.
    listenTo(stage_);
    place(root_, stage_.get(), getMiddle(root_));
    onStageAdded(stage_, continuing);
    if (isSeen_) startStage(continuing ? frame_.startDelay : frame_.firstStartDelay);
}

void StageScene::startStage(float delay)
{
    auto start = [this] {
        // A stage solved before its start keeps that phase, and the debug buttons stay dead for
        // it.
        if (phase_ == Phase::built) phase_ = Phase::playing;
        stage_->start_game();
    };
    bool acts = count_ > 1 || frame_.debug != StageFrame::Debug::arrowsOfMany;
    // Start and release of the debug buttons share one tagged sequence, so goTo() can call off
    // both together.
    replaceAction(this, kStartTag,
                  act::sequence({act::delay(delay), act::call(start), act::delay(frame_.debugDelay),
                                 act::call([this, acts] { debugReady_ = acts; })}));
}

void StageScene::listenTo(ProblemStage* stage)
{
    // With overlapping stages an old one may still report while the next is in place; comparing it
    // with stage_ shuts it out. The phase lets misses count only until the solve, and the solve
    // only once.
    auto isOpen = [this, stage] { return stage == stage_ && phase_ < Phase::solved; };
    stage->onMiss = [this, isOpen] {
        if (!isOpen()) return;
        if (onlooker_) onlooker_->wonder();
        controlMiss();
    };
    stage->onSolve = [this, isOpen] {
        if (!isOpen()) return;
        phase_ = Phase::solved;
        if (onlooker_) onlooker_->cheer();
        controlSolve(int(index_) + 1);
    };
    stage->onNext = [this, stage] {
        // Doesn't ask for a solve first. A second call is ignored, as the stage is then leaving or
        // already replaced.
        if (stage == stage_ && phase_ != Phase::leaving) goTo(index_ + 1, frame_.completeDelay);
    };
}

void StageScene::goTo(size_t index, float completeDelay)
{
    // Set before anything else, so that calls arriving during the ending can't move on twice.
    phase_ = Phase::leaving;
    // A stage that leaves before its delay is over must not be started during its ending.
    stopActionByTag(kStartTag);
    // Past the last problem the stage stays where it is and index_ keeps its value.
    if (index == count_) return controlGameComplete(completeDelay);

    // Compares with the old index_, so it has to come before the assignment.
    goingBack_ = index < index_;
    index_ = index;
    endStage(stage_, [this, old = stage_.get()] {
        // Either removeFromParent() or the new value of stage_ in buildStage() may drop the last
        // reference, while code of the old stage is still running.
        old->retain(); // until the end of the frame: it is the caller
        old->autorelease();
        old->removeFromParent();
        if (!frame_.stagesOverlap) buildStage();
    });
    // The old stage stays in the root beside the new one until its ending calls back.
    if (frame_.stagesOverlap) buildStage();
}

// --- For developers

Button* StageScene::addDebugButton(const std::string& title, Vec2 position, Vec2 anchor, float fontSize,
                                   std::function<void()> tapped)
{
    if (!ParamManager::getInstance()->debugEnabled) return nullptr;
    Button* button = createTextButton(title, fontSize, std::move(tapped));
    button->setTitleColor(frame_.debugColor);
    // Added to the scene, not the root, so positions are in the scene's units.
    return place(this, button, position, anchor, kOverTheStage);
}

void StageScene::addDebugButtons()
{
    using enum StageFrame::Debug;
    if (frame_.debug == skip || frame_.debug == skipOfMany) {
        if (frame_.debug == skip || count_ > 1) addSkipButton([this] { skipForward(); });
        return;
    }
    Vec2 corner = getContentSize();
    bool browses = frame_.debug == browse;
    // When browsing, the position is the button's top right corner, otherwise its middle.
    Vec2 point = browses ? anchor::topRight : anchor::middle;
    addDebugButton("<", corner - (browses ? Vec2(300, 100) : Vec2(400, 150)), point, 100, [this] { skipBack(); });
    addDebugButton(">", corner - (browses ? Vec2(100, 100) : Vec2(100, 150)), point, 100, [this] { skipForward(); });
}

void StageScene::skipForward()
{
    bool browses = frame_.debug == StageFrame::Debug::browse;
    // Browsing stops at the last problem: with five of them, index 4 goes no further. The other
    // modes go on to complete the game.
    if (!canSkip() || (browses && index_ + 1 == count_)) return;
    // A skipped problem is reported as solved, except when browsing.
    if (!browses) controlSolve(int(index_) + 1);
    goTo(index_ + 1, kCompleteDelayOfSkip);
}

void StageScene::skipBack()
{
    // The check for 0 also keeps the unsigned index from wrapping round.
    if (canSkip() && index_ > 0) goTo(index_ - 1, kCompleteDelayOfSkip);
}

} // namespace HalvoGameCommon::StageKit
