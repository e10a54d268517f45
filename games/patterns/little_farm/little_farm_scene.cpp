/*
 * Runs the game as a loop over the problems: the start button sets off the moves, the last animal
 * to arrive brings the cards, the right card opens the barn, and the empty barn leads to the next
 * problem. Each step is started by the end of an animation or by a tap, and state_ decides which
 * taps count. The barn's front hides the animals that stay until it lifts, so they can be put in
 * place before the show begins.
 */
#include "games/patterns/little_farm/little_farm_scene.h"

#include <set>

#include "gamekit/buttons/rounded_button.h"
#include "gamekit/figures/places.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/stagecraft.h"
#include "games/patterns/little_farm/animal_panel.h"
#include "games/patterns/little_farm/little_farm_animal.h"

namespace HalvoGameCommon::LittleFarm
{

using Stagecraft::addSprite;

static const KitGame<LittleFarmScene> littleFarm("LittleFarm");

static constexpr float kWidth = 2048, kGround = 530;
static constexpr Vec2 kBarn{1024, kGround}, kLiftedBarn{1024, 1600}, kOnMeadow{1024, 265};
// kWayIn and kWayOut lie 200 beyond the two edges of the 2048 wide playground.
static constexpr float kWayIn = -200, kDoor = 780, kWayOut = 2248, kRoomInBarn = 340, kBetweenCards = 50;

// --- Set-up

bool LittleFarmScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("littlefarm.bank");
    addLandscape();
    addBarn();
    addStartButton();
    HalvoGameSoundManager::getInstance()->preloadEffect(getEffectPath("success_animalnoise_m2d.mp3"));
    return true;
}

void LittleFarmScene::addLandscape()
{
    constexpr Color kSky{72, 190, 255}, kGrass{156, 214, 65};
    addChild(ColorLayer::create(kSky));
    addChild(ColorLayer::create(kGrass, {getContentSize().width, kGround}));
    playNode_ = addGameRoot();
    addSprite(playNode_, "cloud_1_normal.png", {1800, 1256});
    addSprite(playNode_, "cloud_2_normal.png", {400, 1176});
    addSprite(playNode_, "cloud_3_normal.png", {1600, 1156});
    addSprite(playNode_, "left_bg.png", {0, 0}, anchor::bottomRight);
    addSprite(playNode_, "right_bg.png", {kWidth, 0}, anchor::bottomLeft);
    addSprite(playNode_, "barn_bg_fence.png", {0, kGround}, anchor::bottomLeft);
    addSprite(playNode_, "meadow.png", {0, 0}, anchor::bottomLeft);
}

void LittleFarmScene::addBarn()
{
    addSprite(playNode_, "barn_house_in.png", kBarn, anchor::bottom);
    // Added after the inside of the barn and before its front, so the animals in this layer stand
    // in the barn but behind the wall.
    barnLayer_ = place(playNode_, Node::create(), {});
    barnFront_ = addSprite(playNode_, "barn_house.png", kBarn, anchor::bottom);
    Vec2 window{getMiddle(barnFront_).x, barnFront_->getContentSize().height - 400};
    addSprite(barnFront_, "barn_house_window.png", window);
    question_ = addSprite(barnFront_, "barn_house_window_question.png", window);
    question_->setVisible(false);
    // A child of the front, so it lifts and lands with it. It only shows the answer and takes no
    // taps.
    hintCard_ = place(barnFront_, AnimalPanel::create(), window);
    hintCard_->setEnabled(false);
    hideHint();

    // On a wide screen the animals wait and vanish behind these.
    addSprite(playNode_, "left_object.png", {90, 455}, anchor::bottomRight);
    addSprite(playNode_, "right_object.png", {kWidth - 180, 461}, anchor::bottomLeft);
}

void LittleFarmScene::addStartButton()
{
    constexpr Size kSize{550, 180}, kTitle{470, 180};
    auto* button = RoundedButton::create(kSize, 16, {63, 127, 22});
    button->setTitle(getSetting("key_button_start"), ParamManager::getInstance()->fontPath, 96, {249, 200, 46}, kTitle);
    button->addHandler([this](Control*, unsigned) { startPressed(); }, ControlEvent::touchUpInside);
    button->setName("start");
    button->setVisible(false);
    startButton_ = place(playNode_, button, kOnMeadow);
}

