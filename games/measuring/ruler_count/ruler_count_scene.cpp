/*
 * Runs problems in which the child lays an object along a target and types how many fit. Each
 * problem gets one sentence with an answer box per unit, and a board above them. If the question
 * is to come after measuring, the sentences wait out of sight until an object has filled its
 * spots, then slide in. When the last open sentence is solved, the answer is kept and the scene
 * moves on. An idle timer calls prompt, which shows a hand either dragging or tapping.
 */
#include "games/measuring/ruler_count/ruler_count_scene.h"

#include <algorithm>

#include "app/halvo_game_controller.h"
#include "gamekit/guides/idle_timer.h"
#include "gamekit/input/answer_box.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"
#include "games/measuring/ruler_count/measuring_board.h"
#include "ui/place.h"

namespace HalvoGameCommon::RulerCount
{

static const KitGame<RulerCountScene> rulerCount("RulerCount");

static constexpr float kPlant = 834; // left of the middle

// --- Set-up

bool RulerCountScene::init()
{
    constexpr Color kDesk{255, 208, 58};
    constexpr float kPatience = 5, kCoarse = 2;
    if (!RulerScene::init()) return false;
    loadBank("rulercount.bank");
    addChild(ColorLayer::create(kDesk), -1);
    place(this, Sprite::create(getImagePath("ruler_desk.png")), getMiddle(this), anchor::middle, -1)->setScale(kCoarse);
    addOnlooker();
    idle_ = IdleTimer::create(kPatience, [this] { prompt(); });
    addChild(idle_);
    return true;
}

size_t RulerCountScene::loadProblems()
{
    problems_ = drawProblems(getLevel());
    return problems_.size();
}

// --- A problem

void RulerCountScene::setProblem()
{
    const char* plant =
        getProblem().horizontal ? "ruler_background_yellow.png" : "ruler_background_yellow_vertical.png";
    Stagecraft::addSprite(root_, plant, {getMiddle(root_).x - kPlant, 0}, anchor::bottom);
    addQuestion(getProblem().question);
    // The sentences come before the board, whose place and scale depend on how much height they
    // take.
    addSentences();
    addBoard();
    idle_->start();
}

void RulerCountScene::addSentences()
{
    constexpr float kRowHeight = 200, kGap = 34, kMargin = 72;
    ProblemSubNode::Style style = createMeasuringStyle();
    style.buttonSize = {260, 160};
    style.sentenceSize = 80;
    style.sentenceMargin = pad_->getWidthAside() + kMargin;
    style.solvedColor = {237, 174, 0};

    // The pointers of the previous problem must go, or findOpenSentence would look at them too.
    sentences_.clear();
    for (const Unit& unit : getProblem().units) {
        auto* sentence = ProblemSubNode::create(getContentSize().width, style);
        // The # marks where the answer box goes in the translated sentence.
        sentence->addStringWithAnswerBox(HalvoGameController::getInstance()->getStringWithFormat(unit.sentence, {"#"}),
                                         unit.count, pad_);
        sentence->onPadOpened = [this] { board_->hideHint(); };
        // Patience starts anew once the keypad is gone, as prompt gives no hint while it is shown.
        sentence->onPadClosed = [this] { idle_->start(); };
        sentence->onWrongAnswer = [this] { wonder(); };
        sentence->_solvedCallback = [this] {
            // With two units, the first solved sentence leaves the other open, so nothing more
            // happens yet.
            if (findOpenSentence()) return;
            keepRightAnswer();
            afterLastAnswer([this] { onCorrect(); });
        };
        sentences_.push_back(sentence);
    }
    container_ = place(root_, Node::create(), getSentencesPlace(), anchor::bottomLeft);
    container_->setContentSize({getContentSize().width, kRowHeight * float(sentences_.size())});
    ProblemSubNode::stackSubNodes(container_, sentences_, kGap);
    if (!getProblem().asksAfterMeasuring) return;
    // Its top edge is level with the root's lower edge, from where onAllPlaced slides it up.
    container_->setPosition(getSentencesPlace().x, -container_->getContentSize().height);
    container_->setVisible(false);
}

Vec2 RulerCountScene::getSentencesPlace() const
{
    return {getShiftFromKeypad(), sentences_.size() == 1 ? 180.f : 124.f};
}

// On a narrow screen, where the keypad would lie over the end of a sentence.
float RulerCountScene::getShiftFromKeypad() const
{
    constexpr float kGap = 32;
    float widest = 0;
    for (const ProblemSubNode* sentence : sentences_)
        widest = std::max(widest, sentence->getContentNode(0)->getContentSize().width);
    // With a sentence 1000 wide, a keypad taking 500 and a screen of 1600, the text would reach
    // 232 too far, so it moves by that much away from the keypad. Where there is room, the shift
    // is zero.
    float shift = std::max(0.f, widest / 2 + kGap + pad_->getWidthAside() - getContentSize().width / 2);
    return ParamManager::getInstance()->options.leftHanded ? shift : -shift;
}

// In the middle between the sentences and the title bar
void RulerCountScene::addBoard()
{
    constexpr float kTitleBar = 96, kForWoodBlock = 40, kBelowQuestion = 30;
    // Half of what the sentences take below, less half the title bar: 142 for one sentence, 214
    // for two. It goes by their final place, as they may still be waiting below the screen.
    float lift = (getSentencesPlace().y + container_->getContentSize().height - kTitleBar) / 2;
    if (getProblem().target == "woodblock01" && sentences_.size() == 2) lift -= kForWoodBlock;
    const Vec2 middle = getMiddle(root_) + Vec2(0, lift);
    // The second argument is the room from the board's middle up to just below the question.
    board_ = place(
        root_, MeasuringBoard::create(getContentSize(), getQuestionBottom() - kBelowQuestion - middle.y, getProblem()),
        middle);
    board_->onAllPlaced = [this] { onAllPlaced(); };
}

// --- Playing

void RulerCountScene::onAllPlaced()
{
    // They are already there if the problem asks from the start, or if the other object was laid
    // out before.
    if (container_->isVisible()) return;
    container_->setVisible(true);
    playEffect("sfx_questionslidein.mp3");
    container_->runAction(ease::in(act::moveTo(0.3f, getSentencesPlace()), 2));
}

void RulerCountScene::prompt()
{
    ProblemSubNode* open = findOpenSentence();
    if (!isOpen() || !open || isPadShown()) return;
    // Tapping is shown once measuring has brought the sentences in. Where they stand there from
    // the start, the hint remains how to drag.
    if (getProblem().asksAfterMeasuring && container_->isVisible())
        board_->showWhereToTap(open->getAnswerBox());
    else
        board_->showHowToDrag();
}

// Sentences are searched in the order of the units, so the hint points to the first unsolved one.
ProblemSubNode* RulerCountScene::findOpenSentence() const
{
    auto open = std::ranges::find(sentences_, false, &ProblemSubNode::isSolved);
    return open == sentences_.end() ? nullptr : *open;
}

} // namespace HalvoGameCommon::RulerCount
