#include "games/everyday/money_game/money_game_scene.h"

#include "app/app_game.h"
#include "audio/play_sound.h"
#include "engine/physics/physics_world.h"
#include "foundation/format_text.h"
#include "gamekit/figures/places.h"
#include "gamekit/right_answer.h"
#include "games/everyday/money_game/money_game_problem_bank.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace MoneyGame
{

static const AppGame<MoneyGameScene, MoneyGame_ProblemBank> moneyGame("MoneyGame", [](int currency) {
    return new MoneyGame_ProblemBank(currency);
});

static constexpr Size kSize{2048, 1440};
static constexpr Color kTable{9, 148, 191};
static constexpr Vec2 kPlate{1024, 1050};
static constexpr Vec2 kFirstWaiting{-2400, -900}, kWaitingStep{320, 0}; // so far apart that none pushes another up
static constexpr Rect kTrayGround{72, 71, 1904, 530};
static constexpr float kPouchGap = 36, kPouchTop = 1407, kTrayFrontRim = 68, kClearOfRim = 20;
static constexpr float kPhysicsSpeed = 10, kSlidingBack = 20; // simulated seconds, and parts of the way, a second
static constexpr int kCoinDepth = 2;
static const std::string kSettling = "settling";

// --- Set-up

bool MoneyGameScene::init()
{
    if (!initScreen("MoneyGameScene")) return false;
    setContentSize(kSize);
    sides = kFolder + "CommonArts/side_";
    coversSides = true;
    addChild(ColorLayer::create(kTable, kSize));
    place(this, Sprite::create(kFolder + "CommonArts/table_cloth.png"), getMiddle(this))->setScale(2);
    tray_ = place(this, Sprite::create(kFolder + "CommonArts/CoinSort_image_plate_blue.png"), {kSize.width / 2, 0},
                  anchor::bottom);
    Node* wall = place(this, Node::create(), {0, kSize.height}, anchor::bottomLeft);
    wall->setContentSize({kSize.width, 48});
    makeObstacle(wall);
    scheduleUpdate();
    return true;
}

void MoneyGameScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    level_ = drawLevel(parameters);
    if (level_.questions.empty()) return;
    if (level_.task == Task::pouches) return createMoneyPouches();
    plate_ = place(this, MoneyPlate::create(level_.task), kPlate);
    plate_->onCheck = [this] { pressedBtnCheck(); };
}

void MoneyGameScene::handleStart()
{
    if (beginWithProblems(level_.questions.size())) startQuestion();
}

// --- A question

void MoneyGameScene::startQuestion()
{
    responder()->onReady();
    runAfter(this, question_ == 0 ? 1.8f : 0.5f, [this] { showStart(); });
}

void MoneyGameScene::showStart()
{
    if (plate_) {
        plate_->showTarget(level_.format(getQuestion().target));
        plate_->showCurrent(level_.format(0));
    } else {
        createMoneyPouches();
    }
    addCoinsToScene();
    isOpen_ = true;
}

void MoneyGameScene::createMoneyPouches()
{
    for (MoneyPouch* pouch : std::exchange(pouches_, {})) pouch->removeFromParent();
    const auto& kinds = getQuestion().pouches;
    for (const MoneyObject& money : kinds) {
        auto* pouch = MoneyPouch::create(level_, money);
        float fromMiddle = float(pouches_.size()) - float(kinds.size() - 1) / 2;
        Size size = pouch->getSize();
        pouches_.push_back(
            place(this, pouch, {kSize.width / 2 + fromMiddle * (size.width + kPouchGap), kPouchTop - size.height / 2}));
    }
}

void MoneyGameScene::addCoinsToScene()
{
    getScene()->getPhysicsWorld()->setSpeed(kPhysicsSpeed);
    std::vector<Vec2> taken;
    for (const Coin& coin : getQuestion().coins) addCoin(coin, taken);
    playSound(kFolder + "CommonSounds/" +
              (coins_.size() > 1 ? formatText("multiple coins drop %d.mp3", randomInt(1, 3)) : "coin_drop_in.mp3"));
}

void MoneyGameScene::addCoin(const Coin& kind, std::vector<Vec2>& taken)
{
    auto* coin = TouchableMoney::create(kind);
    const Size size = coin->getFace()->getContentSize();
    const Size tray = tray_->getContentSize();
    const Rect free{size.width, kTrayFrontRim + kClearOfRim + size.height / 2, kSize.width - 2 * size.width,
                    tray.height - kTrayFrontRim - kClearOfRim - 1.5f * size.height};
    const Vec2 base = HalvoGameCommon::drawFreePlace(free, taken, std::max(size.width, size.height));
    coin->basePosition = base;
    taken.push_back(base);

    coin->waitingPosition = kFirstWaiting + kWaitingStep * float(coins_.size());
    bool comesUp = coins_.size() < getQuestion().shown;
    place(this, coin, comesUp ? Vec2(base.x, -size.width) : coin->waitingPosition, anchor::middle, kCoinDepth);
    if (comesUp) coin->runAction(act::sequence({act::delay(0.5f), act::moveTo(0.3f, base)}));
    coin->ground = comesUp ? Ground::tray : Ground::belowScreen;
    coins_.push_back(coin);

    coin->onPicking = [this] { return isOpen_ && std::ranges::none_of(coins_, &TouchableMoney::isHeld); };
    coin->onMoved = [this, coin] { checkPouches(coin); };
    coin->onReleased = [this, coin] {
        lastReleased_ = coin;
        coin->ground = getGroundBelow(coin);
        unschedule(kSettling);
        if (plate_)
            schedule([this](float) { updateCoinLocation(); }, kSettling, 0.01f);
        else
            schedule([this](float) { updateCoinsInPlace(); }, kSettling, 0.02f);
    };
}

