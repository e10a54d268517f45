/*
 * Lays out a fact as a row of texts with a slot for the missing number and a place for a mark,
 * then changes the slot as the row waits, becomes current and is answered. Widths are counted in
 * units, so the same shares decide the largest usable font and the later positions. The row needs
 * its size and font size before the problem is set, as the layout reads both. Entering an answer
 * just stores it; the step to the past state draws it.
 */
#include "practice/subviews/practice_subview_quick_facts.h"

#include "foundation/vesk_font_manager.h"
#include "practice/problems/quick_fact.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

static const std::string kPictures = "Practice/Timed/timed-mode_";
static constexpr float kSlotUnits = 5;

using Tokens = std::vector<std::string>;

// Those of a long sum stand closer, so that it isn't written smaller than it can be read.
static float countUnits(const std::string& token, const Tokens& fact)
{
    constexpr size_t kLong = 6;
    if (token == "?") return kSlotUnits;
    if (!std::isdigit(token[0])) return 1;
    // From six tokens on, a number's share follows its length: two digits take 0.6 + 1.8 = 2.4
    // units instead of 3.
    return fact.size() < kLong ? 3 : 0.6f + 0.9f * float(token.size());
}

static float getUnit(const Tokens& fact, float width)
{
    // For the tokens 3, +, 4, = and ? the units are 1 + 3 + 1 + 3 + 1 + 5 = 14, so a row 700 wide
    // has units of 50.
    float units = 1; // the mark's
    for (const std::string& token : fact) units += countUnits(token, fact);
    return width / units;
}

static Label* write(const std::string& token, float fontSize)
{
    // A lone hyphen is written as a true minus sign, which is wider.
    return VeskLabel::createLabel(token == "-" ? "−" : token, fontSize, {},
                                  VeskFontManager::getInstance()->getVeskRoundFontName(true), {70, 70, 70});
}

float PracticeSubviewQuickFacts::getMostFontSize(const std::string& fact, float width)
{
    constexpr float kFullSize = 120;
    Tokens tokens = QuickFact(fact).tokens;
    float unit = getUnit(tokens, width), size = kFullSize;
    // Each token is measured at full size and scaled to its share: one 100 wide with room for 90
    // allows 108. The tightest token decides, and the result never exceeds 120.
    for (const std::string& token : tokens)
        size = std::min(size,
                        kFullSize * countUnits(token, tokens) * unit / write(token, kFullSize)->getContentSize().width);
    return size;
}

PracticeSubviewQuickFacts* PracticeSubviewQuickFacts::create(const std::string& fact, Size size, float fontSize)
{
    auto* row = make<PracticeSubviewQuickFacts>();
    row->setContentSize(size);
    row->fontSize_ = fontSize;
    row->setProblem(fact);
    row->setFuture();
    return row;
}

void PracticeSubviewQuickFacts::setProblem(const std::string& text)
{
    QuickFact fact(text);
    answer_ = fact.answer;
    unit_ = getUnit(fact.tokens, getContentSize().width);

    float x = 0, y = getMiddle(this).y;
    // An empty holder whose x is set once the loop meets the "?"; its children can then be swapped
    // without touching the rest of the row.
    answerSlot_ = place(this, Node::create(), {0, y});
    for (const std::string& token : fact.tokens) {
        float width = countUnits(token, fact.tokens) * unit_;
        if (token == "?")
            answerSlot_->setPositionX(x + width / 2);
        else
            place(this, write(token, fontSize_), {x + width / 2, y});
        x += width;
    }
    // It has no picture until the row is past, but its unit at the end is already reserved.
    mark_ = place(this, Sprite::create(), {x + unit_ / 2, y});
}

Label* PracticeSubviewQuickFacts::fillSlot(const std::string& picture, const std::string& text)
{
    // The old frame and text both go, so the states can follow one another in any order.
    answerSlot_->removeAllChildren();
    if (!picture.empty()) {
        auto* slot = NineSlice::createCentered(kPictures + picture);
        // At most four of the slot's five units, which leaves half a unit free on either side.
        slot->setContentSize(
            {std::min(slot->getOriginalSize().width, (kSlotUnits - 1) * unit_), slot->getOriginalSize().height});
        answerSlot_->addChild(slot);
    }
    return place(answerSlot_, write(text, fontSize_), {0, 0});
}

void PracticeSubviewQuickFacts::setFuture()
{
    fillSlot("question_slot_answer.png", "");
}

void PracticeSubviewQuickFacts::setCurrent()
{
    fillSlot("question_slot_current.png", "?");
}

void PracticeSubviewQuickFacts::setEntered(int number, bool correct)
{
    enteredAnswer_ = number;
    correct_ = correct;
}

void PracticeSubviewQuickFacts::showAnswer()
{
    fillSlot("question_slot_current.png", std::to_string(answer_))->setTextColor(kRightAnswer);
}

void PracticeSubviewQuickFacts::setPast()
{
    // Without a frame, and with the number entered even if it was wrong. setEntered has to come
    // first, or this shows 0 and the mark for a wrong answer.
    fillSlot("", std::to_string(enteredAnswer_));
    mark_->setTexture(kPictures + (correct_ ? "image_true.png" : "image_false.png"));
}
