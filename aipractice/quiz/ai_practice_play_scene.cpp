/*
 * Takes one problem at a time from the server's reply to the cleared screen: show it beside an
 * input pad, accept one answer, report it and remove both. Subclasses supply loadProblem(),
 * logAnswer(), correct() and miss() and chain the steps: showProblem() must come before
 * openProblem(), and hideProblem() makes room for the next showProblem(). Which of the two pad
 * pointers is set tells the other methods the kind of input. isOpen_ and gameOver together decide
 * whether an answer counts.
 */
#include "aipractice/quiz/ai_practice_play_scene.h"

#include "aipractice/quiz/ai_practice_loading.h"
#include "aipractice/quiz/ai_practice_multiple_choice_pad.h"
#include "aipractice/quiz/ai_practice_network_error_popup.h"
#include "aipractice/quiz/ai_practice_number_pad.h"
#include "aipractice/quiz/ai_practice_problem_view.h"
#include "aipractice/quiz/quiz_art.h"
#include "audio/audio_manager.h"
#include "audio/game_sound_manager.h"
#include "foundation/game_log_generator.h"
#include "foundation/vesk_device_data_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace AIPracticeQuiz
{

bool AIPracticePlayScene::init()
{
    if (!Layer::init()) return false;
    setContentSize(Director::getInstance()->getWinSize());
    addChild(ColorLayer::create(kPaperColor, getContentSize()));
    return true;
}

bool AIPracticePlayScene::init(AIOperationType practised)
{
    // Set first, so that an init() overridden in a subclass can already read it.
    operation = practised;
    return init();
}

void AIPracticePlayScene::onEnter()
{
    VeskGameScene::onEnter();
    AudioManager::getInstance()->stopBGM();
}

void AIPracticePlayScene::handleStart()
{
    constexpr int kOverTheBar = 1000;
    loadingView_ = make<AIPracticeLoading>();
    // Added to the parent, not to this scene, so that it can cover the scene's siblings too. The
    // scene must therefore have a parent by now.
    getParent()->addChild(loadingView_, kOverTheBar);
    loadProblem();
}

void AIPracticePlayScene::handlePause()
{
    GameLogGenerator::getInstance()->pause();
}

void AIPracticePlayScene::handleResume()
{
    GameLogGenerator::getInstance()->resume();
}

void AIPracticePlayScene::handleQuit()
{
    VeskGameScene::handleQuit();
    // From here on answers are refused, a late reply neither goes on nor opens the popup, and a
    // running hideProblem() ends without its callback.
    gameOver = true;
}

// --- Loading

AIPracticeManager::Reply AIPracticePlayScene::onReply(std::function<bool(const Json::Value&)> read,
                                                      std::function<void()> next)
{
    // `this` is captured bare, so the weak pointer has to be checked before anything else: it
    // expires with alive_, which dies with the scene.
    return [=, this, alive = std::weak_ptr(alive_)](bool succeeded, const Json::Value& data) {
        if (alive.expired()) return;
        // read() runs right here, while goOn is being built, and only for a successful reply that
        // holds an object. The outcome waits in goOn until the loading view has gone; gameOver is
        // checked then, as the child may quit in the meantime.
        auto goOn = [=, this, isRead = succeeded && data.isObject() && read(data)] {
            if (!gameOver) isRead ? next() : showNetworkErrorPopup(succeeded);
        };
        if (!loadingView_) return goOn();
        // The pointer is cleared by the first reply, so later ones, those to a retry included, go
        // on at once.
        std::exchange(loadingView_, nullptr)->hide(goOn);
    };
}

void AIPracticePlayScene::showNetworkErrorPopup(bool answered)
{
    auto* popup = AIPracticeNetworkErrorPopup::create(getScene(), answered);
    popup->onOK = [this] { loadProblem(); };
    popup->show(nullptr, true);
}

// --- A problem

void AIPracticePlayScene::showProblem(AIPracticeInputType pad)
{
    Size half = getHalfSize();
    // Right-handed, the problem is at 0 and the pad at half.width; left-handed, they change
    // places.
    float problemX = GameController::getInstance()->leftHanded ? half.width : 0, padX = half.width - problemX;
    currentProblem.inputType = pad;
    problemView = place(this, AIPracticeProblemView::create(half, currentProblem), {problemX, 0}, anchor::bottomLeft);
    if (pad == AIPracticeInputType::numberPad) {
        numberPad_ = place(this, AIPracticeNumberPad::create(), {padX, 0}, anchor::bottomLeft);
        numberPad_->_answerCallback = [this](const std::string& text) { onNumber(text); };
    } else {
        choicePad_ =
            place(this, AIPracticeMultipleChoicePad::create(currentProblem.choices), {padX, 0}, anchor::bottomLeft);
        choicePad_->onChoiceSelected = [this](MultipleChoicePushButton* button) { onChoice(button); };
    }
}

void AIPracticePlayScene::showDebugText(const std::string& lines)
{
    constexpr float kFontSize = 30;
    constexpr Vec2 kCorner{50, 50};
    removeChildByName("debug");
    std::string text = "InstallID : " + VeskDeviceDataCC::getInstance()->installId + lines;
    place(this, createLineLabel(text, kFontSize, palette::ink), kCorner, anchor::bottomLeft)->setName("debug");
}

void AIPracticePlayScene::openProblem(const std::string& kind, const std::string& moreForTheLog)
{
    constexpr const char *kOperations[] = {"", "_mul", "_div"}, *kSigns[] = {"", "ad", "sb", "mt", "dv"};
    if (choicePad_) {
        // Choices count only after the buttons have come in, while a number pad opens at once. The
        // log below is started without waiting for the buttons.
        choicePad_->showButtons([this] {
            choicePad_->setEnabled(true);
            isOpen_ = true;
        });
    } else {
        numberPad_->setEnabled(true);
        isOpen_ = true;
    }
    auto* notes = GameLogGenerator::getInstance();
    notes->startProblem(currentProblem.problemId, currentProblem.answer, 0);
    notes->setOptionNumber(choicePad_ ? int(currentProblem.choices.size()) : 0);
    // For example, kind "basic" with operation 1, a choice pad, operator 3 and level 4 gives
    // "basic_mul^mcpad^mt^4". The enum values index the tables, so both must keep the same order.
    notes->setExtraInfo(kind + kOperations[size_t(operation)] + (choicePad_ ? "^mcpad^" : "^numpad^") +
                        kSigns[size_t(currentProblem.operatorType)] + "^" +
                        std::to_string(currentProblem.problemLevel) + moreForTheLog);
}

void AIPracticePlayScene::onNumber(const std::string& text)
{
    if (!takesAnswers()) return;
    numberPad_->setEnabled(false);
    // judge() calls correct() or miss() before it returns, and the pad is still used afterwards.
    // Those overrides must not remove it at once; hideProblem() does so only after its fade.
    if (judge(text))
        addBurst(this, convertToNodeSpace(numberPad_->getAnswerWorldPos()));
    else
        GameSoundManager::shared()->playEffectSound(kFunctionSound);
}

void AIPracticePlayScene::onChoice(MultipleChoicePushButton* button)
{
    constexpr int kOverTheOthers = 10;
    if (!takesAnswers()) return;
    choicePad_->setEnabled(false);
    button->setLocalZOrder(kOverTheOthers);
    if (judge(button->getText())) {
        button->correctAnimation();
        for (auto* other : choicePad_->choiceButtons)
            if (other->getText() != currentProblem.answer) other->hide();
    } else {
        playSound("se_mole_button_touch");
        button->wrongAnimation();
    }
}

bool AIPracticePlayScene::judge(const std::string& text)
{
    bool isRight = text == currentProblem.answer;
    // Closed before anything is reported, so no second answer can be judged for the same problem.
    isOpen_ = false;
    problemView->setTouchEnableAll(false);
    logAnswer(text);
    if (isRight) playSound("se_mole_button_correct");
    isRight ? manager()->onProblemSolve() : manager()->onProblemMiss();
    manager()->problemComplete();
    isRight ? correct() : miss();
    return isRight;
}

void AIPracticePlayScene::hideProblem(std::function<void()> done)
{
    problemView->hideAnimation(0.2f, [this, done] {
        if (gameOver) return;
        // Pointers are cleared before done() runs, since openProblem() tells the kind of pad by
        // whether choicePad_ is set.
        removeChild(std::exchange(numberPad_, nullptr));
        removeChild(std::exchange(choicePad_, nullptr));
        removeChild(std::exchange(problemView, nullptr));
        done();
    });
}

} // namespace AIPracticeQuiz
