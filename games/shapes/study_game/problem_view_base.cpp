/*
 * Gives the problem views their common layout, the concept card button and the reactions to
 * answers. The layout helpers are called by the views during their own set-up, and the onlooker
 * and the card button may be left out, so the answer methods test for both. The started flag gates
 * the card, and a right answer clears it before the callbacks are timed.
 */
#include "games/shapes/study_game/problem_view_base.h"

#include "engine/widgets/button.h"
#include "gamekit/figures/onlooker.h"
#include "gamekit/right_answer.h"
#include "games/shapes/study_game/concept_card_popup.h"
#include "games/shapes/study_game/study_look.h"

namespace HalvoGameCommon::MathStudyGame
{

using namespace Stagecraft;

// --- Layout

float ProblemViewBase::getMargin() const
{
    // A screen of 1024 by 768 has a ratio of 1.333 and gets 80; one of 16 by 9 has 1.78 and gets
    // 120.
    bool isNarrowScreen = getContentSize().width / getContentSize().height < 1.34f;
    return isNarrowScreen ? 80 : 120;
}

void ProblemViewBase::addPaper()
{
    constexpr float kCoarse = 2;
    addChild(ColorLayer::create(kPaper, getContentSize()));
    place(this, createUi("squares.png"), getMiddle(this))->setScale(kCoarse);
}

void ProblemViewBase::addOnlooker()
{
    constexpr Vec2 kFromMargin{130, 24};
    onlooker_ =
        place(this, Onlooker::create(kOnlooker), {getContentSize().width - getMargin() - kFromMargin.x, kFromMargin.y});
}

void ProblemViewBase::addDirection(const std::string& text, float width)
{
    place(this, createBold(text, 72, Color::black, {width - 2 * getMargin(), 150}, Align::left),
          {getMargin(), getContentSize().height - kDirectionDrop}, anchor::left);
}

// The paper covers the whole view and the white layer then hides its left half, so the order
// matters. The returned point is the middle of that half, lowered to clear the direction: {500,
// 632} for a view of 2000 by 1500.
Vec2 ProblemViewBase::addHalves(const std::string& direction)
{
    constexpr float kShapeDrop = 118;
    Size half(getContentSize().width / 2, getContentSize().height);
    addPaper();
    addChild(ColorLayer::create(Color::white, half));
    addDirection(direction, half.width);
    place(this, ColorLayer::create(Color::black, {half.width - 2 * getMargin(), 2}),
          {getMargin(), half.height - kDirectionHeight}, anchor::topLeft);
    return {half.width / 2, half.height / 2 - kShapeDrop};
}

// --- The concept card

void ProblemViewBase::createConceptCardButton(const ConceptCardData* card)
{
    constexpr Color kPressed{38, 38, 38};
    constexpr int kAboveAll = 1000;
    if (!card) return;
    auto* button = Button::create(getImagePath_ui("input_fill.png"));
    conceptCardButton_ = place(this, button, {getMargin(), 80}, anchor::bottomLeft, kAboveAll);
    conceptCardIcon_ = place(button, createUi("conceptcard_enabled_icon.png"), getMiddle(button));
    // The button is tinted black and its icon is not. With a cascading colour the icon would turn
    // black too.
    button->setCascadeColor(false);
    button->setName("conceptCard");
    button->setColor(Color::black);
    button->setTouchEventListener([button, kPressed](Widget*, TouchEvent event) {
        bool isDown = event == TouchEvent::began || (event == TouchEvent::moved && button->isHighlighted());
        button->setColor(isDown ? kPressed : Color::black);
    });
    // The handler holds its own copy of the card, so the pointer is needed only during this call.
    button->setClickListener([this, card = *card](Widget*) { openConceptCard(card); });
}

void ProblemViewBase::openConceptCard(const ConceptCardData& card)
{
    if (!isProblemStarted_) return;
    Ref<ConceptCardPopup> popup = ConceptCardPopup::create(false, {card});
    popup->show({});
    playEffect("sfx_math_studygame_hint.mp3");
    // The captured Ref keeps the popup alive until its animation starts.
    runAfter(this, 0.5f, [popup] { popup->startAnimation(); });
}

// --- Answers

void ProblemViewBase::onProblemMiss()
{
    if (onlooker_) onlooker_->wonder();
    if (!conceptCardButton_) return;
    auto flash = [](Node* node, Color own, Color other, Action* then) {
        auto tint = [](Color color) { return ease::circleInOut(act::tintTo(0.3f, color)); };
        // A miss can come during an earlier flash. Stopping that and going back to the node's own
        // colour lets the new one start from a known state; its four tints take 1.2 seconds.
        node->stopAllActions();
        node->setColor(own);
        runSteps(node, {tint(other), tint(own), tint(other), tint(own), then});
    };
    // Locked during the flash and unlocked by its last step. A new miss cancels that step but
    // brings its own.
    conceptCardButton_->setTouchEnabled(false);
    flash(conceptCardButton_, Color::black, Color::white,
          act::call([this] { conceptCardButton_->setTouchEnabled(true); }));
    // Runs in opposite colours to the button, so the icon stands out at both ends of the flash.
    // The empty delay only fills the place of the last step.
    flash(conceptCardIcon_, Color::white, Color::black, act::delay(0));
}

void ProblemViewBase::onProblemCorrect()
{
    // Cleared first, so that further taps on choices, card or skip button find the problem over.
    isProblemStarted_ = false;
    keepRightAnswer();
    if (onlooker_) onlooker_->cheer();
    // Both times count from now, so onComplete follows onCorrect by one second.
    runAfter(this, 0.5f, onCorrect);
    runAfter(this, 1.5f, onComplete);
}

} // namespace HalvoGameCommon::MathStudyGame