void LittleFarmScene::prepareStart()
{
    // Must come before handleStart, which looks at this list.
    problems_ = loadProblems(getLevel());
    setTotalProblems(int(problems_.size()));
}

void LittleFarmScene::handleStart()
{
    constexpr int kOverTheGame = 100;
    // getProblem needs at least one problem, so an empty level ends here.
    if (problems_.empty()) return controlGameComplete();
    // In other levels mask_ stays null, and pointAt does nothing.
    if (getLevel() == 0 || getLevel() == 101) {
        mask_ = TutorialMaskCC::create(this, true);
        addChild(mask_, kOverTheGame);
    }
    startNewStage(0.5f);
}

// --- A problem

void LittleFarmScene::startNewStage(float delay)
{
    controlReady();
    state_ = State::waiting;
    startButton_->setVisible(true);
    // startPressed leaves the button shrunk and hidden; from there it grows again for each
    // problem.
    startButton_->setScale(0);
    startButton_->runAction(act::sequence(
        {act::delay(delay), act::scaleTo(0.2f, 1), act::delay(0.02f), act::call([this] { pointAt(startButton_); })}));
}

void LittleFarmScene::pointAt(Node* target)
{
    if (!mask_) return;
    mask_->setTarget(target);
    if (target) mask_->fingerPress();
}

void LittleFarmScene::startPressed()
{
    // A second tap while the button shrinks finds another state and is ignored.
    if (state_ != State::waiting) return;
    state_ = State::watching;
    // This also cancels a pointAt that is still to come, which would point at a button that is on
    // its way out.
    startButton_->stopAllActions();
    startButton_->runAction(act::sequence({act::scaleTo(0.2f, 0), act::hide()}));
    playEffect("barn_open_m2d.mp3");
    pointAt(nullptr);
    // barnAnimals_ still points to animals of the last problem, so fillBarn must follow and
    // replace the list before anyone uses it.
    barnLayer_->removeAllChildren();
    fillBarn();
    showSequence();
}

// Those that stay are there from the start, unseen.
void LittleFarmScene::fillBarn()
{
    const Animals& animals = getProblem().inBarn;
    int count = int(animals.size());
    barnAnimals_.clear();
    for (int i = 0; i < count; ++i) {
        // Three animals stand 340 / 2 = 170 apart. The max avoids a division by zero when there is
        // just one.
        Vec2 feet = kBarn + Vec2(spread(i, count, kRoomInBarn / float(std::max(1, count - 1))), 0);
        // The order -i puts each animal behind the one before it.
        barnAnimals_.push_back(
            place(barnLayer_, LittleFarmAnimal::create(animals[size_t(i)]), feet, anchor::bottom, -i));
    }
    hintCard_->setAnimals(animals);
}

void LittleFarmScene::showSequence()
{
    // Set to the full count before the first hop. Each arrival takes one off, and the last one
    // shows the cards, whatever the order. loadProblems guarantees at least one move.
    pendingAnimals_ = getProblem().moves.size();
    for (const Problem::Move& move : getProblem().moves) {
        // Those that leave start from the middle of the barn, hidden by its front.
        Vec2 feet{move.enters ? kWayIn : kBarn.x, kGround};
        auto* animal = place(barnLayer_, LittleFarmAnimal::create(move.animal), feet, anchor::bottom);
        animal->hopTo(move.enters ? kDoor : kWayOut, move, [this] {
            if (--pendingAnimals_ == 0) showCards();
        });
    }
}

