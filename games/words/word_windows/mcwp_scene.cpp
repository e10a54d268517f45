#include "games/words/word_windows/mcwp_scene.h"

#include "app/app_game.h"
#include "foundation/language_manager.h"
#include "gamekit/guides/click_hand.h"
#include "gamekit/input_lock.h"
#include "gamekit/right_answer.h"
#include "games/words/word_windows/mcwp_problem_bank.h"
#include "games/words/word_windows/question_board.h"
#include "games/words/word_windows/resources.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace MultipleChoiceWP
{

using HalvoGameCommon::ClickHand;
using HalvoGameCommon::setInputLocked;

static constexpr Size kSize{2048, 1440};
static constexpr float kBelowBoard = 48 + 55, kWindowGap = 80, kNarrowWindowGap = 22;
static constexpr float kOptionY = 160, kOptionGap = 150, kNarrowOptionGap = 60, kBeforeScreen = 400;
static constexpr Vec2 kHandFromCorner{-70, 80}, kFlowers[] = {{134, 415}, {1914, 415}};
static constexpr float kTouchPause = 0.15f;
static constexpr char kHand[] = "tutorialHand";

// The left edge of one among equal things in a row across the middle.
static float getLeftEdge(size_t index, size_t count, float width, float gap)
{
    return (kSize.width + gap - (width + gap) * float(count)) / 2 + (width + gap) * float(index);
}

bool MCWPScene::init()
{
    if (!initScreen("MultipleChoiceWordProblemScene")) return false;
    setContentSize(kSize);
    sides = getImagePath("MC_side_");
    coversSides = true;
    place(this, createPicture("MC_bg.png"), getMiddle(this));
    addChild(flowers_ = Node::create());
    for (Vec2 spot : kFlowers) place(flowers_, createPicture("MC_flowers.png"), spot);
    addChild(curtain_ = Sprite::create());
    addChild(stage_ = Node::create());
    return true;
}

void MCWPScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    level_ = parameters["level"].asInt();
    problems_ = chooseProblems(parameters);
    language_ = LanguageManager::getInstance()->getAppLanguageCode();
    wording_.emplace(language_);
}

void MCWPScene::handleStart()
{
    if (beginWithProblems(problems_.size())) startNewStage();
}

void MCWPScene::handleQuit()
{
    VeskGameScene::handleQuit();
    if (board_) board_->silence();
}

// --- A problem

void MCWPScene::startNewStage()
{
    responder()->onReady();
    optionSelected_ = false;
    hintCount_ = 0;
    setInputLocked(this, false);

    curtain_->setTexture(getImagePath(getProblem().isAboutTreats() ? "MC_curtain_red.png" : "MC_curtain_green.png"));
    curtain_->setPosition(kSize.width / 2, kSize.height - curtain_->getContentSize().height / 4);
    board_ = place(stage_, QuestionBoard::create(wording_->getQuestion(getProblem()), language_),
                   {kSize.width / 2, kSize.height}, anchor::top);
    board_->readAloudAfter(index_ == 0 ? 2.3f : 1.3f);
    showWindows();
    showOptions();
    if (level_ == 1 && index_ == 0) showTutorialHand();
}

void MCWPScene::showWindows()
{
    size_t count = getProblem().windows.size();
    flowers_->setVisible(count < 3); // there is no room for them
    float fontSize = language_ == "zh-Hans" ? 60 : language_ == "ja" || language_ == "ko" ? 56 : 64;
    float top = kSize.height - board_->getContentSize().height - kBelowBoard;
    for (size_t i = 0; i < count; ++i) {
        auto* window = QuestionCard::create(getProblem(), i, wording_->getDescription(getProblem(), i), fontSize);
        float left = getLeftEdge(i, count, window->getContentSize().width, count == 3 ? kNarrowWindowGap : kWindowGap);
        windows_.push_back(place(stage_, window, {left, top}, anchor::topLeft));
        window->setName("window" + std::to_string(i + 1));
        window->onTouched = [this, window, i] {
            removeTutorialHand();
            runAfter(window, kTouchPause, [this, i] { workShutter(i); });
        };
    }
}

void MCWPScene::showOptions()
{
    auto options = getProblem().drawOptions(level_);
    const float comesFrom = getScreenArea().minX() - kBeforeScreen;
    for (const MQMC_objectInfo& option : options) {
        auto* card = OptionCard::create(option, wording_->getWord(option), getProblem().type != ProblemType::compare);
        float width = card->getContentSize().width, gap = options.size() < 4 ? kOptionGap : kNarrowOptionGap;
        float x = getLeftEdge(options_.size(), options.size(), width, gap) + width / 2;
        options_.push_back(place(stage_, card, {comesFrom, kOptionY}));
        auto open = [this, card] { card->onTouched = [this, card] { return choose(card); }; };
        card->runAction(act::sequence({act::delay(0.5f), act::moveTo(0.3f, {x, kOptionY}), act::call(open)}));
    }
}

