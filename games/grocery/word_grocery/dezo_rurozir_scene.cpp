#include "games/grocery/word_grocery/dezo_rurozir_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/format_text.h"
#include "foundation/language_manager.h"
#include "gamekit/input_lock.h"
#include "gamekit/stagecraft.h"
#include "games/grocery/common/resources.h"
#include "games/grocery/word_grocery/speech_bubble.h"

namespace DezoRurozir2
{

using namespace Grocery;
using HalvoGameCommon::setInputLocked;
using HalvoGameCommon::Stagecraft::runSteps;
using Face = Customer::Face;

static constexpr Size kSize{2048, 1536};
static constexpr Vec2 kBubble{414, 1087.5f};
static constexpr float kCartX = 894, kEntrance = 500, kRock = 200;
static constexpr float kShelfX = 810, kShelfTop = 100;
static constexpr float kShelfY[][3] = {{870}, {870, 430}, {915, 530, 150}}; // for 1 to 3 rows
static constexpr float kSlotX[][4] = {
    {0.25f, 0.67f}, {0.16f, 0.46f, 0.76f}, {0.1f, 0.35f, 0.6f, 0.85f}}; // 2 to 4 slots
static constexpr float kBagWidth = 400, kInBagY = 200;
static constexpr int kFaint = 51;

bool DezoRurozirScene::init()
{
    if (!Layer::init()) return false;
    setContentSize(kSize);
    sides = kArtFolder + "WG_side_";
    addChild(wall_ = ShopWall::create());
    cart_.addTo(this, kCartX - kEntrance);
    addChild(customer_ = Customer::create());
    customer_->setPosition(getMiddle(customer_) + customer_->getAnimal().reposition - Vec2(kEntrance, 0));
    return true;
}

void DezoRurozirScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    int level = parameters["level"].asInt();
    language_ = LanguageManager::getInstance()->getAppLanguageCode();
    problems_ = generateProblem(level, language_);
    log_.beginGame(level, language_);
}

void DezoRurozirScene::handleStart()
{
    if (beginWithProblems(problems_.size())) setProblem();
}

void DezoRurozirScene::handleQuit()
{
    VeskGameScene::handleQuit();
    log_.send(false);
    for (Node* child : getChildren()) child->cleanup();
}

// --- A problem

void DezoRurozirScene::setProblem()
{
    setInputLocked(this, true);
    std::vector<Node*> leaving;
    if (shelves_) leaving.push_back(shelves_);
    for (Goods* goods : goods_)
        if (!goods->isInCart) leaving.push_back(goods);
    addShelves();
    runAfter(this, 1, [this, leaving] { moveOn(leaving); });
    runAfter(this, 2, [this] { askForGoods(); });
}

// One screen to the right.
void DezoRurozirScene::addShelves()
{
    const Stock& stock = getStock();
    const float* heights = kShelfY[stock.rows - 1];
    shelves_ = place(this, Node::create(), {kSize.width + kShelfX, 0}, anchor::bottomLeft, kShelfZ);
    float width = 0;
    for (int row = 0; row < stock.rows; ++row)
        width = place(shelves_, createPicture("WG_shelf.png"), {0, heights[row]}, anchor::bottomLeft)
                    ->getContentSize()
                    .width;

    goods_.clear();
    for (const Property& goods : stock.goods) {
        Vec2 spot{width * kSlotX[stock.columns - 2][goods.column - 1], heights[goods.row - 1] + kShelfTop};
        addGoods(goods_.size(), shelves_->getPosition() + spot);
    }
}

void DezoRurozirScene::addGoods(size_t index, Vec2 spot)
{
    const Property& property = getStock().goods[index];
    Goods* goods = goods_.emplace_back(Goods::create(property.getPath(), property.getShadowPath()));
    goods->setScale(property.getScale());
    goods->standOn(spot, kSize.width);
    addChild(goods);

    goods->onPicking = [this, goods] {
        if (goods->isInCart || std::ranges::any_of(goods_, &Goods::isHeld)) return false;
        goods->lift();
        return true;
    };
    goods->onMoved = [this, goods, index] {
        if (cart_.isUnder(goods)) takeIntoCart(index);
    };
    goods->onDropped = [this, goods, index] {
        bool isGiven = customer_->getBoundingBox().contains(goods->getPosition());
        isGiven || cart_.catches(goods) ? takeIntoCart(index) : goods->goHome(0.1f);
    };
    goods->onCancelled = [goods] { goods->goHome(0.1f); };
}

void DezoRurozirScene::moveOn(const std::vector<Node*>& leaving)
{
    playSound(kCartSound);
    auto slide = [] { return act::moveBy(1, {-kSize.width, 0}); };
    wall_->scroll(kSize.width, 1);
    for (Node* node : leaving) runSteps(node, {slide(), act::removeSelf()});
    shelves_->runAction(slide());
    for (Goods* goods : goods_) goods->runAction(slide());

    auto roll = [forward = kRock + (index_ == 0 ? kEntrance : 0)] {
        return act::sequence({act::moveBy(0.5f, {forward, 0}), act::moveBy(0.5f, {-kRock, 0})});
    };
    cart_.run(roll);
    customer_->runAction(roll());
}

