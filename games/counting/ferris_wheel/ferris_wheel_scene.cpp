#include "games/counting/ferris_wheel/ferris_wheel_scene.h"

#include <algorithm>

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/kit_game.h"
#include "gamekit/simple_util.h"
#include "gamekit/stagecraft.h"
#include "games/counting/ferris_wheel/ferris_wheel_object.h"

namespace HalvoGameCommon::FerrisWheel
{

using namespace Stagecraft;

// The game has no sheet that would tell of its levels.
struct FerrisWheelInfo : GameInfo<FerrisWheelScene> {
    using GameInfo::GameInfo;
    std::vector<std::string> enumerateLevelIDs() const override { return {"1", "2", "3", "4", "5"}; }
};
static const KitGame<FerrisWheelInfo> ferrisWheel("FerrisWheel");

constexpr float kHubHeight = 820;
// From the hub
constexpr Vec2 kPlacePoints[kPlaces] = {{263, 412},   {462, 230},   {522, -32},  {455, -280}, {273, -482}, {0, -563},
                                        {-273, -482}, {-455, -280}, {-522, -32}, {-462, 230}, {-263, 412}, {0, 482}};
constexpr Vec2 kSpokes[] = {{232, 276}, {262, -215}, {-232, -250}, {-262, 232}};
constexpr Vec2 kParking[] = {{-890, -607}, {652, -590}, {-694, -593}, {848, -593}}; // four numbers can be read
constexpr Vec2 kNextParkingRow{35, 0}, kToHook{0, 63.3f};
constexpr Rect kReach{-1000, -724, 2000, 1344};
enum { kHanging = 1, kHeld };

static int play(const std::string& setting, bool loop = false)
{
    return HalvoGameSoundManager::getInstance()->playEffectSound(getSetting(setting), loop);
}

// --- Set-up

bool FerrisWheelScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("ferriswheel.bank");
    problems_ = drawProblems(getLevel());
    addFairground();
    listen();
    addSkipButton([this] { skip(); });
    return true;
}

void FerrisWheelScene::addFairground()
{
    float width = getContentSize().width, middle = width / 2;
    Sprite* sky = addSprite(this, "main_day_sky_bg_1662.jpg", {middle, 0}, anchor::bottom);
    sky->setScale(std::max(2.f, width / sky->getContentSize().width));
    addSprite(this, "ferriswheel_clump_bottom_left.png", {middle - 290, 0}, anchor::bottomRight);
    addSprite(this, "ferriswheel_clump_top_left.png", {0, 0}, anchor::bottomLeft);
    addSprite(this, "ferriswheel_clump_bottom_right.png", {middle + 287, 0}, anchor::bottomLeft);
    addSprite(this, "ferriswheel_clump_top_right.png", {width, 0}, anchor::bottomRight);
    addSprite(this, "ferriswheel_frame_bottom.png", {middle, -140}, anchor::bottom);
    addSprite(this, "ferriswheel_frame_top.png", {middle, kHubHeight});
}

void FerrisWheelScene::listen()
{
    TouchListener* listener = addTouchListener(this);
    listener->onTouchBegan = [this](Touch* touch) { return pickUp(touch); };
    listener->onTouchMoved = [this](Touch* touch) { carry(touch); };
    listener->onTouchEnded = [this](Touch* touch) {
        if (auto* car = letGo(touch)) checkSlotIn(car, wheel_->convertToNodeSpace(touch->getLocation()), false);
    };
    listener->onTouchCancelled = [this](Touch* touch) {
        if (auto* car = letGo(touch)) car->throwBack();
    };
}

void FerrisWheelScene::prepareStart()
{
    if (problems_.empty()) return controlGameComplete();
    runAfter(this, 1, [this] { buildWheel(); });
}

void FerrisWheelScene::handleStart()
{
    setTotalProblems(int(problems_.size()));
}

void FerrisWheelScene::buildWheel()
{
    wheel_ = place(this, Node::create(), {getContentSize().width / 2, kHubHeight});
    for (int i = 0; i < 4; ++i)
        addSprite(wheel_, "ferriswheel_frame_middle_threeline.png", kSpokes[i])->setRotation(90 * float(i));
    for (int k = 0; k < kPlaces; ++k) {
        frames_.push_back(addSprite(wheel_, "ferriswheel_frame_empty.png", kPlacePoints[k]));
        frames_[k]->setVisible(false);
        auto* car = make<FerrisWheelObject>(k, problems_[0][k].number);
        cars_.push_back(place(wheel_, car, kPlacePoints[k] + kToHook, anchor::middle, kHanging));
    }
    auto swing = [this](float seconds) {
        for (auto* car : cars_) car->updateCar(std::min(seconds, 0.1f));
    };
    schedule(swing, "swing");
    runAfter(this, 0.3f, [this] { setProblem(); });
}