void MCWPScene::showTutorialHand()
{
    Rect window = windows_[0]->getBoundingBox();
    auto* hand = ClickHand::create();
    hand->setPosition(Vec2(window.maxX(), window.minY()) + kHandFromCorner);
    hand->setVisible(false);
    hand->startAnimation();
    hand->runAction(act::sequence({act::delay(3), act::show()}));
    addChild(hand, 100, kHand);
}

void MCWPScene::removeTutorialHand()
{
    removeChildByName(kHand);
}

// --- The shutters

void MCWPScene::workShutter(size_t index)
{
    if (!mayMove(index)) return;
    QuestionCard* window = windows_[index];
    if (window->isClosed()) {
        window->goUp();
        if (!getProblem().takesAway(index)) return;
        runAfter(window, 0.2f, [this] { fadeWhatIsTaken(); });
        window->fillBag(0.6f);
        return;
    }
    size_t last = getProblem().isLinked() ? windows_.size() - 1 : index;
    for (size_t i = index; i <= last; ++i) {
        if (windows_[i]->isClosed()) continue;
        windows_[i]->goDown();
        if (getProblem().takesAway(i)) windows_[i]->emptyBag();
    }
    fadeWhatIsTaken();
}

// Linked windows open from left to right, and the second closes only with the first.
bool MCWPScene::mayMove(size_t index) const
{
    if (index == 0 || !getProblem().isLinked()) return true;
    return !windows_[0]->isClosed() && windows_[1]->isClosed() == (index == 1);
}

void MCWPScene::fadeWhatIsTaken()
{
    size_t taken = 0;
    for (size_t i = 1; i < windows_.size(); ++i)
        if (getProblem().takesAway(i) && !windows_[i]->isClosed()) taken += windows_[i]->getThings().size();
    windows_[0]->fadeLast(taken);
}

// --- The answer

bool MCWPScene::choose(OptionCard* card)
{
    if (optionSelected_) return false;
    optionSelected_ = true;
    playSound(Sound::kTouch);
    stage_->reorderChild(card, 2);
    runAfter(this, kTouchPause, [this, card] { judge(card); });
    return true;
}

void MCWPScene::judge(OptionCard* card)
{
    playSound(card->isCorrect() ? Sound::kRight : Sound::kWrong);
    if (card->isCorrect()) {
        card->showCorrectAnswer();
        return onSolved();
    }
    card->showFailAnimation();
    optionSelected_ = false;
    responder()->onMiss();
}

void MCWPScene::onSolved()
{
    setInputLocked(this, true);
    HalvoGameCommon::keepRightAnswer();
    board_->silence();
    removeTutorialHand();
    for (OptionCard* card : options_) card->showNotCorrectAnimation(0.3f);
    playSound(Sound::kSolved);
    runAfter(this, 0.7f, [this] { moveTheCardsOut(); });
}

void MCWPScene::moveTheCardsOut()
{
    for (OptionCard* card : options_)
        card->runAction(act::moveBy(0.4f, {getScreenArea().size.width + card->getContentSize().width, 0}));
    responder()->onSolve();
    runAfter(this, 1.3f, [this] { goToNext(); });
}

void MCWPScene::goToNext()
{
    stage_->removeAllChildren();
    board_ = nullptr;
    windows_.clear();
    options_.clear();
    if (++index_ < problems_.size())
        startNewStage();
    else
        responder()->onGameComplete();
}

// --- Hints

bool MCWPScene::showHint()
{
    if (!board_ || optionSelected_) return false;
    auto hints = getProblem().getHints();
    if (!hints.empty()) {
        bool isSeen = board_->showHint(hints[std::min(hintCount_, hints.size() - 1)]);
        hintCount_ += isSeen;
        return isSeen;
    }
    auto wrong =
        std::ranges::find_if(options_, [](OptionCard* card) { return card->isVisible() && !card->isCorrect(); });
    if (wrong == options_.end()) return false;
    (*wrong)->setVisible(false);
    return true;
}

void MCWPScene::hideHint()
{
    if (board_) board_->showQuestion();
}

static const AppGame<MCWPScene, MCWP_ProblemBank> wordWindows("WordWindows");

} // namespace MultipleChoiceWP