void DezoRurozirScene::askForGoods()
{
    bool isTesting = AppKVSManager::isAutomatedTestingEnabled();
    customer_->show(Face::normal);
    std::string note = isTesting ? formatText("%zu / %zu", index_ + 1, problems_.size()) : "";
    bubble_ = place(this, SpeechBubble::create(problems_[index_].sentence, language_ == "ja", note), kBubble,
                    anchor::middle, kCustomerZ);
    responder()->onReady();
    log_.beginProblem(index_ + 1, problems_[index_].goodsSpec);

    auto* speaker = bubble_->getSpeaker();
    if (isTesting) { // plays by itself, so that all sentences can be heard
        showHint();
        speaker->setOnSoundFinished([this](bool) { runAfter(this, 0, [this] { onSolved(); }); });
        return speaker->play();
    }
    setInputLocked(this, false);
    speaker->setOnClicked([this, speaker] {
        speaker->stopAllActions();
        log_.addReading();
    });
    speaker->setOnSoundFinished([this](bool isSpoken) {
        if (isSpoken) log_.addEndOfReading();
    });
    runAfter(speaker, 0.5f, [this, speaker] {
        log_.addReading();
        speaker->play();
    });
}

// --- The cart

bool DezoRurozirScene::isStillWanted(size_t index) const
{
    const Stock& stock = getStock();
    const Property& goods = stock.goods[index];
    if (!goods.isAnswer || goods_[index]->isInCart) return false;
    if (stock.requiredCounts.empty()) return true;
    int bought = 0;
    for (size_t i = 0; i < goods_.size(); ++i) bought += goods_[i]->isInCart && stock.goods[i].item == goods.item;
    return bought < stock.requiredCounts.at(goods.item);
}

void DezoRurozirScene::takeIntoCart(size_t index)
{
    bool isRight = isStillWanted(index);
    Goods* goods = goods_[index];
    goods->letGo();
    cart_.take(goods, 0.1f);
    cart_.run([] {
        return act::sequence({act::delay(0.1f), act::moveBy(0.1f, {0, -30}), act::moveBy(0.1f, {0, 30})});
    });
    log_.addAnswer(isRight);
    if (!isRight) return sendBack(goods);
    for (size_t i = 0; i < goods_.size(); ++i)
        if (isStillWanted(i)) return;
    onSolved();
}

void DezoRurozirScene::sendBack(Goods* goods)
{
    setInputLocked(this, true);
    responder()->onMiss();
    auto frown = [this] {
        setInputLocked(this, false);
        customer_->show(Face::fail);
        auto shake = act::sequence({act::rotateBy(0.1f, -10), act::rotateBy(0.1f, 10)});
        customer_->runAction(act::repeat(shake, 2));
        unschedule("face");
        scheduleOnce([this](float) { customer_->show(Face::normal); }, 0.9f, "face");
    };
    runAfter(this, 0.5f, [this, goods, frown] {
        playSound(kSlideBackSound);
        cart_.giveBack(goods);
        goods->goHome(0.1f, frown);
    });
}

void DezoRurozirScene::onSolved()
{
    setInputLocked(this, true);
    unschedule("face");
    customer_->show(Face::success);
    customer_->runAction(act::jumpBy(0.6f, {}, 60, 2));
    log_.endProblem();
    responder()->onSolve();
    removeChild(std::exchange(bubble_, nullptr));
    for (Goods* goods : goods_)
        if (!goods->isInCart) goods->setLocalZOrder(kShelfZ);

    if (index_ + 1 < problems_.size()) {
        ++index_;
        return setProblem();
    }
    log_.send(true);
    runAfter(this, 1, [this] { showComplete(); });
}

void DezoRurozirScene::showComplete()
{
    float middle = kSize.width / 2;
    playSound(kSoundFolder + "WG_success_wow.mp3");
    cart_.leaveForBag(middle);
    for (Goods* goods : cart_.getLoad()) {
        float room = (kBagWidth - goods->getContentSize().width) / 2;
        goods->setPosition(middle + randomFloat(-room, room), kInBagY + float(randomInt(-40, 40)));
    }
    customer_->runAction(act::moveBy(0.5f, {(middle - customer_->getPositionX()) / 2, 0}));
    runAfter(this, 2, [] { responder()->onGameComplete(); });
}

// --- Hints

bool DezoRurozirScene::showHint()
{
    bool dims = false;
    for (size_t i = 0; i < goods_.size(); ++i) {
        bool isUnwanted = !goods_[i]->isInCart && !isStillWanted(i);
        goods_[i]->setOpacity(isUnwanted ? kFaint : 255);
        dims |= isUnwanted;
    }
    return dims;
}

void DezoRurozirScene::hideHint()
{
    for (Goods* goods : goods_) goods->setOpacity(255);
}

static const AppGame<DezoRurozirScene, LevelBank> wordGrocery("DezoRurozir");

} // namespace DezoRurozir2
