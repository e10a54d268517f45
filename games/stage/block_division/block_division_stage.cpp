#include "games/stage/block_division/block_division_stage.h"

#include "app/halvo_game_controller.h"
#include "engine/widgets/button.h"
#include "gamekit/stagecraft.h"
#include "gamekit/text/colored_part.h"
#include "games/stage/common/number_label.h"

namespace HalvoGameCommon::BlockDivision
{

using State = BlockDivision_bear::State;

static constexpr float kTitleBarHeight = 96, kBarHeight = 192, kTermGap = 32, kRoomForSweets = 400;
static constexpr float kLowestBagY = 48, kBagStep = 268, kBagGap = 20, kBagHeight = 248, kTopBagHeight = 272;
static constexpr Color kGridColor{223, 233, 255}, kBarColor{251, 252, 254}, kDividendColor{63, 111, 248};
static constexpr float kFadeTime = 0.3f, kHintDelay = 3;
enum { kBoardZ = 1, kDimZ, kBarZ, kHandZ, kPadZ };
enum { kHintTag = 1, kCheckTag };

// --- Building

bool BlockDivision_stage::init(const Problem& problem, const Flavor& flavor, float checkDelay, Size size)
{
    problem_ = problem;
    checkDelay_ = checkDelay;
    setContentSize(size);
    Size area(size.width - createShelf(flavor), size.height - kTitleBarHeight - kBarHeight);
    createCounter(area);
    grid_ = place(this, make<BearGrid>(area, problem.dividend, flavor), {}, anchor::bottomLeft, kBoardZ);
    grid_->setOpacity(0);
    guideHand_ = GuideHand::create();
    addChild(guideHand_, kHandZ);
    dimLayer_ = place(this, ColorLayer::create(Color::transparent, size), {}, anchor::bottomLeft, kDimZ);
    createEquation(flavor, area.width);
    createKeypad();
    return true;
}

void BlockDivision_stage::createCounter(Size area)
{
    Node* counter = place(this, ColorLayer::create(kGridColor, area), {}, anchor::bottomLeft);
    Rect tin = addPicture(counter, "tin.png", getMiddle(counter))->getBoundingBox();
    if (tin.minX() < kRoomForSweets) return;
    addPicture(counter, "sweets_left.png", {tin.minX() / 2, area.height / 2});
    addPicture(counter, "sweets_right.png", {area.width - tin.minX() / 2, area.height / 2});
}

float BlockDivision_stage::createShelf(const Flavor& flavor)
{
    Size size = getContentSize();
    auto [file, bagWidth] = size.width < 2400   ? std::pair("-2048.png", 294.f)
                            : size.width < 3000 ? std::pair("-2732.png", 425.f)
                                                : std::pair("-3072.png", 510.f);
    Sprite* shelf = addPicture(this, std::string("shelf") + file, {size.width, 0}, anchor::bottomRight, kBoardZ);
    Size shelfSize = shelf->getContentSize();
    addPicture(shelf, std::string("roof") + file, {0, size.height - kTitleBarHeight}, anchor::topLeft, 2);
    bagNode_ = addGroup(shelf, shelfSize, {}, anchor::bottomLeft, 1);
    for (int i = 0; i < problem_.quotient; ++i) {
        auto* bag =
            make<BlockDivision_jellybag>(Size(bagWidth, i < 8 ? kBagHeight : kTopBagHeight), flavor, problem_.divisor);
        float x = (shelfSize.width + (i % 2 ? 1.f : -1.f) * (bagWidth + kBagGap)) / 2;
        bags_.push_back(place(bagNode_, bag, {x, kLowestBagY + kBagStep * float(i / 2)}, anchor::bottom));
    }
    return shelfSize.width;
}

void BlockDivision_stage::createEquation(const Flavor& flavor, float width)
{
    Node* bar = place(this, ColorLayer::create(kBarColor, {width, kBarHeight}), {0, grid_->getContentSize().height},
                      anchor::bottomLeft, kBarZ);
    std::string divisor = std::to_string(problem_.divisor);
    std::string text = HalvoGameController::getInstance()->getStringForKey("[blockdivision]instruction_1");
    if (size_t gap = text.find("%d"); gap != std::string::npos) text.replace(gap, 2, divisor);
    instructionLabel_ = place(bar, createGameLabel(text, 72, Color::black), getMiddle(bar));
    colorPart(instructionLabel_, divisor, flavor.highlight);
    instructionLabel_->setOpacity(0);

    answerBox_ = Button::create(getImagePath_ui("input.png"));
    answerBox_->setName("answerBox");
    answerBox_->setCascadeOpacity(true);
    answerBox_->setZoomScale(-0.1f);
    answerBox_->setTouchEnabled(false);
    answerBox_->setClickListener([this](Widget*) { changeGamemodeKeypad(); });
    answerLabel_ =
        place(answerBox_, createNumberLabel("?", 96, Color::black), getMiddle(answerBox_), anchor::middle, 1);

    Node* terms[] = {createNumberLabel(std::to_string(problem_.dividend), 96, kDividendColor),
                     createNumberLabel("÷", 96, Color::black), createNumberLabel(divisor, 96, flavor.highlight),
                     createNumberLabel("=", 96, Color::black), answerBox_};
    equationNode_ = addGroup(bar, {}, getMiddle(bar), anchor::middle);
    float x = 0;
    for (Node* term : terms) {
        float termWidth = term->getContentSize().width;
        place(equationNode_, term, {x + termWidth / 2, kBarHeight / 2});
        x += termWidth + kTermGap;
    }
    equationNode_->setContentSize({x - kTermGap, kBarHeight});
    equationNode_->setOpacity(0);
}

void BlockDivision_stage::createKeypad()
{
    constexpr Vec2 kClearOfTheBar{0, -64};
    numberPad_ = AnswerPad::create(
        getContentSize(), {answerBox_, answerLabel_, problem_.quotient, AnswerPad::BELOW_LEFT, kClearOfTheBar});
    numberPad_->onMiss = [this] { onMiss(); };
    numberPad_->onClosed = [this] { runAfter(this, 0.01f, [this] { changeGamemodeGame(); }); };
    numberPad_->onRight = [this] {
        finished_ = true;
        onSolve();
        runAfter(this, 1, onNext);
    };
    addChild(numberPad_, kPadZ);
}

// --- The bears come, then what to do, then the equation

void BlockDivision_stage::start_game()
{
    runAfter(this, 0.3f, [this] {
        grid_->runAction(act::fadeIn(kFadeTime));
        playEffect("jelly_enter.mp3");
    });
    runAfter(this, 1.1f, [this] {
        instructionLabel_->runAction(
            act::sequence({act::fadeIn(kFadeTime), act::delay(0.7f), act::fadeOut(kFadeTime)}));
        playEffect("text_enter.mp3");
    });
    runAfter(this, 2.4f, [this] {
        equationNode_->setScale(0.1f);
        equationNode_->runAction(act::spawn({act::scaleTo(kFadeTime, 1), act::fadeIn(kFadeTime)}));
    });
    runAfter(this, 2.7f, [this] {
        started_ = true;
        processDrag();
        changeGamemodeGame();
    });
}

// --- Grouping

void BlockDivision_stage::processDrag()
{
    TouchListener* listener = Stagecraft::addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return isGrouping() && checkStartDrag(touch->getLocation()); };
    listener->onTouchMoved = [this](Touch* touch) { processDragging(touch->getLocation()); };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch* touch) {
        processDragging(touch->getLocation());
        processDragend();
    };
}

