/*
 * Draws what stands below a card: a gauge of rings beside a box, or the record of the timed
 * practice. showGauge() or showRecord() sets up the content, and the box then moves through its
 * states by setBoxAnimation(). Whether there is a record decides how resetBottomBox() ends: the
 * box locks again beside the gauge, or gives way to the record.
 */
#include "aipractice/menu/card_footer.h"

#include "aipractice/ai_art.h"
#include "aipractice/quiz/quiz_art.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

static constexpr float kHeight = 132;
static constexpr Size kBox{124, 110};
static const std::string kPictures = "ai_image_common_resource_";

bool CardFooter::init()
{
    setContentSize({kWidth, kHeight});
    setCascadeOpacity(true);
    return true;
}

void CardFooter::showGauge(int rings, bool endsRound, bool isBoxOpen)
{
    constexpr int kFull = AIPracticeManager::kGaugeFull;
    constexpr float kBottom = 14, kBeforeBox = 6, kMargin = 10, kGap = 4;
    constexpr Vec2 kLabelFromCorner{-8, 15};
    Node* bar = aiArt::createPicture(kPictures + "ring_gauge_bg_small");
    // Centres bar, gap and box together. A bar of 400 leaves 726 - 400 - 6 - 124 = 196, so it
    // starts at 98.
    float left = (kWidth - bar->getContentSize().width - kBeforeBox - kBox.width) / 2;
    Rect area = place(this, bar, {left, kBottom}, anchor::bottomLeft)->getBoundingBox();

    Vec2 pen(kMargin, kMargin);
    for (int i = 0; i < std::min(rings, kFull); ++i) {
        // The first segment is "left" even when it is the only one. With three rings of a longer
        // gauge the third is "right" if `endsRound`, otherwise "center", as the right end is then
        // kept for the full gauge.
        const char* shape = i == 0 ? "left" : i == (endsRound ? rings : kFull) - 1 ? "right" : "center";
        Node* segment = aiArt::createPicture(kPictures + "ring_gauge_blue_" + shape + "_small");
        pen.x += place(bar, segment, pen, anchor::bottomLeft)->getContentSize().width + kGap;
    }

    DigitRow::Style digits = aiArt::getDigits("smaller");
    digits.gap = 1;
    digits.signs['/'] = aiArt::getPicture(kPictures + "number_smaller");
    std::string share = formatText("%d/%d", rings, kFull);
    place(this, DigitRow::create(share, digits), Vec2(area.maxX(), area.maxY()) + kLabelFromCorner, anchor::bottomRight)
        ->setName(share);
    addBox(area.maxX() + kBeforeBox + kBox.width / 2, isBoxOpen);
}

void CardFooter::showRecord(int rings, bool isBoxOpen)
{
    constexpr float kRowHeight = 74, kGap = 10, kCaptionSize = 42, kWidestCaption = 600, kNumberSize = 50;
    record_ = place(this, Node::create(), {kWidth / 2, 0});
    record_->setName("record");
    place(record_, createLineLabel(getAppText("[ai]practice_best_record"), kCaptionSize, palette::ink, kWidestCaption),
          {0, kRowHeight}, anchor::bottom);
    Node* trophy = aiArt::createPicture(kPictures + "timed_trophy");
    Node* number = createLineLabel(std::to_string(rings), kNumberSize, AIPracticeQuiz::kBlue);
    // The row is centred on the record's own middle. A trophy of 60 and a number of 50 with the
    // gap of 10 make 120, so it runs from -60 to 60.
    float half = (trophy->getContentSize().width + kGap + number->getContentSize().width) / 2;
    place(record_, trophy, {-half, kRowHeight / 2}, anchor::left);
    place(record_, number, {half, kRowHeight / 2}, anchor::right);
    // Lets the fade in replaceBoxByRecord() reach the labels and the trophy, not just their
    // parent.
    VeskUtil::setCascadeOpacityEnabledAll(record_);

    // Box and record share the same place, so only one of them is visible at a time.
    record_->setVisible(!isBoxOpen);
    if (isBoxOpen) addBox(kWidth / 2, true);
}

// --- The box

void CardFooter::addBox(float x, bool isOpen)
{
    constexpr float kBottom = 20;
    // box_ must be set before the animation is asked for, as setBoxAnimation() does nothing
    // without a box.
    box_ = place(this, aiArt::createFigure("ai_main_box"), {x, kBottom + kBox.height / 2});
    setBoxAnimation(isOpen ? RewardBoxState::unlock : RewardBoxState::lock);
}

void CardFooter::setBoxAnimation(RewardBoxState state)
{
    // Without a box the state stays as it was. Asking for the present state does nothing, so the
    // box doesn't open anew for each reward that leaves it.
    if (!box_ || std::exchange(boxState_, state) == state) return;
    if (state == RewardBoxState::lock) box_->setAnimation(0, "lock", true);
    if (state == RewardBoxState::unlock) playThenLoop(box_, 0, "unlock", "unlock_loop");
    if (state == RewardBoxState::reset) playThenLoop(box_, 0, "reset", "lock");
    if (state == RewardBoxState::unlockClose) playOnce(box_, 0, "unlock_close", [this] { replaceBoxByRecord(); });
}

void CardFooter::resetBottomBox()
{
    setBoxAnimation(record_ ? RewardBoxState::unlockClose : RewardBoxState::reset);
}

void CardFooter::replaceBoxByRecord()
{
    if (!record_) return;
    // box_ becomes null as the box goes, so later calls to setBoxAnimation() are ignored and
    // getBoxWorldPos() falls back to the footer's middle.
    removeChild(std::exchange(box_, nullptr));
    record_->setVisible(true);
    record_->setOpacity(0);
    record_->runAction(act::fadeIn(0.3f));
}

Vec2 CardFooter::getBoxWorldPos() const
{
    constexpr Vec2 kOpening{0, 40};
    return convertToWorldSpace((box_ ? box_->getPosition() : getMiddle(this)) + kOpening);
}
