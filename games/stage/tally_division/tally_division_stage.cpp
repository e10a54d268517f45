#include "games/stage/tally_division/tally_division_stage.h"

#include <algorithm>

#include "engine/widgets/button.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::TallyDivision
{

static constexpr float kRootHeight = 2073, kTableTop = 492, kWallTop = 1441, kWallReach = 1366;
static constexpr Size kTraySize{1968, 456}, kEquationSize{722, 150};
static constexpr float kEquationStep = 143, kHiddenScaleY = 104;
static constexpr float kTallyStep = 156, kLowerRowY = 72, kUpperRowY = 232;
static constexpr Color kLight{255, 235, 196};
static constexpr float kLightBandHeight = 632, kUpperBandHeight = 727;
static constexpr float kFlightTime = 0.15f, kSlideTime = 0.3f;
enum { kWallZ = 1, kBandZ, kScaleZ = 5, kTableZ = 10, kTrayZ, kEquationZ = 15, kTallyZ = 20, kGroupZ = 25 };

// Where things stand while the child shares, and while it answers.
struct BoardPose {
    float rootY, lightBandY, dimY;
    Vec2 equation; // from the middle
    float equationScale;
};
static constexpr BoardPose kSharing{0, 1243, 0, {0, 1342}, 1}, kAnswering{-392, 1201, -632, {-261, 1517}, 1.17f};

// --- Building

bool TallyDivision_stage::init(const Problem& problem, Size size)
{
    problem_ = problem;
    setContentSize(size);
    createRoom();
    createEquation();
    createScale();
    createTally();
    group_ = place(root_, StageSpine::create("dg_num_group.json", kAtlas), {}, anchor::middle, kGroupZ);
    group_->setVisible(false);
    createKeypad();
    return true;
}

void TallyDivision_stage::createRoom()
{
    float width = getContentSize().width, middle = width / 2;
    auto addBand = [width](Node* parent, Color color, float y, float height, int z) {
        return place(parent, ColorLayer::create(color, {width, height}), {0, y}, anchor::bottomLeft, z);
    };
    root_ = addGroup(this, {width, kRootHeight}, {middle, 0}, anchor::bottom);
    dimLayer_ = addBand(this, Color::transparent, 0, kWallTop, 0);
    lightBand_ = addBand(root_, kLight.withAlpha(0), kSharing.lightBandY, kLightBandHeight, kBandZ);
    addPicture(root_, "grid_bg.png", {middle, kTableTop}, anchor::bottom);
    addBand(root_, kLight, kWallTop, kUpperBandHeight, 0);
    addPicture(root_, "bg_left.png", {std::min(middle - kWallReach, 0.f), kTableTop}, anchor::bottomLeft, kWallZ);
    addPicture(root_, "bg_right.png", {std::max(middle + kWallReach, width), kTableTop}, anchor::bottomRight, kWallZ);
    addPicture(root_, "wood_bg.png", {middle, 0}, anchor::bottom, kTableZ);
    tray_ = place(root_, NineSlice::create(getImagePath_ui("plate.png")), {middle, 0}, anchor::bottom, kTrayZ);
    tray_->setContentSize(kTraySize);
}

void TallyDivision_stage::createEquation()
{
    equation_ =
        addGroup(root_, kEquationSize, Vec2(getMiddle(this).x, 0) + kSharing.equation, anchor::middle, kEquationZ);
    auto at = [](float term) {
        return Vec2(kEquationSize.height / 2 + kEquationStep * term, kEquationSize.height / 2);
    };
    auto write = [](Node* box, const std::string& text, Color color) {
        Label* label = place(box, createGameLabel(text, 80, color), getMiddle(box));
        label->setOpacity(0);
        return label;
    };
    dividendLabel_ =
        write(addPicture(equation_, "dividend_bg.png", at(0)), std::to_string(problem_.dividend), Color::white);
    addPicture(equation_, "division_icon.png", at(1));
    divisorLabel_ =
        write(addPicture(equation_, "divisor_bg.png", at(2)), std::to_string(problem_.divisor), Color::white);
    addPicture(equation_, "equal_icon.png", at(3));

    answerButton_ = place(equation_, Button::create(getImagePath_ui("answer_bg.png")), at(4));
    answerButton_->setName("answerButton");
    answerButton_->setZoomScale(-0.1f);
    answerButton_->setTouchEnabled(false);
    answerButton_->setClickListener([this](Widget*) { changeGamemodeKeypad(); });
    answerLabel_ = write(answerButton_->getRendererNormal(), "?", Color::black);
}

void TallyDivision_stage::createScale()
{
    float gap = problem_.divisor < 4 ? 104 : 24;
    for (int i = 0; i < problem_.divisor; ++i) {
        auto* scale = scales_.emplace_back(make<TallyDivision_scale>(problem_));
        float x = (scale->getContentSize().width + gap) * (float(i) - float(problem_.divisor - 1) / 2);
        place(root_, scale, {getMiddle(this).x + x, kHiddenScaleY}, anchor::bottom, kScaleZ);
    }
}

void TallyDivision_stage::createTally()
{
    float left = getMiddle(this).x - kTallyStep * float(problem_.dividend / 2 - 1) / 2;
    for (int i = 0; i < problem_.dividend; ++i) {
        auto* tally = tallies_.emplace_back(make<Tally>());
        tally->homePosition = {left + kTallyStep * float(i / 2), i % 2 ? kUpperRowY : kLowerRowY};
        place(root_, tally, tally->homePosition, anchor::bottom, kTallyZ)->setOpacity(0);
    }
}

void TallyDivision_stage::createKeypad()
{
    constexpr Vec2 kClearOfTheBox{44, 4};
    constexpr float kClearOfTheTitleBar = 50;
    Size area(getContentSize().width, getContentSize().height - kClearOfTheTitleBar);
    numberPad_ = AnswerPad::create(area, {answerButton_, answerLabel_, problem_.quotient, AnswerPad::RIGHT,
                                          kClearOfTheBox, /*erasedIsZero=*/true});
    numberPad_->onOpened = [] { playEffect("division_enter.mp3"); };
    numberPad_->onRight = [this] { processCorrect(); };
    numberPad_->onMiss = [this] { onMiss(); };
    numberPad_->onClosed = [this] { changeGamemodeGame(); };
    addChild(numberPad_);
}

// --- The dividend comes with its tallies, the divisor with its plates

void TallyDivision_stage::start_game()
{
    fadeAfter(answerLabel_, 0, 0.1f, 255);
    runAfter(this, 0.3f, [this] {
        dividendLabel_->runAction(act::fadeIn(kSlideTime));
        for (Tally* tally : tallies_) tally->runAction(act::fadeIn(kSlideTime));
        playEffect("tally_enter.mp3");
    });
    runAfter(this, 0.9f, [this] {
        divisorLabel_->runAction(act::fadeIn(kSlideTime));
        for (Node* scale : scales_) scale->runAction(act::moveTo(kSlideTime, {scale->getPositionX(), kTableTop}));
    });
    runAfter(this, 1.2f, [this] {
        started_ = true;
        answerButton_->setTouchEnabled(true);
        processDrag();
    });
}

// --- Sharing

void TallyDivision_stage::processDrag()
{
    TouchListener* listener = Stagecraft::addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        if (!isSharing()) return false;
        checkCollideTally(touch->getLocation());
        return dragging_;
    };
    listener->onTouchMoved = [this](Touch* touch) { checkCollideTally(touch->getLocation()); };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch* touch) {
        checkCollideTally(touch->getLocation());
        processDragend();
    };
}