// --- A problem

void FerrisWheelScene::setProblem()
{
    if (problem_ == problems_.size()) {
        unschedule("swing");
        return controlGameComplete();
    }
    std::ranges::sort(cars_, {}, &FerrisWheelObject::index);
    float apart = emptiesTheWheel(getLevel()) ? 0.1f : 0.5f;
    int thrown = 0;
    for (auto* car : cars_) {
        car->isSlotIn = !problems_[problem_][car->index].isProblem;
        frames_[car->index]->setVisible(!car->isSlotIn);
        wheel_->reorderChild(car, car->isSlotIn ? kHanging : kHeld); // it flies past the others, not behind them
        if (car->isSlotIn) continue;
        car->throwCar(apart * float(thrown), kParking[thrown % 4] + kNextParkingRow * float(thrown / 4) + kToHook);
        ++thrown;
    }
    runAfter(this, apart * float(thrown), [this] { setGameStart(); });
}

void FerrisWheelScene::setGameStart()
{
    isOpen_ = true;
    controlReady();
}

// --- Dragging

FerrisWheelObject* FerrisWheelScene::findCar(Vec2 worldPoint) const
{
    Vec2 point = wheel_->convertToNodeSpace(worldPoint);
    auto found = std::find_if(cars_.rbegin(), cars_.rend(), [&](auto* car) { return car->isTouchedIn(point); });
    return found == cars_.rend() ? nullptr : *found;
}

bool FerrisWheelScene::pickUp(Touch* touch)
{
    FerrisWheelObject* car = isOpen_ ? findCar(touch->getLocation()) : nullptr;
    if (!car) return false;
    held_[touch->getId()] = car;
    car->lift();
    wheel_->reorderChild(car, kHeld);
    std::erase(cars_, car);
    cars_.push_back(car);
    play("SoundTouch");
    return true;
}

void FerrisWheelScene::carry(Touch* touch)
{
    if (!held_.contains(touch->getId())) return;
    FerrisWheelObject* car = held_[touch->getId()];
    if (car->isSlotIn) return car->onDrag(touch->getDelta());
    Vec2 point = wheel_->convertToNodeSpace(touch->getLocation());
    point = {std::clamp(point.x, kReach.minX(), kReach.maxX()), std::clamp(point.y, kReach.minY(), kReach.maxY())};
    car->setPosition(point + kToHook);
    checkSlotIn(car, point, true);
}

// The car that the finger held, if it is still without its place
FerrisWheelObject* FerrisWheelScene::letGo(Touch* touch)
{
    auto held = held_.extract(touch->getId());
    if (!held) return nullptr;
    FerrisWheelObject* car = held.mapped();
    if (!car->isSlotIn) return car;
    wheel_->reorderChild(car, kHanging);
    return nullptr;
}

void FerrisWheelScene::checkSlotIn(FerrisWheelObject* car, Vec2 point, bool isMoving)
{
    auto frame = std::ranges::find_if(frames_, [&](Node* one) { return one->getBoundingBox().contains(point); });
    if (frame == frames_.end()) return;
    if (*frame == frames_[car->index]) {
        car->snap(kPlacePoints[car->index] + kToHook);
        (*frame)->setVisible(false);
        play("SoundSlotIn");
        if (std::ranges::all_of(cars_, &FerrisWheelObject::isSlotIn)) solve();
    } else if (!isMoving) {
        car->throwBack();
        play("SoundIncorrect");
    }
}

// --- Solved

void FerrisWheelScene::solve()
{
    isOpen_ = false;
    held_.clear();
    ++problem_;
    controlSolve();
    runAfter(this, 1.5f, [this] { turnWheel(); });
}

void FerrisWheelScene::skip()
{
    if (!isOpen_) return;
    for (auto* car : cars_) car->snap(kPlacePoints[car->index] + kToHook);
    solve();
}

void FerrisWheelScene::turnWheel()
{
    constexpr float kTurn = 2;
    for (Node* frame : frames_) frame->setVisible(false);
    bool loops = SimpleUtil::iCompare(getSetting("SoundClockTickLoop", "true"), "true");
    int tick = play("SoundClockTick", loops);
    wheel_->runAction(act::rotateBy(kTurn, 360));
    if (loops) runAfter(this, kTurn, [tick] { HalvoGameSoundManager::getInstance()->stopEffectSound(tick); });
    for (auto* car : cars_) {
        int push = car->index < 6 ? car->index - 2 : 8 - car->index;
        car->runAction(act::rotateBy(kTurn, -360));
        car->applyForce(float(100 * push + (randomInt(0, 1) ? 10 : -10) * randomInt(1, 5)));
    }
    runAfter(this, problem_ < problems_.size() ? 3 : 2.5f, [this] { setProblem(); });
}

} // namespace HalvoGameCommon::FerrisWheel
