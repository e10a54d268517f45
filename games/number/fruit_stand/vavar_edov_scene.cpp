#include "games/number/fruit_stand/vavar_edov_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "games/number/fruit_stand/tutorial_hand.h"
#include "ui/place.h"

namespace VavarEdov
{

using namespace NumberGames;

// On these levels the fruit do their work before the cards come, and a hand shows how.
static constexpr int kFirstSums = 1, kFirstDifferences = 5;

static constexpr Vec2 kSumAt{kGameArea.width / 2, 440}, kCardsAt{kGameArea.width / 2, 34};
enum Depth { kStandZ = 3, kCardsZ = 7, kHeldFruitZ = 20, kHandZ };

bool VavarEdovScene::init()
{
    if (!initScreen("VavarEdovScene")) return false;
    initUI();
    return true;
}

void VavarEdovScene::initUI()
{
    constexpr float kAboveTheTop = 94;
    auto [width, height] = getContentSize();
    auto add = [this](const std::string& name, Vec2 position, Vec2 point) {
        return place(this, Sprite::create("VavarEdov/" + name + ".png"), position, point);
    };
    addMirrored("VavarEdov/mango-shop_image_background.png", height + kAboveTheTop, 1);
    if (isWideScreen()) {
        add("mango-shop_image_background-element_left", {0, height}, anchor::topLeft);
        add("mango-shop_image_background-element_right", {width, height}, anchor::topRight);
    }

    float left = add("calculatorL_bg", {}, anchor::bottomLeft)->getContentSize().width;
    float right = add("calculatorR_bg", {width, 0}, anchor::bottomRight)->getContentSize().width;
    Sprite* middle = add("calculatorM_bg", {left - 1, 0}, anchor::bottomLeft);
    middle->setScaleX((width - left - right + 2) / middle->getContentSize().width);

    area_ = place(this, Node::create(), getMiddle(this));
    area_->setContentSize(kGameArea);
    area_->setScale(height / kGameArea.height);
}

void VavarEdovScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    level_ = parameters["level"].asInt();
    problems_ = loadProblems(level_);
}

void VavarEdovScene::handleStart()
{
    if (beginWithProblems(problems_.size())) beginProblem();
}

// --- A problem

void VavarEdovScene::beginProblem()
{
    responder()->onReady();
    area_->removeAllChildren();
    setBoxes(problems_[index_]);
    sum_ = place(area_, WrittenSum::create(problems_[index_]), kSumAt);
    setNumberCards();

    area_->addChild(hand_ = TutorialHand::create(stand_), kHandZ);
    if (index_ == 0 && level_ == kFirstSums) hand_->showGathering();
    if (index_ == 0 && level_ == kFirstDifferences) hand_->showOpening();
}

void VavarEdovScene::setBoxes(const Problem& problem)
{
    area_->addChild(stand_ = FruitStand::create(problem, FruitKind(randomInt(0, 2))), kStandZ);
    stand_->mayTouch = [this] { return !cards_->isBusy() && !sum_->isSolved(); };
    stand_->onHolding = [this](bool held) { area_->reorderChild(stand_, held ? kHeldFruitZ : kStandZ); };
    stand_->onFruitMoved = [this] { hand_->onFruitMoved(); };
    stand_->onTenOpened = [this] { hand_->onTenOpened(); };
    stand_->onTrayFull = [this] { showNumberCards(); };
    stand_->onGathered = [this] {
        if (level_ == kFirstSums) showNumberCards();
    };
}

void VavarEdovScene::setNumberCards()
{
    cards_ = CardRow::create(CardRow::getDigits(), {.picture = "VavarEdov/block_bg.png", .ink = kCardInk});
    place(area_, cards_, kCardsAt, anchor::bottom, kCardsZ);
    cards_->setVisible(level_ != kFirstSums && level_ != kFirstDifferences);
    cards_->mayPick = [this] {
        return cards_->getNumberOfRunningActions() == 0 && !stand_->isBusy() && !sum_->isSolved();
    };
    cards_->onMoved = [this](NumberCard* card) { sum_->highlightNear(card); };
    cards_->onLetGo = [this] { sum_->highlightNear(nullptr); };
    cards_->onDropped = [this](NumberCard* card) { judge(card); };
}

void VavarEdovScene::showNumberCards()
{
    if (cards_->isVisible()) return;
    cards_->setPositionY(-cards_->getContentSize().height);
    cards_->setVisible(true);
    cards_->runAction(act::sequence({act::delay(1.2f), ease::sineOut(act::moveTo(0.15f, kCardsAt))}));
}

bool VavarEdovScene::showHint()
{
    return sum_ && sum_->showHint();
}

void VavarEdovScene::hideHint()
{
    if (sum_) sum_->hideHint();
}

// --- An answer

void VavarEdovScene::judge(NumberCard* card)
{
    WrittenSum::Verdict verdict = sum_->offer(card);
    if (verdict == WrittenSum::Verdict::wrong) responder()->onMiss();
    if (verdict != WrittenSum::Verdict::right) return cards_->refuse(card);
    cards_->accept(card, [this] {
        if (sum_->isSolved()) onCorrect();
    });
}

void VavarEdovScene::onCorrect()
{
    if (!sum_ || responder()->onSolve() < 0) return;
    hand_->leave();
    if (index_ + 1 == problems_.size()) return runAfter(this, 2.8f, [] { responder()->onGameComplete(); });
    runAfter(this, 1.8f, [this] {
        responder()->onNextProblem();
        ++index_;
        beginProblem();
    });
}

static const AppGame<VavarEdovScene, LevelBank> fruitStand("VavarEdov");

} // namespace VavarEdov
