/*
 * Leads the player through a level's problems: it builds the screen, wires the board to the input
 * box and judges each full stroke. setProblem rebuilds what stands on table_, and startProblem
 * opens the board. A wrong number goes from checkAnswer through miss into the record box, and the
 * same board starts again; a right one moves the input box onto the strip, and nextProblem follows
 * its animation. On level 1 a hand shows the first move until the first right answer.
 */
#include "games/counting/number_line_up/number_line_up_scene.h"

#include "gamekit/guides/click_hand.h"
#include "gamekit/kit_game.h"
#include "gamekit/right_answer.h"
#include "gamekit/speech/animation_speaker_button.h"
#include "gamekit/stagecraft.h"
#include "games/counting/common/number_voice.h"
#include "games/counting/number_line_up/number_button.h"
#include "games/counting/number_line_up/number_line_up_answer_record_box.h"
#include "games/counting/number_line_up/number_line_up_input_box.h"
#include "games/counting/number_line_up/number_line_up_object.h"

namespace HalvoGameCommon::NumberLineUp
{

using namespace Stagecraft;

static const KitGame<NumberLineUpScene> numberLineUp("NumberLineUp");

constexpr Vec2 kBar{1024, 1245}, kBoard{1480, 584}, kInput{1480, 1082};
constexpr Vec2 kLowStrip{102, 326}, kHighStrip{102, 842};
constexpr Size kBarSize{1900, 246}, kQuestionBox{1600, 200};
constexpr float kToRecords = 50;

// --- Set-up

void NumberLineUpScene::prepareStart()
{
    loadBank("numberlineup.bank");
    problems_ = drawProblems(getLevel());
    setTotalProblems(int(problems_.size()));
    // getLevelDigits reads problems_[0], so an empty list must stop here; handleStart then
    // completes the game at once.
    if (problems_.empty()) return;
    Sprite* backdrop = addSprite(this, "bg_" + std::to_string(getLevelDigits()) + ".png", getMiddle(this));
    Size window = getContentSize(), picture = backdrop->getContentSize();
    // The larger ratio fills the window in both directions, though the picture may stick out in
    // one.
    backdrop->setScale(std::max(window.width / picture.width, window.height / picture.height));
    voice_ = place(this, make<NumberVoice>(), {});
    addQuestionBar();
    table_ = addGameRoot();
    if (getLevel() == 1) guide_ = addGameRoot();
    setProblem();
}

void NumberLineUpScene::addQuestionBar()
{
    Node* bar = place(addGameRoot(), createStretched("img_question_bg.png", kBarSize), kBar);
    prompt_ = AnimationSpeakerButton::create(getImagePath("large_smallest_uisound.json"),
                                             getImagePath("large_smallest_ani.atlas"), "idle", "play");
    prompt_->setName("speaker");
    place(bar, prompt_, {36, kBarSize.height / 2}, anchor::left);
    question_ = createCaption("", 90, {252, 249, 255}, kQuestionBox, {.horizontal = Align::left});
    place(bar, question_, prompt_->getPosition() + Vec2(prompt_->getContentSize().width + 40, 0), anchor::left);
}

void NumberLineUpScene::handleStart()
{
    if (problems_.empty()) return controlGameComplete();
    startProblem();
    showHandAfter(2.5f);
}

// --- A problem

void NumberLineUpScene::setProblem()
{
    const auto& [mode, digits, answer] = getProblem();
    bool isLargest = mode == QuestionType::largest;
    // strip_, records_, board_ and input_ all hang on table_, so the old pointers must not be used
    // until the lines below set them again.
    table_->removeAllChildren();
    strip_ = place(table_, createStretched("img_result_bg.png", NumberLineUpInputBox::getSize(digits.size())),
                   isLargest ? kHighStrip : kLowStrip, anchor::left);
    strip_->setOpacity(114);
    Rect strip = strip_->getBoundingBox();
    // The records start 50 from the strip and run away from it, downwards for largest and upwards
    // for smallest, which fits the row order of the box.
    records_ = place(table_, make<NumberLineUpAnswerRecordBox>(mode, getLevelDigits()),
                     {strip.midX(), isLargest ? strip.minY() - kToRecords : strip.maxY() + kToRecords},
                     isLargest ? anchor::top : anchor::bottom);
    addBoard();
    input_ = place(table_, make<NumberLineUpInputBox>(getLevelDigits(), digits.size()), kInput);
    askQuestion();
    voice_->prepare({answer});
}

void NumberLineUpScene::askQuestion()
{
    // Smallest and largest alternate for each digit count: two digits give 01 and 02, five give 07
    // and 08. With at most five digits one leading 0 is enough.
    std::string kind =
        "0" + std::to_string(2 * (getLevelDigits() - 2) + 1 + (getProblem().mode == QuestionType::largest));
    question_->setString(getSetting("key_question" + kind));
    if (isSettingOn("useTTS"))
        prompt_->setTTSInfo(question_->getString());
    else
        prompt_->setVoiceSoundInfo(getVoicePath(getSetting("key_voice" + kind)));
    prompt_->setTouchEnabled(true);
}

void NumberLineUpScene::addBoard()
{
    board_ = place(table_, make<NumberLineUpObject>(getProblem().digits), kBoard);
    board_->selectCallback = [this](int digit) {
        input_->addNumber(digit);
        if (input_->getNumber() == getProblem().answer) keepRightAnswer();
        hideHand();
    };
    board_->unselectCallback = [this] {
        input_->removeNumber();
        if (input_->isEmpty()) showHandAfter(1);
    };
    board_->completeCallback = [this] { checkAnswer(); };
}

void NumberLineUpScene::startProblem()
{
    runAfter(this, 0.5f, [this] {
        board_->start();
        controlReady();
    });
}

// --- The newcomer's hand, from the first digit of the answer to the second

void NumberLineUpScene::showHandAfter(float seconds)
{
    if (!guide_) return;
    // Clears an earlier hand or wait, so that two never overlap. The new wait runs on guide_,
    // where hideHand can stop it too.
    hideHand();
    runAfter(guide_, seconds, [this] {
        // A copy, since sorting must not change the board's own list. For 0, 3 and 7 the hand goes
        // from 0 to 3, or from 7 to 3 for largest.
        std::vector<NumberButton*> buttons = board_->getButtons();
        std::ranges::sort(buttons, {}, &NumberButton::number);
        if (getProblem().mode == QuestionType::largest) std::ranges::reverse(buttons);
        auto* hand = ClickHand::create();
        guide_->addChild(hand, 0, "tutorialHand");
        hand->showDrag(kBoard + buttons[0]->getPosition(), kBoard + buttons[1]->getPosition());
    });
}

void NumberLineUpScene::hideHand()
{
    if (!guide_) return;
    guide_->stopAllActions();
    guide_->removeAllChildren();
}

// --- An answer

void NumberLineUpScene::checkAnswer()
{
    if (input_->getNumber() != getProblem().answer) return input_->wrongAnimation([this] { miss(); });
    prompt_->stop();
    prompt_->setTouchEnabled(false);
    // At scale 1 the full input box has the same size as the strip, so it comes to cover it.
    runSteps(input_,
             {act::spawn({easeMove(0.4f, strip_->getBoundingBox().center()), easeScale(0.4f, 1)}), act::delay(0.5f),
              act::call([this] { input_->correctAnimation(voice_, [this] { nextProblem(); }); })});
    // With guide_ null, showHandAfter and hideHand do nothing from here on.
    if (guide_) std::exchange(guide_, nullptr)->removeFromParent();
}

void NumberLineUpScene::miss()
{
    controlMiss();
    // The number has to be read before reset empties the box.
    records_->addRecord(input_->getNumber(), [this] {
        board_->start();
        showHandAfter(1);
    });
    input_->reset();
}

void NumberLineUpScene::nextProblem()
{
    controlSolve();
    // Checked before the step, so problem_ stays a valid index after the last problem.
    if (problem_ + 1 == problems_.size()) return controlGameComplete();
    ++problem_;
    setProblem();
    startProblem();
}

} // namespace HalvoGameCommon::NumberLineUp
