/*
 * Runs the rounds of a game in which number cards are dragged onto a train's clock. prepareTrain()
 * clears the deck, loads the train and deals, and arrive() brings both in and opens the game.
 * pickUp(), follow() and letGo() move cards by finger; a card that meets its slot goes through
 * fill() and then settle(). Once the slots are matched, or on a skip, solve() closes the game and
 * has the time spoken, and depart() leads to the next round. isOpen_ bars new touches and skips
 * between solve() and the next arrival.
 */
#include "games/boards/train_time/train_time_scene.h"

#include <algorithm>

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/kit_game.h"
#include "gamekit/play_effect.h"
#include "gamekit/stagecraft.h"
#include "games/boards/train_time/spoken_time.h"
#include "games/boards/train_time/train.h"
#include "games/boards/train_time/train_time_card.h"

namespace HalvoGameCommon::TrainTime
{

using namespace Stagecraft;

static const KitGame<TrainTimeScene> trainTime("TrainTime");

// The train starts 800 beyond the window's right edge, halts 66 right of its middle and leaves for
// -1240, so it rides leftwards both times.
static constexpr float kTrainY = 880, kTrainWaits = 800, kTrainStops = 66, kTrainGone = -1240;
static constexpr float kRailY = 552, kHighRailY = 622, kRailPiece = 438;
static constexpr float kBand = 2048; // the cards lie in so much of the window's middle
static constexpr float kCardY = 280, kCardHeight = 340, kCardsWait = 352, kSpareWaits = 2000, kCardsGone = -960;
enum Depth { kLying = 1, kHeld };

namespace
{

struct CardRow {
    float width, first, step;
};

// Positions are card middles, counted from the band's left edge. Four cards stand at 320, 790,
// 1260 and 1730; at a width of 360 they reach from 140 to 1910.
CardRow getCardRow(int deckSize)
{
    if (deckSize == 4) return {360, 320, 470};
    if (deckSize == 5) return {200, 390, 320};
    if (deckSize == kAllDigits) return {180, 126, 200};
    return {360, 450, 570};
}

} // namespace

// --- Set-up

bool TrainTimeScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("traintime.bank");
    voice_ = SpokenTime::create();
    addChild(voice_);
    listen();
    addSkipButton([this] {
        if (isOpen_) solve();
    });
    return true;
}

void TrainTimeScene::prepareStart()
{
    // Must come first: addLandscape() chooses the train's size and the rail's height by the deck
    // size in level_.
    level_ = drawLevel(getLevel());
    setTotalProblems(int(level_.problems.size()));
    addLandscape();
}

void TrainTimeScene::addLandscape()
{
    Size window = getContentSize();
    Sprite* land = addSprite(this, "digitalclock_bg_1024.jpg", getMiddle(this));
    Size picture = land->getContentSize();
    // The larger ratio covers the window in both directions and lets the picture overhang in one.
    land->setScale(std::max(window.width / picture.width, window.height / picture.height));

    train_ = Train::create(hasAllDigits());
    train_->setVisible(false);
    addChild(train_);
    for (float x = 0; x < window.width; x += kRailPiece)
        addSprite(this, "digitalclock_image_rail.png", {x, hasAllDigits() ? kHighRailY : kRailY}, anchor::left);
}

void TrainTimeScene::listen()
{
    TouchListener* listener = addTouchListener(this);
    listener->onTouchBegan = [this](Touch* touch) { return pickUp(touch); };
    listener->onTouchMoved = [this](Touch* touch) { follow(touch); };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch* touch) { letGo(touch->getId()); };
}

// --- A train comes

void TrainTimeScene::prepareTrain(float delay)
{
    train_->setVisible(false);
    // Cards laid on the train left deck_ in fill(), so they aren't touched here.
    for (TrainTimeCard* card : std::exchange(deck_, {})) card->removeFromParent();
    // After the last problem the index equals the size, so this check has to stand before the
    // first getTime().
    if (problem_ == level_.problems.size()) return controlGameComplete();
    train_->load(getTime());
    dealCards();
    runAfter(this, delay, [this] { arrive(); });
}

void TrainTimeScene::dealCards()
{
    CardRow row = getCardRow(level_.deckSize);
    float width = getContentSize().width, x = (width - kBand) / 2 + row.first;
    for (int number : drawDeck(getTime(), level_)) {
        // Skipping leaves x as it is, so the next card takes the free place.
        if (number == 0 && getTime().slotCount == 1) continue; // the train brings it
        addCard(number, {row.width, kCardHeight}, {x, kCardY}, width + kCardsWait);
        x += row.step;
    }
}

TrainTimeCard* TrainTimeScene::addCard(int number, Size size, Vec2 home, float fromX)
{
    // With fewer than three slots a 0 is drawn as 00.
    auto* card = TrainTimeCard::createCard(number, size, number == 0 && getTime().slotCount < 3);
    card->home = home;
    return deck_.emplace_back(place(this, card, {fromX, home.y}, anchor::middle, kLying));
}

// One after the other, from the left
void TrainTimeScene::slideCards(float seconds, const std::function<Vec2(const TrainTimeCard*)>& getGoal)
{
    // The delays follow the deck's order, and settle() appends its new cards at the end, so the
    // deck is sorted first. The third card from the left sets off after 0.01 + 2 * 0.07 = 0.15
    // seconds.
    std::ranges::sort(deck_, {}, [](const TrainTimeCard* card) { return card->home.x; });
    float delay = 0.01f;
    for (TrainTimeCard* card : deck_) {
        card->stopAllActions();
        runSteps(card, {act::delay(delay), act::moveTo(seconds, getGoal(card))});
        delay += 0.07f;
    }
}

