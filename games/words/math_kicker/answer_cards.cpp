#include "games/words/math_kicker/answer_cards.h"

#include "engine/widgets/finger_size.h"
#include "gamekit/stagecraft.h"
#include "games/words/math_kicker/resources.h"
#include "ui/phone_scale.h"

namespace WordKicker
{

using namespace HalvoGameCommon::Stagecraft;

static constexpr float kCardHeight = 190, kRowY = 100, kGap = 72, kTextRise = 25, kFontSize = 120;
static constexpr float kMinTextWidth = 748, kMinInOneRow = 456, kPadding = 144, kBesideText = 252;
static constexpr Rect kCardStretch{70, 0, 88, 190};
static constexpr char kOn[] = "card_on.png", kOff[] = "card_off.png", kDown[] = "card_on_down.png";

bool AnswerCards::init(float sceneWidth)
{
    sceneWidth_ = sceneWidth;
    for (int i = 0; i < 4; ++i) {
        addChild(cards_.emplace_back(NineSlice::create()));
        listenTo(cards_.back());
    }
    addChild(labels_ = Node::create());
    return true;
}

void AnswerCards::listenTo(NineSlice* card)
{
    auto* listener = addTouchListener(card);
    listener->setSwallowTouches(true);
    auto isOn = [card](const Touch* touch) { return covers(card, touch->getLocation()) || isWithinTap(touch); };
    listener->onTouchBegan = [this, card](Touch* touch) {
        if (!isEnabled() || !covers(card, touch->getLocation())) return false;
        setPicture(card, kDown);
        return true;
    };
    listener->onTouchMoved = [this, card, isOn](Touch* touch) {
        if (isEnabled()) setPicture(card, isOn(touch) ? kDown : kOn);
    };
    listener->onTouchEnded = [this, card, isOn](Touch* touch) {
        if (!isEnabled()) return;
        setPicture(card, kOn);
        if (isOn(touch)) onSelected(card);
    };
    listener->onTouchCancelled = [this, card](Touch*) { setPicture(card, kOn); };
}

void AnswerCards::setChoices(const std::vector<std::string>& choices, const std::string& answer)
{
    labels_->removeAllChildren();
    std::vector<Label*> labels;
    float widest = 0;
    for (const std::string& choice : choices) {
        labels.push_back(createText(choice, kFontSize));
        widest = std::max(widest, labels.back()->getContentSize().width);
    }
    const float inTwoRows = std::clamp(widest, kMinTextWidth, std::max(kMinTextWidth, sceneWidth_ / 2 - kBesideText));
    const float inOneRow = std::max(widest, kMinInOneRow);
    // On a phone a finger covers both rows.
    const bool isOneRow = isPhone() && 4 * (inOneRow + kPadding) + 3 * kGap <= sceneWidth_;
    const float textWidth = isOneRow ? inOneRow : inTwoRows;
    balloonWidth_ = 2 * (inTwoRows + kPadding) + kGap;
    cardWidth_ = textWidth + kPadding;
    const float step = cardWidth_ + kGap;
    for (size_t i = 0; i < cards_.size(); ++i) {
        Vec2 at{step * (i % 2 ? 0.5f : -0.5f), i < 2 ? kRowY : -kRowY};
        if (isOneRow) at = {step * (float(i) - 1.5f), 0};
        cards_[i]->setPosition(at);
        place(labels_, labels[i], at + Vec2(0, kTextRise));
        labels[i]->setScale(textWidth / std::max(textWidth, labels[i]->getContentSize().width));
    }
    correct_ = cards_[size_t(std::ranges::find(choices, answer) - choices.begin())];
    reset();
}

void AnswerCards::setPicture(NineSlice* card, const char* name)
{
    card->setPicture(kFolder + name, kCardStretch);
    card->setContentSize({cardWidth_, kCardHeight});
}

void AnswerCards::reset()
{
    for (NineSlice* card : cards_) setPicture(card, kOn);
}

void AnswerCards::dimAll()
{
    for (NineSlice* card : cards_) setPicture(card, kOff);
}

void AnswerCards::dimWrongOnes()
{
    for (NineSlice* card : cards_)
        if (card != correct_) setPicture(card, kOff);
}

void AnswerCards::showAnswer()
{
    dimWrongOnes();
    setPicture(correct_, kDown);
}

} // namespace WordKicker