void TallyDivision_stage::checkCollideTally(Vec2 worldPoint)
{
    Vec2 point = root_->convertToNodeSpace(worldPoint);
    group_->setPosition(point);
    auto touched = std::ranges::find_if(tallies_, [&](Tally* tally) {
        // None that lies higher, or the way up to the plates would bring it along.
        bool liesHigher = !gathered_.empty() && gathered_.back()->homePosition.y < tally->homePosition.y;
        return !liesHigher && tally->state == Tally::State::onTray && tally->getBoundingBox().contains(point);
    });
    if (touched == tallies_.end() || gathered_.size() == kMostTallies) return;

    dragging_ = true;
    gathered_.push_back(*touched);
    (*touched)->state = Tally::State::gathered;
    (*touched)->setVisible(false);
    group_->setVisible(true);
    group_->setOpacity(255);
    group_->show_anim_onFinished("sel_" + std::to_string(gathered_.size()));
    playEffect("tally_group.mp3");
}

void TallyDivision_stage::processDragend()
{
    for (Tally* tally : gathered_) {
        tally->setVisible(true);
        tally->setPosition(group_->getPosition());
        root_->reorderChild(tally, kTallyZ);
    }
    Rect held(group_->getPosition(), {Tally::kSide, Tally::kSide});
    auto taker = std::ranges::find_if(scales_, [&](TallyDivision_scale* scale) {
        return scale->takes(gathered_.size()) && scale->getBoundingBox().intersects(held);
    });
    if (taker != scales_.end()) {
        processDragendMoveToScale(*taker);
    } else {
        for (Tally* tally : gathered_) {
            tally->state = Tally::State::onTray;
            tally->runAction(act::moveTo(kFlightTime, tally->homePosition));
        }
        playEffect("tally_return.mp3");
    }
    group_->runAction(act::sequence({act::fadeOut(kFlightTime), act::call([this] { processDragendNext(); })}));
}

