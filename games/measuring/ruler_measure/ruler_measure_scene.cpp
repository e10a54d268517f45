/*
 * Leads the child from measuring to the follow-up questions. setProblem builds a PlayArea, whose
 * onAllMeasured leads to measureSuccess; this either ends the problem or slides up the first
 * follow-up panel. Each solved follow-up opens the next by its index, until the index reaches
 * their number and onCorrect is called. Meanwhile update waits to show how the ruler is dragged.
 */
#include "games/measuring/ruler_measure/ruler_measure_scene.h"

#include <algorithm>

#include "app/halvo_game_controller.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/right_answer.h"
#include "gamekit/simple_util.h"
#include "games/measuring/ruler_measure/play_area.h"
#include "games/measuring/ruler_measure/ruler.h"
#include "ui/phone_scale.h"
#include "ui/place.h"

namespace HalvoGameCommon::RulerMeasure
{

static const KitGame<RulerMeasureScene> rulerMeasure("RulerMeasure");

static constexpr Color kMat{22, 192, 240}, kPanel{82, 208, 250}, kSolved{16, 148, 189}, kRuledOut{11, 110, 140};
static constexpr float kPanelHeight = 500;

static std::string getText(const std::string& key)
{
    return HalvoGameController::getInstance()->getStringForKey(key);
}

// --- Set-up

bool RulerMeasureScene::init()
{
    constexpr float kCoarse = 2;
    if (!RulerScene::init()) return false;
    loadBank("rulermeasure.bank");
    addChild(ColorLayer::create(kMat), -1);
    place(this, Sprite::create(getImagePath("ruler_background_blue.png")), getMiddle(this), anchor::middle, -1)
        ->setScale(kCoarse);
    addOnlooker();
    scheduleUpdate();
    return true;
}

size_t RulerMeasureScene::loadProblems()
{
    problems_ = drawProblems(getLevel(), ParamManager::getInstance()->options.metricOnly);
    return problems_.size();
}

// --- Measuring

void RulerMeasureScene::setProblem()
{
    // showFollowUp removes the panel it finds here, so the last problem's panel must not be left
    // for the first follow-up of this one.
    panel_ = nullptr;
    addQuestion(getProblem().question);
    area_ = PlayArea::create(getProblem(), {getContentSize(), getQuestionBottom(), createAnswerStyle(), pad_});
    place(root_, area_, getMiddle(root_));
    area_->getRuler()->onTouched = [this] { unscheduleUpdate(); }; // who has moved one needs no hand any more
    for (ProblemSubNode* answer : area_->getAnswers()) answer->onWrongAnswer = [this] { wonder(); };
    // keepRightAnswer belongs to the last answer of the problem. With follow-ups still to come it
    // is left to showFollowUp.
    area_->onAllMeasured = [this] {
        if (getProblem().followUps.empty()) keepRightAnswer();
        afterLastAnswer([this] { measureSuccess(); });
    };
}

ProblemSubNode::Style RulerMeasureScene::createAnswerStyle()
{
    ProblemSubNode::Style style = createMeasuringStyle();
    style.padAtRight = true; // what is measured begins at the left
    style.sentenceSize = 80;
    style.solvedColor = kSolved;
    return style;
}

void RulerMeasureScene::update(float seconds)
{
    constexpr float kPatience = 5;
    elapsed_ += seconds;
    // The time isn't set back between problems. Once five seconds have passed, an open problem
    // with a movable ruler shows the hand at once, unless a ruler has been touched before.
    if (elapsed_ > kPatience && isOpen() && getProblem().hasMovableRuler()) area_->getRuler()->showHowToDrag();
}

void RulerMeasureScene::measureSuccess()
{
    constexpr float kRise = 440;
    if (getProblem().followUps.empty()) return onCorrect();
    // The ruler and the question make way, but the area only rises, so that the measured lengths
    // stay in sight above the panel.
    area_->getRuler()->setVisible(false);
    hideQuestion();
    area_->runAction(ease::sineIn(act::moveBy(0.25f, {0, kRise})));
    showFollowUp(0);
}

// --- Follow-ups

// Each slides up over the one before.
void RulerMeasureScene::showFollowUp(size_t index)
{
    if (index == getProblem().followUps.size()) return onCorrect();
    // The new panel starts just below the window. The one before stays until the slide is over, so
    // no gap shows between them; for the first follow-up there is none to remove.
    Node* before = std::exchange(panel_, ColorLayer::create(kPanel, {getContentSize().width, kPanelHeight}));
    place(root_, panel_, {0, -kPanelHeight}, anchor::bottomLeft);

    ProblemSubNode* question = createFollowUp(getProblem().followUps[index], panel_);
    question->_solvedCallback = [this, question, index] {
        question->addCheckMark();
        if (index + 1 == getProblem().followUps.size()) keepRightAnswer();
        afterLastAnswer([this, index] { showFollowUp(index + 1); });
    };
    auto removeBefore = [before] {
        if (before) before->removeFromParent();
    };
    panel_->runAction(act::sequence({ease::sineIn(act::moveTo(0.32f, {})), act::call(removeBefore)}));
}

ProblemSubNode* RulerMeasureScene::createFollowUp(const FollowUp& followUp, Node* panel)
{
    constexpr float kOneLine = 2, kSpare = 0.98f; // in letter sizes, and of its width
    std::string text = getText(followUp.text);
    std::vector<std::string> choices;
    for (const std::string& key : followUp.choices) {
        choices.push_back(getText(key));
        // The choice is already in the list when its number is taken, so the first one replaces
        // "$1" and the second "$2".
        if (followUp.isTyped) SimpleUtil::replace(text, "$" + std::to_string(choices.size()), choices.back());
    }

    const float width = area_->getContentSize().width - 2 * area_->getMargin();
    ProblemSubNode::Style style = createAnswerStyle();
    style.buttonImage = getImagePath("data_a_button_general");
    style.buttonSize = followUp.isTyped ? Size(352, 152) : Size(304, 128);
    style.buttonMargin = 30;
    style.choiceGap = 20;
    // This is also the upper limit for the growth of the text below, and std::clamp needs it to be
    // at least 1.
    const float larger = getPhoneScale({2048, 1});
    style.choiceSize = 50 * larger;
    float room = width;
    // Only the part of the keypad that reaches past the side margin costs room. With a window of
    // 2048, a width of 1848 and a keypad taking 700, the margin covers 100 and the room shrinks by
    // 600 to 1248.
    if (followUp.isTyped) // beside the keypad, which would hide the lengths above
        room -= std::max(0.f, pad_->getWidthAside() - (getContentSize().width - width) / 2);
    // On a phone as large as one line can be
    style.textSize *= std::clamp(kSpare * room / ProblemSubNode::getLabelSize(text, 0, style).width, 1.f, larger);
    // The node keeps its full width; what the keypad takes becomes its right margin.
    style.rightMargin = width - room;
    style.choiceColor = {65, 64, 62};
    style.raisedText = 12;
    style.loweredText = 2;
    style.wrongColor = kRuledOut;
    // Measured only now, because the text size and the right margin decide how the text wraps. A
    // height of more than two letter sizes counts as several lines, which get the smaller step.
    style.lineStep = ProblemSubNode::getLabelSize(text, width, style).height > kOneLine * style.textSize ? 45 : 88;

    auto* question = ProblemSubNode::create(width, style);
    question->addProblemString(text);
    // In a choice the answer goes through getText like the choices themselves, so that the two can
    // match.
    if (followUp.isTyped)
        question->addStringWithAnswerBox(PlayArea::getAnswerText(getProblem().unit), SimpleUtil::stoi(followUp.answer),
                                         pad_, false);
    else
        question->addChoices(choices, {getText(followUp.answer)});
    ProblemSubNode::stackSubNodes(panel, {question}, 0, style.lineStep);
    return question;
}

} // namespace HalvoGameCommon::RulerMeasure