Ground MoneyGameScene::getGroundBelow(const Node* coin) const
{
    if (plate_ && plate_->holds(coin)) return Ground::plate;
    return tray_->getBoundingBox().contains(coin->getPosition()) ? Ground::tray : Ground::table;
}

// Only a finger takes a coin over a rim: one that lies on it, or is pushed there by others, slides back.
void MoneyGameScene::update(float seconds)
{
    for (TouchableMoney* coin : coins_) {
        if (coin->locked || coin->isHeld() || coin->getNumberOfRunningActions() > 0) continue;
        if (coin->ground != Ground::tray && coin->ground != Ground::plate) continue;
        Vec2 place =
            coin->ground == Ground::tray ? coin->fitInto(kTrayGround, coin->getPosition()) : plate_->findRoom(coin);
        coin->setPosition(coin->getPosition().lerp(place, std::min(1.f, kSlidingBack * seconds)));
    }
}

void MoneyGameScene::takeHome()
{
    for (TouchableMoney* coin : coins_)
        if (coin->ground == Ground::table && !coin->locked && !coin->isHeld()) coin->returnToBase();
}

bool MoneyGameScene::isAnyCoinStillMoving() const
{
    return std::ranges::any_of(coins_, &TouchableMoney::isMoving);
}

// --- Sorting

MoneyPouch* MoneyGameScene::checkPouches(TouchableMoney* coin)
{
    if (coin->locked || pouches_.empty()) return nullptr;
    MoneyPouch* under = nullptr;
    for (MoneyPouch* pouch : pouches_) {
        pouch->textureHighlighted(pouch->holds(coin));
        if (pouch->holds(coin)) under = pouch;
    }
    if (under && under->getValue() == coin->getValue()) {
        under->swallow(coin);
        if (std::ranges::all_of(coins_, &TouchableMoney::locked)) onSolved();
    }
    return under;
}

void MoneyGameScene::updateCoinsInPlace()
{
    bool isInAPouch = checkPouches(lastReleased_);
    if (isAnyCoinStillMoving()) return;
    unschedule(kSettling);
    runAfter(this, lastReleased_->locked ? 0.2f : 0, [this] {
        for (MoneyPouch* pouch : pouches_) pouch->textureHighlighted(false);
    });
    if (isInAPouch && !lastReleased_->locked && !lastReleased_->isHeld()) {
        responder()->onMiss();
        playCommonSound("coin return - match fail");
    }
    takeHome();
}

// --- Paying

int MoneyGameScene::getCurrentAmount() const
{
    int amount = 0;
    for (TouchableMoney* coin : coins_) {
        const Ground ground = coin->isHeld() ? getGroundBelow(coin) : coin->ground; // a hand may still rest on it
        if (ground == Ground::plate) amount += coin->getValue();
    }
    return amount;
}

void MoneyGameScene::updateCoinLocation()
{
    if (!isOpen_) return unschedule(kSettling);
    const int amount = getCurrentAmount();
    plate_->showCurrent(level_.format(amount));
    if (isAnyCoinStillMoving()) return;
    unschedule(kSettling);
    const bool isExact = amount == getQuestion().target;
    if (isExact && level_.task == Task::amountCard) return onSolved();
    plate_->setCheckButton(amount > 0, isExact);
    keepTray();
}

void MoneyGameScene::keepTray()
{
    takeHome();
    const size_t wanted = getQuestion().offerSize;
    auto inTray = size_t(std::ranges::count(coins_, Ground::tray, &TouchableMoney::ground));
    for (TouchableMoney* coin : coins_) {
        if (inTray >= wanted) break;
        if (coin->ground != Ground::belowScreen) continue;
        coin->returnToBase();
        ++inTray;
    }
    for (auto coin = coins_.rbegin(); wanted && inTray > wanted && coin != coins_.rend(); ++coin) {
        if ((*coin)->isHeld() || (*coin)->ground != Ground::tray) continue;
        (*coin)->ground = Ground::belowScreen;
        (*coin)->moveTo((*coin)->waitingPosition);
        --inTray;
    }
}

void MoneyGameScene::pressedBtnCheck()
{
    if (!isOpen_) return;
    auto react = [this](const std::string& words) {
        playSound(kFolder + level_.gameName + "/Sounds/Reaction/" + level_.gameName + "_" + words + ".mp3");
    };
    GameSoundManager::shared()->stopAllEffects();
    playCommonSound("Train_Pickup");
    if (int excess = getCurrentAmount() - getQuestion().target) return react(excess > 0 ? "too much" : "not enough");
    react(randomInt(0, 1) ? "thats right" : "You got it");
    plate_->setCheckButton(false);
    onSolved();
}

// --- Its end

void MoneyGameScene::onSolved()
{
    isOpen_ = false;
    HalvoGameCommon::keepRightAnswer();
    runAfter(this, plate_ ? 0.3f : 1.2f, [this] { showComplete(); });
}

void MoneyGameScene::showComplete()
{
    unschedule(kSettling);
    clearTable();
    responder()->onSolve();
    runAfter(this, 1, [this] {
        if (question_ + 1 == level_.questions.size()) return responder()->onGameComplete();
        ++question_;
        startQuestion();
    });
}

void MoneyGameScene::clearTable()
{
    for (TouchableMoney* coin : std::exchange(coins_, {})) {
        coin->setCascadeOpacity(true);
        coin->runAction(act::sequence({act::fadeOut(0.2f), act::removeSelf()}));
    }
    if (plate_) plate_->clear();
}

} // namespace MoneyGame
