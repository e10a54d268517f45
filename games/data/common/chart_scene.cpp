#include "games/data/common/chart_scene.h"

#include <algorithm>

#include "app/halvo_game_controller.h"
#include "engine/widgets/image_view.h"
#include "gamekit/figures/onlooker.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/input_lock.h"
#include "gamekit/param_manager.h"
#include "gamekit/right_answer.h"
#include "gamekit/simple_util.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace HalvoGameCommon
{

static constexpr float kOutside = 100;

static bool isLeftHanded()
{
    return ParamManager::getInstance()->options.leftHanded;
}

// Of the questions. At the left they keep away from the chart's numbers.
static float getRightMargin()
{
    return isLeftHanded() ? 144 : 84;
}

static std::string getText(const std::string& key)
{
    return HalvoGameController::getInstance()->getStringForKey(key);
}

static float getLetterSize(float onTablets)
{
    constexpr Size kCanvas{2048, 1};
    return onTablets * getPhoneScale(kCanvas);
}

// A text on a rounded slip of paper
static Node* createSlip(Label* label)
{
    constexpr float kPadding = 24, kHeight = 80, kLip = 4;
    auto* slip = NineSlice::createCentered(getImagePath("talk_bg.png"));
    slip->setContentSize({label->getContentSize().width + 2 * kPadding, kHeight});
    place(slip, label, getMiddle(slip) + Vec2(0, kLip));
    return slip;
}

// --- The chart

bool ChartScene::init(const Look& look)
{
    constexpr float kCoarse = 2, kOnTheFloor = 24;
    constexpr Vec2 kBesideTheBooks{260, 40};
    if (!SubQuestionScene::init()) return false;
    look_ = look;
    addChild(ColorLayer::create(look.background), -1);
    place(this, Sprite::create(getImagePath("chart_wall.png")), getMiddle(this), anchor::middle, -1)->setScale(kCoarse);
    float side = getContentSize().width * (isLeftHanded() ? 0.25f : 0.75f); // seen when that half has slid away
    place(this, Sprite::create(getImagePath("chart_company.png")), {side, kOnTheFloor}, anchor::bottom, -1);
    onlooker_ = place(this, Onlooker::create(getLevel()), Vec2(side, 0) + kBesideTheBooks, anchor::bottom, -1);
    return true;
}

Label* ChartScene::write(const std::string& text, float size, Color color, float width)
{
    return HalvoGameLabel::create(text, size, ParamManager::getInstance()->fontPath, color, {width, 0},
                                  {.horizontal = Align::left, .wraps = width > 0});
}

void ChartScene::addHalves()
{
    stage_ = Stage::table;
    panel_ = nullptr;
    questions_.clear();
    const Size half{getContentSize().width / 2, getContentSize().height};
    sideHalf_ = place(root_, Node::create(), {isLeftHanded() ? 0 : half.width, 0}, anchor::bottomLeft);
    tableHalf_ = place(root_, Node::create(), {isLeftHanded() ? half.width : 0, 0}, anchor::bottomLeft);
    sideHalf_->setContentSize(half);
    tableHalf_->setContentSize(half);
    place(sideHalf_, SimpleUtil::createSpriteFill(getImagePath(look_.sideImage), half), {0, half.height},
          anchor::topLeft);
}

void ChartScene::addTitle(Vec2 bottom)
{
    std::string title = getText(getProblem().title);
    if (title == "?") title = "        ?        ";
    Label* label = VeskLabel::createLabel("[ " + title + " ]", getLetterSize(38), {},
                                          ParamManager::getInstance()->fontPath, look_.title);
    place(tableHalf_, createSlip(label), bottom + Vec2(0, getMiddle(label).y));
}

Node* ChartScene::addIcon(size_t column, Vec2 position, Vec2 point)
{
    auto* icon = ImageView::create(getImagePath(getProblem().graphItems[column].image));
    icon->setName("icon" + std::to_string(column + 1));
    icon->setTouchEnabled(true);
    icon->setClickListener([this, column](Widget* tapped) { showNameSticker(column, tapped); });
    return place(tableHalf_, icon, position, point);
}

void ChartScene::showNameSticker(size_t column, const Node* icon)
{
    constexpr Color kInk{65, 64, 62};
    constexpr float kAboveIcon = 32;
    constexpr int kOverTheChart = 50;
    if (sticker_) sticker_->removeFromParent();
    sticker_ = createSlip(write(getProblem().graphItems[column].name, 50, kInk));
    place(sticker_, Sprite::create(getImagePath("talk_arrow.png")), {getMiddle(sticker_).x, 0}, anchor::top);
    Rect box = icon->getBoundingBox();
    place(root_, sticker_.get(), tableHalf_->getPosition() + Vec2(box.midX(), box.maxY() + kAboveIcon), anchor::bottom,
          kOverTheChart);
    playEffect("se_number_key_01_03.mp3");
    sticker_->runAction(act::sequence({act::delay(1.5f), act::removeSelf()}));
}

// --- Questions about it

void ChartScene::showNextProblems()
{
    constexpr float kWidest = 1229, kSlide = 0.3f;
    if (stage_ == Stage::choice) return onCorrect();
    const auto [width, height] = getContentSize();
    const float outside = isLeftHanded() ? -width / 2 - kOutside : width + kOutside, top = height - look_.panelTop;

    pad_->dismiss();
    if (panel_)
        panel_->runAction(act::sequence({ease::out(act::moveTo(kSlide, {outside, top}), 2), act::removeSelf()}));
    questions_.clear();
    panel_ = place(root_, Node::create(), {outside, top}, anchor::topLeft);
    panel_->setContentSize({std::min(width / 2, kWidest), top});
    if (stage_ == Stage::table) {
        stage_ = Stage::numbers;
        sideHalf_->runAction(
            act::sequence({ease::out(act::moveTo(kSlide, {outside, 0}), 2), act::delay(0.2f), act::hide()}));
        addNumberQuestions();
    } else {
        stage_ = Stage::choice;
        addChoiceQuestion();
    }
    ProblemSubNode::stackSubNodes(panel_, questions_, look_.questionGap);
    Vec2 rest{isLeftHanded() ? kOutside : width / 2, top};
    auto arrive = [this] { setInputLocked(this, !isOpen()); };
    setInputLocked(this, true); // a keypad would open where the question passes
    panel_->runAction(act::sequence({act::delay(kSlide), ease::out(act::moveTo(kSlide, rest), 2), act::call(arrive)}));
}

ProblemSubNode* ChartScene::addQuestion(const std::string& key, Size button)
{
    ProblemSubNode::Style style = createStyle();
    style.buttonImage = getImagePath(look_.buttonImage);
    style.buttonSize = button;
    style.buttonMargin = 30;
    style.wrapsChoices = true;
    style.choiceGap = look_.choiceGap;
    style.raisedText = 14;
    style.loweredText = 0;
    style.rightMargin = getRightMargin();
    style.lineStep = 40;
    style.textSize = stage_ == Stage::choice ? getLetterSize(60) : 60; // a phone's keypad would hide more
    style.choiceSize = getLetterSize(50);
    style.textOffsetY = SimpleUtil::stof(getSetting("fontOffsetY", "0"));
    style.solvedColor = look_.solved;
    style.wrongColor = look_.ruledOut;

    auto* question = ProblemSubNode::create(panel_->getContentSize().width, style);
    question->addProblemString(getText(key));
    question->onWrongAnswer = [this] { onlooker_->wonder(); };
    question->_solvedCallback = [this, question] {
        question->addCheckMark();
        correctSubProblem();
    };
    return questions_.emplace_back(question);
}

void ChartScene::addNumberQuestions()
{
    for (const auto& [question, answer] : getProblem().keypadQuestions)
        addQuestion(question, {374, 174})->addAnswerBox(answer, pad_);
}

void ChartScene::addChoiceQuestion()
{
    auto [question, choices, answers] = getProblem().multipleQuestion;
    for (auto* keys : {&choices, &answers})
        for (std::string& key : *keys) key = SimpleUtil::convertFirstLetterToUppercase(getText(key));
    shuffle(choices);
    addQuestion(question, {panel_->getContentSize().width - getRightMargin(), 128})->addChoices(choices, answers);
}

void ChartScene::correctSubProblem()
{
    playEffect("mousesuccess.mp3");
    onlooker_->cheer();
    if (!std::ranges::all_of(questions_, &ProblemSubNode::isSolved)) return;
    if (stage_ == Stage::choice) keepRightAnswer();
    afterLastAnswer([this] { showNextProblems(); });
}

} // namespace HalvoGameCommon
