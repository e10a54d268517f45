/*
 * Draws a glass and fills it through the states idle, starting, pouring, pausing and back to idle.
 * A press starts a delay, then a tween raises the juice by one part; at its end the cup pauses and
 * pours on if the button is still held, or settles and highlights the amount. The juice height,
 * the number pictures and filledCount_ all describe the same level, so they must change together.
 * The owner has to set onStateChanged before the first press or reset, since it is called without
 * a test.
 */
#include "games/stage/fraction_drinks/fraction_drinks_cup.h"

#include "engine/action/tween.h"

namespace HalvoGameCommon::FractionDrinks
{

static constexpr float kGlass = 25, kDropHeadroom = 156, kNumberInset = 40, kLineInset = 5;
static constexpr Vec2 kInside{kGlass, kGlass}, kTexture{231, 25}, kGlitter{52, 52};
static constexpr int kWaitTag = 245123;

// --- Building

bool FractionDrinks_cup::init(const std::string& color, int parts, const FillSettings* settings)
{
    color_ = color;
    parts_ = parts;
    settings_ = settings;
    Sprite* glass = addPicture(this, "cup_bg.png", {}, anchor::bottomLeft);
    Size size = glass->getContentSize();
    setContentSize(size);
    // The wall is taken off at the left, right and bottom but not at the top, so a full glass
    // reaches the rim.
    inside_ = {size.width - 2 * kGlass, size.height - kGlass};
    partHeight_ = inside_.height / float(parts);

    Vec2 fruit = color == "red" ? Vec2(-85, 104) : color == "yellow" ? Vec2(-102, 95) : Vec2(-102, 98);
    addPicture(this, "fruit_" + color + ".png", fruit + Vec2(0, size.height), anchor::topLeft, -1);
    addJuice();
    addPicture(this, "cup_texture.png", kTexture, anchor::bottomLeft, 2);
    addPicture(this, "cup_glitter.png", kGlitter, anchor::bottomLeft, 5);
    addMarks();
    setLevel(0);
    return true;
}

void FractionDrinks_cup::addJuice()
{
    auto addWindow = [this](float height, int z) {
        return place(this, ClippingRectangleNode::create({0, 0, inside_.width, height}), kInside, anchor::bottomLeft,
                     z);
    };
    // Hangs by its top edge inside the clipping window: at level 0 all of the juice lies below the
    // window and is cut off, and raising it uncovers it from the top down.
    juice_ = addGroup(addWindow(inside_.height, 1), inside_, {}, anchor::topLeft);
    addPicture(juice_, "juice_" + color_ + "_bg.png", {}, anchor::bottomLeft)->setContentSize(inside_);
    addPicture(juice_, "juice_" + color_ + "_top.png", {0, inside_.height}, anchor::topLeft);

    stream_ = StageSpine::create("juice_drop.json", "drink_motion.atlas");
    place(addWindow(inside_.height + kDropHeadroom, 4), stream_, {inside_.width / 2, 0})->setVisible(false);
}

void FractionDrinks_cup::addMarks()
{
    linesNode_ = addGroup(this, inside_, kInside, anchor::bottomLeft, 3);
    numbersNode_ = addGroup(this, inside_, kInside, anchor::bottomLeft, 6);
    for (int part = 1; part <= parts_; ++part) {
        float top = partHeight_ * float(part);
        // The last part ends at the rim and gets no line, so 4 parts have 3 lines and 4 numbers.
        if (part < parts_) lines_.push_back(addPicture(linesNode_, "cup_line.png", {kLineInset, top}, anchor::left));
        numbers_.push_back(
            place(numbersNode_, Sprite::create(), {inside_.width - kNumberInset, top - partHeight_ / 2}));
    }
    showFilledNumbers();
}

void FractionDrinks_cup::onExit()
{
    // A looping pour sound could otherwise outlast the cup.
    stopEffect(fillSoundId_);
    Node::onExit();
}

// --- Its look

void FractionDrinks_cup::setLevel(float height)
{
    juice_->setPositionY(height);
    stream_->setPositionY(height);
}

void FractionDrinks_cup::showNumber(int part, const std::string& look)
{
    numbers_[part - 1]->setTexture(getImagePath_ui(std::to_string(part) + "_" + look + ".png"));
}

void FractionDrinks_cup::showFilledNumbers()
{
    for (int part = 1; part <= parts_; ++part) showNumber(part, part <= filledCount_ ? "fill" : "empty");
}

void FractionDrinks_cup::fadeLineNumber(float seconds, int opacity)
{
    for (Node* marks : {linesNode_, numbersNode_}) marks->runAction(act::fadeTo(seconds, opacity));
}

// --- Filling

void FractionDrinks_cup::onUserButtonDown()
{
    // Noted even when the press starts nothing, because processFillFinished reads it: pressing
    // again during a pour makes the next part follow.
    held_ = true;
    if (state_ != State::idle || filledCount_ == parts_) return;
    state_ = State::starting;
    // The start delay and the pause between parts share kWaitTag, so stopDrop can cancel either.
    restartTimer(this, kWaitTag, settings_->startDelay, [this] { processFillFirst(); });
    onStateChanged();
}

void FractionDrinks_cup::onUserButtonUp()
{
    // During the delay nothing is poured yet and the pour is called off; during a pause the amount
    // is settled at once. While pouring, just the flag changes, and the running part ends by
    // itself.
    held_ = false;
    if (state_ == State::starting)
        stopDrop();
    else if (state_ == State::pausing)
        processFillFinishedAll();
}

void FractionDrinks_cup::processFillFirst()
{
    state_ = State::pouring;
    stream_->setVisible(true);
    stream_->show_anim_2_loop(color_ + "_dr_start", color_ + "_dr_loop");
    showFilledNumbers();
    playEffect("drink_dispense.mp3");
    // The state is already pouring during this wait, so letting go now no longer cancels and the
    // first part still gets full.
    runAfter(this, 0.2f, [this] { processFill(); });
}

void FractionDrinks_cup::processFill()
{
    constexpr float kNearTheLine = 6;
    state_ = State::pouring;
    // The count goes up as the part begins. With 4 parts and one full, the juice starts at one
    // part height, the count becomes 2 and the line is lines_[1], at the top of the second part.
    float from = partHeight_ * float(filledCount_++);
    Node* line = filledCount_ < parts_ ? lines_[filledCount_ - 1] : nullptr;
    auto rise = [this, from, line](float share) mutable {
        setLevel(from + partHeight_ * share);
        // The exchange empties the captured pointer, so the fade starts once although this runs on
        // each step of the tween.
        if (line && partHeight_ * (1 - share) <= kNearTheLine)
            std::exchange(line, nullptr)->runAction(act::fadeOut(0.1f));
    };
    // Time for one whole part: 1.1 seconds for 25 percent makes 4.4 seconds. The lower bound of 1
    // keeps a stored zero from dividing.
    float seconds = settings_->fillTimer / (std::max(settings_->fillPercentage, 1.f) / 100);
    runAction(act::sequence(
        {Tween::create(seconds, [rise](Node*) { return rise; }), act::call([this] { processFillFinished(); })}));

    fillSoundId_ = startEffect("drink_fill_cup.mp3", false, [this] {
        // The id is swapped for that of the looping sound, so stopEffect reaches the one started
        // last.
        if (fillSoundId_ >= 0) fillSoundId_ = startEffect("drink_fill_cup_loop.mp3", true);
    });
}

void FractionDrinks_cup::processFillFinished()
{
    stopEffect(fillSoundId_);
    showFilledNumbers();
    if (!held_ || filledCount_ == parts_) return processFillFinishedAll();
    state_ = State::pausing;
    restartTimer(this, kWaitTag, settings_->nextDelay, [this] { processFill(); });
    playEffect("cup_highlight.mp3");
}

void FractionDrinks_cup::stopDrop()
{
    stopActionByTag(kWaitTag);
    state_ = State::idle;
    stream_->setVisible(false);
    onStateChanged();
}

// The one bright number tells how many parts are full.
void FractionDrinks_cup::processFillFinishedAll()
{
    stopDrop();
    // Reached after at least one processFill, so filledCount_ is 1 or more and the index below is
    // valid.
    for (int part = 1; part <= parts_; ++part) showNumber(part, part == filledCount_ ? "focus" : "dim");
    numbers_[filledCount_ - 1]->runAction(popBigger(0.1f, 0.1f));
    playEffect("cup_highlight_big.mp3");
}

void FractionDrinks_cup::doReset()
{
    // Leaves the state and the timers alone, so it counts on an idle cup; the stage enables the
    // reset button just for those.
    filledCount_ = 0;
    setLevel(0);
    showFilledNumbers();
    for (Sprite* line : lines_) {
        // A line may still be fading out; that action would hide it again after the opacity is
        // restored.
        line->stopAllActions();
        line->setOpacity(255);
    }
    onStateChanged();
    playEffect("reset.mp3");
}

} // namespace HalvoGameCommon::FractionDrinks
