#include "games/counting/number_train/number_train_scene.h"

#include "engine/widgets/button.h"
#include "engine/widgets/finger_size.h"
#include "gamekit/figures/places.h"
#include "gamekit/kit_game.h"
#include "gamekit/stagecraft.h"
#include "games/counting/number_train/answer_piece.h"
#include "games/counting/number_train/train_car.h"

namespace HalvoGameCommon::NumberTrain
{

using namespace Stagecraft;

static const KitGame<NumberTrainScene> numberTrain("NumberTrain");

constexpr float kGround = 446, kRailTop = 468, kCarsOverGround = 10, kStation = 1940;
constexpr float kBlockerY = 462, kBlockerHeight = 150, kBlockerX = 976;
constexpr float kRowY = 215, kRowWidth = 1430, kRoomForButton = 160;
constexpr Vec2 kSubmit{810, 496}; // from the middle of the lower edge

// --- Set-up

bool NumberTrainScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("numbertrain.bank");
    addLandscape();
    addSubmitButton();
    return true;
}

void NumberTrainScene::addLandscape()
{
    auto [width, height] = getContentSize();
    auto cover = [&](Sprite* picture, float coveredHeight) {
        Size size = picture->getContentSize();
        picture->setScale(std::max(getContentSize().width / size.width, coveredHeight / size.height));
    };
    land_ = place(this, Node::create(), {0, kGround});
    cover(addSprite(land_, "smallest_largest_bg_top.png", {width / 2, 0}, anchor::bottom), height - kGround);
    blockers_ = place(this, Node::create(), {0, kBlockerY - kBlockerHeight});
    for (float x : {-kBlockerX, kBlockerX})
        addSprite(blockers_, "smallet_largest_rail_blocker.png", {width / 2 + x, 0}, anchor::bottom);
    cover(addSprite(this, "smallest_largest_bg_bottom.png", {width / 2, kGround}, anchor::top), kGround);
    Sprite* rail = addSprite(this, "smallest_largest_rail.png", {0, kRailTop}, anchor::topLeft);
    rail->setScaleX(width / rail->getContentSize().width);
}

void NumberTrainScene::addSubmitButton()
{
    submit_ = Button::create(getImagePath("smallest_largest_butoon_normal.png"),
                             getImagePath("smallest_largest_butoon_active.png"),
                             getImagePath("smallest_largest_butoon_inactive.png"));
    submit_->setName("submit");
    submit_->setVisible(false);
    submit_->setClickListener([this](Widget*) {
        if (submit_->isEnabled()) judge();
    });
    place(this, submit_, {}, anchor::top);
}

void NumberTrainScene::prepareStart()
{
    problems_ = drawProblems(getLevel());
    setTotalProblems(int(problems_.size()));
    setProblem();
}

// --- A problem

void NumberTrainScene::setProblem()
{
    for (Node* piece : std::exchange(pieces_, {})) piece->removeFromParent();
    for (Node* car : std::exchange(cars_, {})) car->removeFromParent();
    answerCars_.clear();
    if (problem_ == problems_.size()) return controlGameComplete();
    buildTrain();
    trainCome();
    answerCome();
    checkReadyToSubmit();
    controlReady();
}

void NumberTrainScene::buildTrain()
{
    const auto& [order, numbers, answers] = problems_[problem_];
    bool asksForNumbers = numbers[0] < kShape;
    bool largeFirst = order == Order::largest || order == Order::descending || order == Order::largestAndSmallest;
    bool isInOrder = order == Order::ascending || order == Order::descending;
    auto add = [this](TrainCar::Type type) { return cars_.emplace_back(make<TrainCar>(type)); };
    if (isInOrder) add(TrainCar::FRONT);
    for (int answer : answers) {
        answerCars_.push_back(add(!isInOrder                 ? TrainCar::SINGLE
                                  : answer == answers.back() ? TrainCar::LAST
                                                             : TrainCar::MIDDLE));
        answerCars_.back()->answer = answer;
    }
    cars_[0]->setMonster(largeFirst ? TrainCar::LARGE : TrainCar::SMALL, asksForNumbers);
    if (isInOrder)
        addSprite(cars_[1], "smallet_largest_startpoint_flag.png", {30, cars_[1]->getContentSize().height},
                  anchor::bottomLeft);
    else if (cars_.size() == 2)
        cars_[1]->setMonster(largeFirst ? TrainCar::SMALL : TrainCar::LARGE, asksForNumbers, true);
}

void NumberTrainScene::trainCome()
{
    constexpr float kDelay = 1.2f, kLoneCarIn = 195;
    float width = getContentSize().width, room = kStation, gaps = float(cars_.size() - 1);
    for (TrainCar* car : cars_) room -= car->getContentSize().width;
    float gap = gaps == 0 ? 0 : std::min(room / gaps, isLongTrain() ? 50.f : 800.f);
    Vec2 stop{(width - kStation) / 2 + (gaps == 0 ? kLoneCarIn : (room - gap * gaps) / 2), kCarsOverGround};
    float delay = kDelay;
    for (TrainCar* car : cars_) {
        place(land_, car, stop + Vec2(width + 300, 0), anchor::bottomLeft);
        runSteps(car, {act::delay(delay), ease::out(act::moveTo(1, stop), 4)});
        car->showBubble();
        stop.x += car->getContentSize().width + gap;
        delay += 0.03f;
    }
    runAfter(this, kDelay + 0.8f, [] { playEffect("train2.mp3"); });
    runSteps(blockers_, {act::delay(delay + 1.2f), ease::in(act::moveTo(0.4f, {0, kBlockerY}), 4)});
}