void LittleFarmScene::showCards()
{
    constexpr float kApart = 0.1f, kSliding = 0.2f;
    question_->setVisible(true);
    int count = int(getProblem().cards.size());
    // Half of what the screen is wider than the playground is added on the left: at a width of
    // 2448, the cards start at -400.
    Vec2 offScreen{-200 - (getContentSize().width - kWidth) / 2, kOnMeadow.y};
    for (const auto& [animals, isCorrect] : getProblem().cards) {
        // Read before the card is added, so the first one gets 0. This needs cards_ to be empty,
        // which onCorrect sees to.
        int index = int(cards_.size());
        AnimalPanel* card = cards_.emplace_back(place(playNode_, AnimalPanel::create(), offScreen));
        card->setAnimals(animals);
        card->isCorrect = isCorrect;
        card->addHandler([=, this](Control*, unsigned) { answer(card); }, ControlEvent::touchDown);
        Vec2 inRow = kOnMeadow + Vec2(spread(index, count, card->getContentSize().width + kBetweenCards), 0);
        // Card by card, 0.1 seconds apart. The third of three starts at 0.2 and arrives at 0.4,
        // which is also when the taps begin to count and the hand points at the right card.
        card->runAction(act::sequence({act::delay(kApart * float(index)), act::moveTo(kSliding, inRow)}));
        if (isCorrect && mask_) runAfter(this, kApart * float(count - 1) + kSliding, [=, this] { pointAt(card); });
    }
    pointAt(nullptr); // the new cards wait for the hand
    // One that slides past a finger isn't chosen.
    runAfter(this, kApart * float(count - 1) + kSliding, [this] { state_ = State::answering; });
}

bool LittleFarmScene::showHint()
{
    // The hint is there only while the cards can be answered, and the result says whether it was
    // shown.
    hintCard_->setVisible(state_ == State::answering);
    return hintCard_->isVisible();
}

void LittleFarmScene::hideHint()
{
    hintCard_->setVisible(false);
}

// --- An answer

void LittleFarmScene::answer(AnimalPanel* card)
{
    if (state_ != State::answering) return;
    if (card->isCorrect) return onCorrect();
    // The state stays as it is, so the child can try again.
    card->shake();
    controlMiss();
    playEffect("quiz_incorrect.mp3");
}

void LittleFarmScene::onCorrect()
{
    // Changed first, so that taps on cards that are still sliding away no longer count.
    state_ = State::solved;
    hideHint();
    controlSolve();
    pointAt(nullptr);
    playEffect("quiz_correct.mp3");
    // cards_ is emptied at once, ready for the next problem, while the old cards remove themselves
    // at the end of their actions.
    for (AnimalPanel* card : std::exchange(cards_, {})) {
        card->isCorrect ? card->check() : card->flip();
        card->runAction(
            act::sequence({act::delay(1), act::moveBy(0.3f, {getContentSize().width, 0}), act::removeSelf()}));
    }
    playEffect("success_animalnoise_m2d.mp3");
    question_->setVisible(false);
    openBarn();
}

void LittleFarmScene::openBarn()
{
    const Animals& animals = getProblem().inBarn;
    std::string trampling = animals.size() == 1 ? "animalrunsaway_m2d.mp3" : "animalrunsaway_many_m2d.mp3";
    // An empty barn makes no sound of running.
    if (!animals.empty()) runAfter(this, 4, [trampling] { playEffect(trampling); });

    float untilEmpty = 3;
    std::set<Animal> heard;
    for (size_t i = 0; i < animals.size(); ++i) {
        // A random spot along the lower edge, lower than it by the animal's own height, so that it
        // ends up out of the picture.
        Vec2 away{float(randomInt(0, int(kWidth) - 1)), -barnAnimals_[i]->getContentSize().height};
        // insert tells whether this kind is new, so of two pigs only the first calls. The longest
        // time of all animals is kept, and at least 3 seconds.
        untilEmpty =
            std::max(untilEmpty, barnAnimals_[i]->fleeTo(away, 0.2f * float(i), heard.insert(animals[i]).second));
    }
    // 1.1 seconds of waiting, 1 of lifting and the rest add up to untilEmpty + 0.1, so the stage
    // ends just after the last animal has arrived. The minimum of 3 keeps the rest positive.
    barnFront_->runAction(act::sequence({act::delay(1.1f), ease::in(act::moveTo(1, kLiftedBarn), 3),
                                         act::delay(untilEmpty - 2), act::call([this] { finishStage(); })}));
}

void LittleFarmScene::finishStage()
{
    // After the last problem the index is one past the end, so getProblem mustn't be called any
    // more.
    if (++problemIndex_ == problems_.size()) return controlGameComplete();
    // The button comes back only when the front has landed, since the next problem's animals need
    // it as a cover.
    barnFront_->runAction(
        act::sequence({ease::bounceOut(act::moveTo(1, kBarn)), act::call([this] { startNewStage(0); })}));
    runAfter(this, 0.3f, [] { playEffect("barncameback_shut_m2d.mp3"); });
}

} // namespace HalvoGameCommon::LittleFarm
