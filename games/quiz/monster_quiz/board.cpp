/*
 * Presents one problem and judges one answer to it. A layout first adds the question, options and
 * slots; appear then fades the board in and calls back once the parts have stopped sliding. A
 * pushed option or the submit button leads to checkAnswer, which reports through onAnswer, and
 * reveal shows the solution. correctAnswer must be set before addOption and startLog, since both
 * read it at once.
 */
#include "games/quiz/monster_quiz/board.h"

#include "audio/play_sound.h"
#include "foundation/game_log_generator.h"
#include "foundation/vesk_util.h"
#include "gamekit/speech/speaker_button.h"
#include "ui/run_after.h"

namespace MonsterQuiz
{

static constexpr float kFadeSeconds = 0.5f;
static constexpr int kDimmed = 76;

void Board::addQuestion(const std::string& text, float y, float fontSize)
{
    Node* label = add(createText(text, fontSize, colorCream, {1600, 200}), {kMiddle, y});
    addSpeaker(text, {label->getBoundingBox().origin.x - 65, y});
}

void Board::addSpeaker(const std::string& text, Vec2 position)
{
    speaker_ =
        add(HalvoGameCommon::SpeakerButton::create("Common/speaker_normal.png", "Common/speaker_play.png"), position);
    speaker_->setName("speaker");
    speaker_->setTTSInfo(text);
    speaker_->setAutoPlayWithStart(true);
}

PushButton* Board::addOption(const std::string& value, Node* normal, Node* checked, Vec2 position)
{
    auto* button = add(make<PushButton>(normal, checked), position);
    button->value = value;
    if (value == correctAnswer)
        button->setMark(createPicture("MQC_red_check"), Vec2(button->getContentSize()) - Vec2(40, 40));
    // An option answers as soon as it is pushed, without the submit button.
    button->onPush = [this, button] {
        button->setChecked(true);
        userAnswer = button->value;
        checkAnswer();
    };
    pushButtonList.push_back(button);
    return button;
}

// The node must already stand at its final place, which is read here as the goal. With no
// enterDelay and a wait of 0.2 it sets off after 0.7 seconds and arrives after 1.
void Board::slideIn(Node* node, float wait, bool fromRight)
{
    Vec2 home = node->getPosition();
    float width = node->getContentSize().width;
    node->setPosition({fromRight ? screen.maxX() + width : screen.minX() - width, home.y});
    node->runAction(act::sequence({act::delay(enterDelay + kFadeSeconds + wait), act::moveTo(0.3f, home)}));
}

void Board::createEnter(float y)
{
    submit_ = place(this, make<SubmitButton>(isLeftHanded, [this] { checkAnswer(); }), {isLeftHanded ? 0 : kWidth, y},
                    isLeftHanded ? anchor::left : anchor::right);
}

void Board::startLog(const std::string& question)
{
    auto* log = GameLogGenerator::getInstance();
    log->startProblem("mq::" + problem.type + "::" + problem.subType + "::" + question, correctAnswer, 1);
    // The speaker has to be added before the log starts, or the problem is logged without a sound
    // button.
    if (speaker_) log->haveSoundButton(true);
}

// The callback and the speech are independent: the first waits for the sliding parts, the second
// only for enterDelay after the fade.
void Board::appear(std::function<void()> then)
{
    VeskUtil::setCascadeOpacityEnabledAll(this);
    setOpacity(0);
    runAction(act::sequence({act::fadeIn(kFadeSeconds), act::call([this, then = std::move(then)] { awaitRest(then); }),
                             act::delay(enterDelay), act::call([this] {
                                 if (speaker_) speaker_->autoPlayWithStart();
                             })}));
}

// Of what slides in. A keypad doesn't wait for pictures.
void Board::awaitRest(const std::function<void()>& then)
{
    if (slotList.empty() && pushButtonList.empty()) return then();
    // The speaker is left out so that an action running on it can't hold up the start.
    auto moves = [this](const auto& child) { return child != speaker_ && child->getNumberOfRunningActions() > 0; };
    if (std::ranges::none_of(getChildren(), moves)) return then();
    runAfter(this, 0.1f, [this, then] { awaitRest(then); });
}

void Board::stopSpeech()
{
    if (!speaker_) return;
    speaker_->setAutoPlayWithStart(false);
    speaker_->stop();
}

void Board::checkAnswer()
{
    // Only the first call gets through, so a second tap or a late submit can't judge the problem
    // again.
    if (std::exchange(isJudged_, true)) return;
    stopSpeech();
    // The children stop reacting to touches here, so the answer can't be changed while the result
    // is shown.
    for (const auto& child : getChildren()) Director::getInstance()->getEventDispatcher()->removeListeners(child.get());
    GameLogGenerator::getInstance()->checkAnswer(userAnswer);

    bool right = userAnswer == correctAnswer;
    if (right) closeGaps();
    for (Slot* slot : slotList)
        if (!right && slot->button) slot->button->goOriginalPos();
    onAnswer(right);
}

// Moves the filled slots' blocks to the front in their order. With A, empty, B, the A stays, the
// empty slot is skipped and B goes to the second. front never overtakes the loop, so the slot it
// names is free or the current one.
void Board::closeGaps()
{
    size_t front = 0;
    for (Slot* slot : slotList) {
        if (!slot->button) continue;
        if (slot != slotList[front]) slot->button->enter(slotList[front], 0.2f);
        ++front;
    }
}

void Board::reveal()
{
    for (Node* node : revealNodes) node->setVisible(true);
    auto dim = [](PushButton* button, bool isRight) {
        button->setChecked(false);
        if (!isRight) button->setOpacity(kDimmed);
    };
    for (PushButton* button : pushButtonList) dim(button, button->value == correctAnswer);
    // Here the answer is a list: for "2,5" both of those buttons stay bright, whereas a push
    // button must equal the whole answer.
    for (PushButton* button : checkButtonList) dim(button, has(getItems(correctAnswer), button->value));
    // Block i belongs in slot i, so there must be at least as many slots as blocks.
    for (size_t i = 0; i < dragButtonList.size(); ++i) dragButtonList[i]->enter(slotList[i], 0.2f);
    if (revealCallback) revealCallback();
    playCommonSound("Ferris_Slotin");
}

} // namespace MonsterQuiz