bool BlockDivision_stage::checkStartDrag(Vec2 worldPoint)
{
    auto* bear = grid_->findBear(grid_->getGridPos(worldPoint));
    if (!bear || bear->getState() != State::wait) return false;
    stopActionByTag(kCheckTag);
    auto group = grid_->getGroup();
    if (!group.empty() && int(group.size()) == problem_.divisor) processCheckBear(); // these would only spoil it
    clearHintTimer();
    dragging_ = true;
    dragStart_ = bear->getCell();
    enterCell(dragStart_);
    return true;
}

void BlockDivision_stage::processDragging(Vec2 worldPoint)
{
    Cell cell = grid_->getGridPos(worldPoint);
    if (cell == dragCurrent_) return;
    if (auto* left = grid_->findBear(dragCurrent_)) left->changeIsCurrentBear(false);
    enterCell(cell);
}

void BlockDivision_stage::enterCell(Cell cell)
{
    dragCurrent_ = cell;
    if (auto* bear = grid_->findBear(cell)) {
        if (bear->getState() == State::wait) {
            bear->changeState(State::dragging);
            playEffect("jelly_select.mp3");
        }
        bear->changeIsCurrentBear(bear->getState() == State::dragging);
    }
    grid_->showBubble(dragStart_);
}

void BlockDivision_stage::processDragend()
{
    dragging_ = false;
    for (auto* bear : grid_->getGroup()) {
        bear->changeIsCurrentBear(false);
        bear->changeState(State::selected);
    }
    restartTimer(this, kCheckTag, checkDelay_, [this] { processCheckBear(); });
}

