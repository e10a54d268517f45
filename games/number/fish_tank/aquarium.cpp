#include "games/number/fish_tank/aquarium.h"

#include <numeric>

#include "audio/play_sound.h"
#include "ui/place.h"

namespace FishTank
{

static const std::string kSounds = "FishTank/sound/";
static constexpr char kBubbling[] = "bubbling";

static constexpr float kTableY = 148, kWallHeight = 1292, kBoardHeight = 698, kBelowTheTop = 132, kBetweenTanks = 206;
static constexpr float kMinusTankY = 744, kSlideUp = 402, kMinusTankDown = 222;
static constexpr Vec2 kNetFromTank{193, 47};
static constexpr Color kWall{255, 205, 31}, kBoard{35, 150, 55};

bool Aquarium::init(Size size, const Level& level)
{
    level_ = level;
    setContentSize(size);
    place(this, ColorLayer::create(kWall, {size.width, kWallHeight}), {0, kTableY}, anchor::bottomLeft);
    place(this, ColorLayer::create(kBoard, {size.width, kBoardHeight}), {0, kTableY}, anchor::topLeft);
    place(this, Sprite::create("FishTank/fishgame_wallpaper.png"), {size.width / 2, kTableY}, anchor::bottom)
        ->setScale(2);
    auto* edge = place(this, Sprite::create("FishTank/fishgame_table_edge.png"), {0, kTableY}, anchor::topLeft);
    edge->setScaleX(size.width / edge->getContentSize().width);
    addChild(shelves_ = Node::create());

    if (level.layout == Layout::minus) {
        drawMinusTanks();
    } else {
        drawTankRow(level.layout == Layout::split ? 2 : 1, false);
        drawTankRow(level.layout == Layout::split ? 1 : 2, true);
    }
    addShelfUnder(*std::ranges::find_if(tanks_, &Tank::isSource));
    return true;
}

void Aquarium::drawMinusTanks()
{
    Vec2 middle(getMiddle(this).x, kMinusTankY);
    tanks_ = {place(shelves_, Tank::create("minus", true), middle),
              place(shelves_, Tank::create("net", false), middle + kNetFromTank)};
}

void Aquarium::drawTankRow(int count, bool sources)
{
    for (int i = 0; i < count; ++i) {
        Tank* tank = Tank::create(count == 1 ? "square" : "round", sources);
        auto [width, height] = tank->getGlassSize();
        float x = getMiddle(this).x + (float(i) - float(count - 1) / 2) * (width + kBetweenTanks);
        float y = sources ? getContentSize().height - kBelowTheTop - height / 2 : kTableY + height / 2;
        if (!sources && count == 2) tank->enableCountPopup();
        tanks_.push_back(place(shelves_, tank, {x, y}));
    }
}

void Aquarium::addShelfUnder(const Tank* tank)
{
    Vec2 top(getMiddle(this).x, tank->getPositionY() - tank->getGlassSize().height / 2);
    place(shelves_, Sprite::create("FishTank/fishgame_shelf.png"), top, anchor::top, -1);
}

// --- A problem

void Aquarium::setProblem(const Problem& problem)
{
    constexpr int kMostAtAGlance = 10;
    std::vector<int> kinds(Fish::kKinds);
    std::iota(kinds.begin(), kinds.end(), 0);
    shuffle(kinds);

    switch (level_.layout) {
    case Layout::split:
        tanks_[0]->setTarget(problem.left, level_.hidesAPart && problem.isLeftHidden);
        tanks_[1]->setTarget(problem.right, level_.hidesAPart && !problem.isLeftHidden);
        initFishes(tanks_[2], problem.answer, kinds[0]);
        if (level_.hidesAPart && problem.answer > kMostAtAGlance) tanks_[2]->flashBeside(problem.answer);
        break;
    case Layout::join:
        tanks_[0]->setTarget(problem.answer, false);
        initFishes(tanks_[1], problem.left, kinds[0]);
        initFishes(tanks_[2], problem.right, kinds[1]);
        break;
    case Layout::minus:
        initFishes(tanks_[0], problem.left, kinds[0]);
        tanks_[1]->setTarget(problem.right, false);
        break;
    }
}

void Aquarium::initFishes(Tank* tank, int count, int kind)
{
    tank->setSource(count);
    Rect water = tank->getWater();
    for (int i = 0; i < count; ++i) {
        Fish* fish = Fish::create(kind, tank, fish_);
        fish->setPosition(randomFloat(water.minX(), water.maxX()), randomFloat(water.minY(), water.maxY()));
        fish->seekLane();
        fish->setName("fish" + std::to_string(fish_.size() + 1));
        bindFishEvent(fish);
        shelves_->addChild(fish);
        fish_.push_back(fish);
    }
}

void Aquarium::open()
{
    playSound(kSounds + "start_1.mp3");
    open_ = true;
    startBubbles();
    checkClearPhase1();
}

void Aquarium::startBubbles()
{
    schedule(
        [this](float) {
            std::vector<Fish*> blowing = fish_;
            shuffle(blowing);
            if (blowing.size() > 1) blowing.resize(blowing.size() / 2);
            for (Fish* fish : blowing) fish->blowBubbles();
            playSound(kSounds + "bubble_up_2.mp3");
        },
        kBubbling, 3);
}

// --- Moving fish

void Aquarium::bindFishEvent(Fish* fish)
{
    fish->onPicking = [this, fish] {
        if (!open_ || fish->isGliding() || std::ranges::any_of(fish_, &Fish::isHeld)) return false;
        unschedule(kBubbling);
        playCommonSound("HB_turn on");
        fish->lift();
        return true;
    };
    fish->onDropped = [this, fish] { drop(fish); };
    fish->onCancelled = [this, fish] {
        startBubbles();
        fish->swimBack();
    };
}

void Aquarium::drop(Fish* fish)
{
    startBubbles();
    for (Tank* tank : tanks_) {
        if (!tank->getEntry().contains(fish->getPosition())) continue;
        playSound(kSounds + "fish_placed_1.mp3");
        fish->dropInto(tank);
        fish->seekLane();
        return checkClearPhase1();
    }
    playSound(randomInt(0, 1) ? "Sounds/CommonSounds/HB_turn off.mp3" : kSounds + "hb_turn off_1.mp3");
    fish->swimBack();
}

void Aquarium::checkClearPhase1()
{
    if (std::ranges::any_of(tanks_, [](const Tank* tank) { return tank->getMissing() != 0; })) return;
    open_ = false;
    unschedule(kBubbling);
    for (Tank* tank : tanks_)
        if (!tank->isSource() || level_.layout == Layout::join) tank->showSecondPhase();
    slide(+1);
    onFilled();
}

void Aquarium::slideBack()
{
    for (Fish* fish : std::exchange(fish_, {}))
        fish->runAction(act::sequence({act::fadeOut(kGoingSeconds), act::removeSelf()}));
    for (Tank* tank : tanks_) tank->reset();
    slide(-1);
}

void Aquarium::slide(float direction)
{
    runAction(act::moveBy(kSlideSeconds, {0, direction * kSlideUp}));
    if (level_.layout == Layout::minus)
        shelves_->runAction(act::moveBy(kSlideSeconds, {0, -direction * kMinusTankDown}));
}

} // namespace FishTank
