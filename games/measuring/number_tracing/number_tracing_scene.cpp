/*
 * Runs a level in which a number's pucks are counted on one half and the number is traced on the
 * other. prepareStart draws the numbers and shows the first; handleStart sends its pucks, while
 * later problems send their own. With the guide, the pucks have to be tapped one after another
 * before tracing opens; without it both are open together. Tracing and skipping both end in
 * onCorrect, which moves problem_ on and calls showProblem after a pause. isOpen_ tells whether
 * the present problem still waits for its end.
 */
#include "games/measuring/number_tracing/number_tracing_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/figures/onlooker.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/tracing/trace_field.h"
#include "gamekit/tracing/trace_field_depot.h"
#include "games/measuring/number_tracing/hockey_field.h"
#include "games/measuring/number_tracing/hockey_puck.h"
#include "games/measuring/number_tracing/number_problems.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::Tracing
{

static const KitGame<NumberTracingScene> numberTracing("NumberTracing");

constexpr float kHalf = 1024, kLineWidth = 80;
constexpr Size kFieldToTen{1200, 1046}, kFieldAboveTen{1200, 802};
// The field is wider than its board, and would take the touches of the pucks beside it.
constexpr int kPucksZ = 1, kGuideZ = 1280;

static TraceFieldStyle getStyle()
{
    using enum TraceLineStyle::Type;
    return {false,
            kLineWidth,
            {{UpcomingStrokes, kLineWidth, {4, 88, 147}},
             {FinishedStrokes, kLineWidth, Color::white},
             {CurrentAhead, kLineWidth, {50, 155, 229}},
             {CurrentTraced, kLineWidth, Color::white},
             {CurrentAheadDotted, 14, {255, 157, 118, 0}}}};
}

// --- Set-up

bool NumberTracingScene::init()
{
    constexpr float kCoarse = 2, kOnlookerSize = 0.6f;
    constexpr Vec2 kOnlooker{890, 76}; // in the board's corner
    if (!HalvoGameScene::init()) return false;
    loadBank("numbertracing.bank");
    addChild(ColorLayer::create({29, 139, 210}));
    float middle = getContentSize().width / 2;
    place(this, Sprite::create(getImagePath("floor.png")), {middle, 0}, anchor::bottom)->setScale(kCoarse);

    bool isLeftHanded = ParamManager::getInstance()->options.leftHanded;
    // The board goes to the side of the writing hand, the pucks to the other.
    boardLeft_ = isLeftHanded ? middle - kHalf : middle;
    puckField_ = place(this, HockeyField::create({kHalf, getContentSize().height}),
                       {isLeftHanded ? middle : middle - kHalf, 0}, anchor::bottomLeft, kPucksZ);
    puckField_->onPuckPressed = [this] { guideOn(); };
    onlooker_ = place(this, Onlooker::create(getLevel()), kOnlooker + Vec2(boardLeft_, 0), anchor::bottom, kPucksZ);
    onlooker_->setScale(kOnlookerSize);
    addSkipButton([this] { onCorrect(); });
    return true;
}

void NumberTracingScene::prepareStart()
{
    numbers_ = drawNumbersToTrace(getLevel());
    setTotalProblems(int(numbers_.size()));
    // The guide must exist before showProblem, since layBoard opens or locks the tracing by it.
    if (getLevel() == 0) {
        guide_ = TutorialMaskCC::create(this, false);
        addChild(guide_, kGuideZ);
    }
    showProblem();
}

void NumberTracingScene::handleStart()
{
    // A level without numbers never opened, and has no pucks to send.
    if (isOpen_) sendPucks();
}

// --- A problem

void NumberTracingScene::showProblem()
{
    // Also ends a level without numbers, as 0 == 0.
    if (problem_ == numbers_.size()) return controlGameComplete();
    puckField_->setNumber(numbers_[problem_]);
    layBoard(numbers_[problem_]);
    controlReady();
    isOpen_ = true;
    // The first problem is shown before the game starts, so its pucks wait for handleStart.
    if (problem_ > 0) sendPucks();
}

void NumberTracingScene::layBoard(int number)
{
    // The old trace field is a child of the board and goes with it.
    if (board_) board_->removeFromParent();
    bool isAboveTen = number > 10;
    board_ = Sprite::create(getImagePath(isAboveTen ? "numbertracing__background_xx_a-aera.png"
                                                    : "numbertracing__background_x_a-aera.png"));
    place(this, board_, {boardLeft_, 0}, anchor::bottomLeft);

    traceField_ = TraceField::create();
    traceField_->setContentSize(isAboveTen ? kFieldAboveTen : kFieldToTen);
    traceField_->knotFilePath = TraceFieldDepot::glyphForNumber(number);
    traceField_->style = getStyle();
    traceField_->debugLayout = false;
    traceField_->cursorNormalScale = traceField_->cursorPickedScale = 1;
    traceField_->pickedCursorColor = {250, 53, 132};
    traceField_->touchEnabled = traceField_->guideEnabled = !guide_;
    traceField_->traceFinishedCallback = [this](TraceField*) { onTraced(); };
    place(board_, traceField_, getMiddle(board_));
}

void NumberTracingScene::sendPucks()
{
    puckField_->createBalls();
    guideOn();
}

// The next puck to count, and at last the way of the finger
void NumberTracingScene::guideOn()
{
    // Without a guide layBoard has already opened the tracing, and pucks can be pressed from the
    // outset.
    if (!guide_) return;
    HockeyPuck* next = puckField_->getFreePuck();
    // Just this puck takes a tap, which keeps the child with the finger; with null, none does.
    puckField_->enableReaction(next);
    if (next) {
        guide_->setTarget(next);
        return guide_->fingerPress();
    }
    // Reached when all pucks are counted, or at once for 0, which has none.
    traceField_->touchEnabled = traceField_->guideEnabled = true;
    traceField_->scrollView->update(0); // a board that has just come has not centred its glyph yet
    std::vector<Vec2> way = traceField_->getWayAhead();
    // The guide's target is the board, so the way has to be in the board's coordinates.
    for (Vec2& point : way) point = board_->convertToNodeSpace(point);
    guide_->setTarget(board_);
    guide_->fingerTrace2(way);
}

// --- Its end

void NumberTracingScene::onTraced()
{
    constexpr float kProudCursor = 1.5f;
    traceField_->scrollView->scrollEnabled = false;
    // Set on the cursor in use as well as in the field's own setting, so that the two agree.
    traceField_->cursor->normalScale = traceField_->cursorNormalScale = kProudCursor;
    traceField_->cursor->setScale(kProudCursor);
    playEffect("task_success.mp3");
    onCorrect();
}

void NumberTracingScene::onCorrect()
{
    constexpr float kMomentToLook = 1.3f;
    // Lets one ending through: a skip after the last stroke, or during the pause, does nothing.
    if (!std::exchange(isOpen_, false)) return;
    // Speaks the finished number and moves on in one go, so from here problem_ stands for the next
    // one.
    HalvoGameSoundManager::getInstance()->cardinalNumber(numbers_[problem_++]);
    onlooker_->cheer();
    controlSolve();
    if (guide_) {
        guide_->setTarget(nullptr);
        puckField_->enableReaction(nullptr);
    }
    runAfter(this, kMomentToLook, [this] { showProblem(); });
}

} // namespace HalvoGameCommon::Tracing