void NumberTrainScene::answerCome()
{
    constexpr float kDelay = 2;
    float middle = getContentSize().width / 2;
    if (isLongTrain()) {
        submit_->setVisible(true);
        submit_->setPosition(kSubmit + Vec2(2 * middle, 0));
        submit_->runAction(ease::in(act::moveBy(0.7f, {-middle, 0}), 3));
        middle -= kRoomForButton;
    }
    const std::vector<int>& numbers = problems_[problem_].numbers;
    int count = int(numbers.size());
    for (int i = 0; i < count; ++i) {
        auto* piece = make<AnswerPiece>(numbers[i]);
        piece->home = {middle + spread(i, count, (kRowWidth - AnswerPiece::kSize.width) / float(count - 1)), kRowY};
        piece->onPicked = [this, piece] {
            piece->unSnap(this);
            playEffect("clickblock.mp3");
            checkReadyToSubmit();
        };
        piece->onReleased = [this, piece] { drop(piece); };
        piece->onCancelled = [piece] { piece->goHome(); };
        pieces_.push_back(place(this, piece, piece->home - Vec2(0, kGround)));
        runSteps(piece, {act::delay(kDelay + 0.1f * float(i)), ease::out(act::moveTo(0.3f, piece->home), 1.2f)});
    }
}

bool NumberTrainScene::showHint()
{
    hideHint();
    auto empty = std::ranges::find(answerCars_, nullptr, &TrainCar::piece);
    if (empty == answerCars_.end()) return false;
    hint_ = place(*empty, AnswerPiece::createSurface((*empty)->answer), (*empty)->getAnswerSpot());
    hint_->setOpacity(128);
    hint_->setName("hint");
    return true;
}

void NumberTrainScene::hideHint()
{
    if (hint_) hint_->removeFromParent();
    hint_ = nullptr;
}

// --- An answer

void NumberTrainScene::drop(AnswerPiece* piece)
{
    const float reach = getFingerPoints(100, 150);
    TrainCar* chosen = nullptr;
    for (TrainCar* car : answerCars_)
        if (convertToNodeSpace(car->convertToWorldSpace(car->getAnswerSpot())).distance(piece->getPosition()) <= reach)
            chosen = car;
    if (!chosen) return piece->goHome();

    if (AnswerPiece* other = chosen->piece) {
        other->unSnap(this);
        if (TrainCar* left = piece->target; left && left != chosen && !left->piece)
            other->snapTarget(left);
        else
            other->goHome();
    }
    piece->snapTarget(chosen);
    playEffect("rightanswer.mp3");
    checkReadyToSubmit();
}

void NumberTrainScene::checkReadyToSubmit()
{
    bool isLoaded = std::ranges::all_of(answerCars_, [](TrainCar* car) { return car->piece != nullptr; });
    submit_->setEnabled(isLoaded && isLongTrain());
    if (isLoaded && !isLongTrain()) judge();
}

void NumberTrainScene::judge()
{
    auto isRight = [](TrainCar* car) { return car->piece->value == car->answer; };
    if (std::ranges::all_of(answerCars_, isRight)) return onCorrect();
    if (isLongTrain()) cars_[0]->animFail();
    for (TrainCar* car : answerCars_) {
        if (isRight(car)) continue;
        AnswerPiece* piece = car->piece;
        car->animFail();
        car->animShake();
        piece->unSnap(this);
        piece->goHome();
    }
    playEffect("elephantfail.mp3");
    controlMiss();
    checkReadyToSubmit();
}

void NumberTrainScene::onCorrect()
{
    controlSolve();
    ++problem_;
    for (TrainCar* car : cars_) car->animSuccess();
    for (AnswerPiece* piece : pieces_) {
        piece->isEnabled = false;
        if (piece->isSnapped()) continue;
        piece->stopAllActions();
        piece->runAction(ease::out(act::moveTo(0.3f, piece->home - Vec2(0, kGround)), 2));
    }
    trainGo();
}

void NumberTrainScene::trainGo()
{
    constexpr float kDelay = 1;
    submit_->setEnabled(false);
    submit_->setVisible(false);
    runSteps(blockers_, {act::delay(kDelay), ease::in(act::moveTo(0.4f, {0, kBlockerY - kBlockerHeight}), 4)});
    for (size_t i = 0; i < cars_.size(); ++i)
        runSteps(cars_[i], {act::delay(kDelay + 0.7f + 0.02f * float(i)),
                            ease::in(act::moveBy(1, {-300 - getContentSize().width, 0}), 4)});
    runAfter(this, kDelay + 0.5f, [] { playEffect("train1.mp3"); });
    runAfter(this, kDelay + 2, [this] { setProblem(); });
}

} // namespace HalvoGameCommon::NumberTrain