void TallyDivision_stage::processDragendMoveToScale(TallyDivision_scale* scale)
{
    for (Tally* tally : gathered_) {
        tally->state = Tally::State::onPlate;
        tally->setShadow(false);
        scale->placed.push_back(tally);
    }
    scale->showTallyMove();
    if (scale->isOver()) runAfter(this, 1, [this, scale] { processReturnWrongTally(scale); });
}

void TallyDivision_stage::processDragendNext()
{
    gathered_.clear();
    group_->setVisible(false);
    dragging_ = false;
    if (std::ranges::all_of(scales_, &TallyDivision_scale::isComplete))
        runAfter(this, 1, [this] { changeGamemodeKeypad(); });
}

void TallyDivision_stage::processReturnWrongTally(TallyDivision_scale* scale)
{
    for (Tally* tally : std::exchange(scale->placed, {})) {
        auto settle = [tally] {
            tally->state = Tally::State::onTray;
            tally->setShadow(true);
            tally->showAnimBasic(true);
        };
        tally->runAction(act::sequence({act::moveTo(kFlightTime, tally->homePosition), act::call(settle)}));
    }
    scale->showTallyMove();
    playEffect("tally_reset.mp3");
}

// --- Answering

void TallyDivision_stage::changeGamemodeKeypad()
{
    if (!isSharing()) return;
    moveBoard(true);
    runAfter(this, kSlideTime, [this] {
        if (!ended_) numberPad_->open();
    });
    playEffect("division_click.mp3");
}

void TallyDivision_stage::changeGamemodeGame()
{
    moveBoard(false);
    playEffect("division_exit.mp3");
}

void TallyDivision_stage::moveBoard(bool toKeypad)
{
    keypadMode_ = toKeypad;
    answerButton_->setTouchEnabled(!toKeypad && !ended_);
    for (Node* node : {root_, lightBand_, equation_, dimLayer_, tray_}) node->stopAllActions();

    const BoardPose& pose = toKeypad ? kAnswering : kSharing;
    Vec2 middle(getMiddle(this).x, 0);
    root_->runAction(act::moveTo(kSlideTime, {middle.x, pose.rootY}));
    lightBand_->runAction(act::moveTo(kSlideTime, {0, pose.lightBandY}));
    lightBand_->runAction(act::fadeTo(kSlideTime, toKeypad ? 255 : 0));
    equation_->runAction(act::moveTo(kSlideTime, middle + pose.equation));
    equation_->runAction(act::scaleTo(kSlideTime, pose.equationScale));
    dimLayer_->runAction(act::moveTo(kSlideTime, {0, pose.dimY}));
    fadeAfter(dimLayer_, toKeypad ? 0.2f : 0, 0.1f, toKeypad ? 128 : 0);
    fadeAfter(tray_, toKeypad ? 0.2f : 0, 0.1f, toKeypad ? 0 : 255);
}

void TallyDivision_stage::processCorrect()
{
    ended_ = true;
    onSolve();
    runAfter(this, 1, onNext);
}

void TallyDivision_stage::show_stage_ending(std::function<void()> then)
{
    ended_ = true;
    if (!keypadMode_) return then();
    numberPad_->dismiss();
    changeGamemodeGame();
    runAfter(this, 0.5f, [this] {
        for (Label* label : {dividendLabel_, divisorLabel_, answerLabel_}) label->runAction(act::fadeOut(kSlideTime));
        for (Node* scale : scales_) scale->runAction(act::moveTo(kSlideTime, {scale->getPositionX(), kHiddenScaleY}));
        for (Tally* tally : tallies_) {
            tally->runAction(act::fadeOut(kSlideTime));
            if (tally->state == Tally::State::onPlate)
                tally->runAction(act::moveBy(kSlideTime, {0, kHiddenScaleY - kTableTop}));
        }
    });
    runAfter(this, 1.5f, std::move(then));
}

} // namespace HalvoGameCommon::TallyDivision