void BlockDivision_stage::processCheckBear()
{
    grid_->hideBubble();
    auto group = grid_->getGroup();
    if (int(group.size()) == problem_.divisor) {
        for (auto* bear : group) bear->changeState(State::complete);
        bags_[filledBags_++]->showComplete();
        playEffect("correct.mp3");
    } else {
        for (auto* bear : group) bear->showWrong();
        playEffect("wrong.mp3");
    }
    if (std::ranges::all_of(grid_->getBears(), [](auto* bear) { return bear->getState() == State::complete; }))
        runAfter(this, 1, [this] { changeGamemodeKeypad(); });
    else
        startHintTimer();
}

// --- Answering

void BlockDivision_stage::changeGamemodeKeypad()
{
    if (!isGrouping()) return;
    stopActionByTag(kCheckTag);
    for (auto* bear : grid_->getGroup()) bear->changeState(State::wait);
    grid_->hideBubble();
    clearHintTimer();
    keypadMode_ = true;
    answerBox_->setTouchEnabled(false);
    dimLayer_->stopAllActions();
    dimLayer_->runAction(act::fadeTo(0.1f, 76));
    numberPad_->open();
}

void BlockDivision_stage::changeGamemodeGame()
{
    keypadMode_ = false;
    dimLayer_->stopAllActions();
    dimLayer_->runAction(act::fadeOut(0.1f));
    if (finished_) return;
    answerBox_->setTouchEnabled(true);
    startHintTimer();
}

void BlockDivision_stage::show_stage_ending(std::function<void()> then)
{
    finished_ = true;
    stopAllActions();
    guideHand_->hide();
    numberPad_->dismiss();
    for (Node* node : std::initializer_list<Node*>{grid_, equationNode_, bagNode_, dimLayer_})
        node->runAction(act::fadeOut(kFadeTime));
    runAfter(this, 0.8f, std::move(then));
}

// --- Hints

void BlockDivision_stage::startHintTimer()
{
    repeatEvery(this, kHintTag, kHintDelay, [this] { showHint(); });
}

// The hand sweeps over a group. When no bear waits, there is only the sound.
void BlockDivision_stage::showHint()
{
    std::vector<Vec2> stroke;
    for (auto* bear : grid_->findNextGroup(problem_.divisor))
        stroke.push_back(convertPoint(grid_, bear->getPosition(), this));
    if (!stroke.empty()) guideHand_->dragAlong(stroke);
    playEffect("hint.mp3");
}

void BlockDivision_stage::clearHintTimer()
{
    stopActionByTag(kHintTag);
    guideHand_->hide();
}

} // namespace HalvoGameCommon::BlockDivision