void TrainTimeScene::arrive()
{
    float width = getContentSize().width;
    train_->setPosition(width + kTrainWaits, kTrainY);
    train_->setVisible(true);
    train_->turnHandsTo(getTime());
    slideCards(0.25f, [](const TrainTimeCard* card) { return card->home; });
    ride(width / 2 + kTrainStops, [this] {
        isOpen_ = true;
        controlReady(int(problem_) + 1);
        HalvoGameSoundManager::getInstance()->stopAllEffects();
    });
}

void TrainTimeScene::ride(float x, std::function<void()> then)
{
    constexpr float kStanding = 0.2f;
    // The id is kept so that just this loop is stopped, after 1 + 0.2 = 1.2 seconds and before the
    // next step runs.
    int tick = loopEffect("clock_tick.mp3");
    train_->rideTo(x);
    runAfter(this, Train::kRideSeconds + kStanding, [tick, then = std::move(then)] {
        HalvoGameSoundManager::getInstance()->stopEffectSound(tick);
        then();
    });
}

// --- The cards; each finger may hold one

bool TrainTimeScene::pickUp(Touch* touch)
{
    if (!isOpen_) return false;
    // A card under another finger is passed over, so two fingers can't hold the same one.
    auto found = std::ranges::find_if(deck_, [&](const TrainTimeCard* card) {
        bool isHeld = std::ranges::any_of(held_, [&](auto& grip) { return grip.second == card; });
        return !isHeld && card->isTouchedIn(touch->getLocation());
    });
    if (found == deck_.end()) return false;
    // A card still held under this id goes home before its entry is overwritten.
    letGo(touch->getId());
    TrainTimeCard* card = held_[touch->getId()] = *found;
    playEffect("train_pickup.mp3");
    reorderChild(card, kHeld);
    card->stopAllActions();
    card->runAction(act::scaleTo(0.2f, 1.2f));
    return true;
}

void TrainTimeScene::follow(Touch* touch)
{
    auto grip = held_.find(touch->getId());
    if (grip == held_.end()) return;
    TrainTimeCard* card = grip->second;
    // Adding the finger's step, not taking its position, keeps the card at the offset where it was
    // gripped.
    card->setPosition(card->getPosition() + convertToNodeSpace(touch->getLocation()) -
                      convertToNodeSpace(touch->getPreviousLocation()));

    const auto& slots = train_->getSlots();
    // The card's middle decides, not the finger. Over a slot with another number nothing happens,
    // and the drag goes on.
    auto slot = std::ranges::find_if(
        slots, [&](auto* one) { return one->isTouchedIn(convertToWorldSpace(card->getPosition())); });
    if (slot == slots.end() || (*slot)->getCardNumber() != card->getCardNumber()) return;
    // The grip goes before fill(), so that lifting the finger later finds no entry and doesn't
    // send the laid card home.
    held_.erase(grip);
    fill(*slot, card);
}

void TrainTimeScene::letGo(int finger)
{
    auto grip = held_.extract(finger);
    if (!grip) return;
    grip.mapped()->returnHome();
    reorderChild(grip.mapped(), kLying);
}

void TrainTimeScene::fill(TrainTimeCard* slot, TrainTimeCard* card)
{
    playEffect("train_slotin.mp3");
    slot->match();
    card->match();
    std::erase(deck_, card);
    justLaid_.push_back(card);
    train_->takeAlong(card, slot);
    // Each laid card restarts the wait of 0.15 seconds, so cards laid in quick succession are
    // settled together.
    unschedule("settle");
    scheduleOnce([this](float) { settle(); }, 0.15f, "settle");
}

void TrainTimeScene::settle()
{
    if (std::ranges::all_of(train_->getSlots(), &TrainTimeCard::isMatch)) return solve();
    float fromX = (getContentSize().width - kBand) / 2 + kSpareWaits;
    // In a level with all digits a laid card is replaced by a new one with the same number and
    // home, so the digit can be used again.
    for (const TrainTimeCard* laid : std::exchange(justLaid_, {}))
        if (hasAllDigits()) addCard(laid->getCardNumber(), laid->getContentSize(), laid->home, fromX)->returnHome();
}

// --- The train leaves

void TrainTimeScene::solve()
{
    isOpen_ = false;
    // A settle() still waiting after a skip could find the slots matched and solve the problem a
    // second time.
    unschedule("settle");
    justLaid_.clear();
    // returnHome() moves for 0.15 seconds, and slideCards() stops running actions, so held cards
    // get 0.17 seconds to arrive first.
    float untilHome = held_.empty() ? 0.05f : 0.17f;
    while (!held_.empty()) letGo(held_.begin()->first);
    controlSolve(int(problem_) + 1);
    runAfter(this, untilHome, [this] { slideCards(0.4f, [](auto*) { return Vec2(kCardsGone, kCardY); }); });
    runAfter(this, 0.4f, [this] { voice_->say(getTime().hour, getTime().minute, [this] { depart(); }); });
}

void TrainTimeScene::depart()
{
    ride(kTrainGone, [this] {
        // The index moves on after the ride, so getTime() gives the same problem from loading to
        // departure.
        ++problem_;
        prepareTrain(0.5f);
    });
}

} // namespace HalvoGameCommon::TrainTime
