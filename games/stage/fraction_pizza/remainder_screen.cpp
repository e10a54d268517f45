/*
 * Shows what remains of the pizza beside its fraction and asks for the numerator, the denominator
 * or both. init builds the picture and a Box for each asked number; start_game then makes the
 * boxes and the speaker respond. A click leads through showKeypad to the pad, whose text goes into
 * edited_, and closing the pad leads to checkAnswer, which reopens it for a wrong or still open
 * box or else calls solved_. Handlers keep pointers into boxes_, so it must not grow after init.
 */
#include "games/stage/fraction_pizza/remainder_screen.h"

#include "app/halvo_game_controller.h"
#include "games/stage/common/answer_pad.h"
#include "games/stage/common/number_label.h"

namespace HalvoGameCommon::FractionPizza
{

// From the middle of the lower edge.
static constexpr Vec2 kSpeaker{-928, 1308}, kQuestion{-855, 1308}, kPizza{-362, 720}, kBar{671, 674};
static constexpr float kBoxReach = 142, kNumberAbove = 82, kNumberBelow = 90, kNumberSize = 140, kPadGap = 50;
static constexpr int kOverThePad = 1;
static constexpr Color kYellow{245, 192, 34}, kQuestionColor{220, 220, 220}, kCutColor{216, 184, 152};

// Where the window allows, the pizza and the fraction stand further apart: a phone's larger pad opens between them.
static Vec2 getSpread()
{
    constexpr float kNarrowest = 2048, kMost = 160;
    // Half the width beyond 2048, at most 160: a window 2248 wide gives 100, and one of 2048 or
    // less gives 0.
    return {std::clamp((Director::getInstance()->getWinSize().width - kNarrowest) / 2, 0.f, kMost), 0};
}

bool RemainderScreen::init(const Problem& problem, const Pizza* served, Size size)
{
    setContentSize(size);
    addQuestion();
    addPizza(problem, served);
    addPicture(this, "number_yellow-line.png", Vec2(size.width / 2, 0) + kBar + getSpread());
    // With numerator 3 and denominator 8 the fraction is 5 over 8.
    addNumber(problem.denominator - problem.numerator, problem.asksNumerator, 1);
    addNumber(problem.denominator, problem.asksDenominator, -1);

    numberPad_ = place(this, HalvoNumberPadMini::create(size), {}, anchor::bottomLeft);
    numberPad_->setMargin(0);
    numberPad_->_onTextChanged = [this](const std::string& text) {
        isJudged_ = false;
        edited_->entry = limitDigits(text, 1);
        showBox(*edited_, true);
        return edited_->entry;
    };
    // Dismissing the pad judges the entry just as confirming does.
    numberPad_->_onConfirm = numberPad_->_onDismiss = [this](const std::string&) { checkAnswer(); };
    return true;
}

void RemainderScreen::addQuestion()
{
    Vec2 base(getMiddle(this).x, 0);
    std::string question = HalvoGameController::getInstance()->getStringForKey("Game_fractionpizza_remainderText");
    speaker_ = place(this, SpeakerButton::create(getImagePath_ui("icon_speaker.png"), ""), base + kSpeaker,
                     anchor::middle, kOverThePad); // to be heard again while the pad is open
    if (isSettingOn("useTTS")) speaker_->setTTSInfo(question);
    speaker_->setOnClicked([] { playEffect("button_sound.mp3"); });
    speaker_->setTouchEnabled(false);
    place(this, createGameLabel(question, 66, kQuestionColor), base + kQuestion, anchor::left);
}

void RemainderScreen::addPizza(const Problem& problem, const Pizza* served)
{
    Vec2 middle = Vec2(getMiddle(this).x, 0) + kPizza - getSpread();
    Sprite* outline = addPicture(this, std::string("outline_") + getShapeName(problem.shape) + "_dark.png", middle);
    auto* pizza = place(this, make<Pizza>(problem, served->getCuts()), middle);
    pizza->makeAreaLines(outline, kCutColor);
    // Pieces are matched by id, and those that went to the plate are hidden in the new pizza, not
    // removed.
    for (const PizzaPiece* gone : served->getPieces())
        for (PizzaPiece* piece : pizza->getPieces())
            if (gone->isPlaced && piece->getId() == gone->getId()) piece->setVisible(false);
}

void RemainderScreen::addNumber(int number, bool isAsked, float side)
{
    Vec2 bar = Vec2(getMiddle(this).x, 0) + kBar + getSpread();
    if (!isAsked) {
        place(this, createNumberLabel(std::to_string(number), kNumberSize, kYellow),
              bar + Vec2(0, side > 0 ? kNumberAbove : -kNumberBelow));
        return;
    }
    auto* button = place(this, StageButton::create({"number_yellow_blank.png"}), bar + Vec2(0, side * kBoxReach));
    Label* label = place(button->getFace(), createNumberLabel("", kNumberSize, Color::white), getMiddle(button));
    // The click can't be wired here: a later push_back may move the boxes and leave a captured
    // reference dangling. start_game does it once they are all in.
    boxes_.push_back({button, label, number});
    showBox(boxes_.back(), false);
}

void RemainderScreen::showBox(const Box& box, bool isEdited)
{
    box.button->setLooks({isEdited ? "number_yellow_blank_keypad.png" : "number_yellow_blank.png", "", "", 0.9f});
    box.label->setString(box.entry.empty() ? "?" : box.entry);
    box.label->setColor(isEdited ? kYellow : Color::black);
}

void RemainderScreen::start_game(std::function<void()> solved, std::function<void()> missed)
{
    solved_ = std::move(solved);
    missed_ = std::move(missed);
    speaker_->setTouchEnabled(true);
    for (Box& box : boxes_) box.button->onClick = [this, &box] { showKeypad(box); };
}

StageButton* RemainderScreen::findOpenBox() const
{
    // boxes_ is filled numerator first, so with both open the numerator's box is returned.
    auto open = std::ranges::find_if_not(boxes_, &Box::isRight);
    return open == boxes_.end() ? nullptr : open->button;
}

void RemainderScreen::showKeypad(Box& box)
{
    // While the pad is up edited_ must stay on its box, or the keyed digits would land in another.
    if (isAsking()) return;
    edited_ = &box;
    numberPad_->_text = box.entry;
    Rect target = box.button->getBoundingBox();
    target.origin.x -= kPadGap;
    numberPad_->show(target, {{}, getContentSize()}, HalvoNumberPadMini::LEFT);
    showBox(box, true);
}

void RemainderScreen::checkAnswer()
{
    // A wrong digit is not counted twice: closing the pad again without pressing a key clears it
    // to "?" and ends here.
    if (isJudged_) edited_->entry.clear();
    showBox(*edited_, false);
    if (edited_->entry.empty()) return;
    auto open = std::ranges::find_if_not(boxes_, &Box::isRight);
    // After a wrong answer the same box is asked again; after a right one, the first box still
    // open, if there is one.
    Box* next = edited_;
    if (edited_->isRight()) {
        edited_->button->setButtonEnabled(false);
        next = open == boxes_.end() ? nullptr : &*open;
    } else {
        isJudged_ = true;
        missed_();
    }
    // The delay lets this pad callback return first; showKeypad does nothing while the pad still
    // counts as shown.
    if (next) return runAfter(this, 0.01f, [this, next] { showKeypad(*next); });
    speaker_->stop();
    speaker_->setTouchEnabled(false);
    solved_();
}

} // namespace HalvoGameCommon::FractionPizza
