#include "games/memory/ice_cream/ice_cream_stand.h"

#include "engine/widgets/finger_size.h"
#include "gamekit/stagecraft.h"
#include "games/memory/ice_cream/heart_bar.h"
#include "games/memory/ice_cream/ice_cream_object.h"
#include "games/memory/ice_cream/target_board.h"

namespace HalvoGameCommon::IceCream
{

using namespace Stagecraft;

static constexpr float kConeTop = 203, kConeGap = 240, kSunk = 43, kGuideY = 158, kMiddleColumn = 622;
static constexpr float kBoardFromTop = 420, kHeartsFromTop = 128;
static constexpr float kSlip = 60, kMargin = 2;
static constexpr int kBoardZ = 2, kConeZ = 3, kHeldZ = 100;

IceCreamStand::Stacking IceCreamStand::getStacking(int scoops)
{
    if (scoops < 4) return {228, scoops == 3 ? "icecream_shadow_3.png" : "icecream_shadow_start.png"};
    if (scoops == 4) return {120, "icecream_shadow_4.png"};
    return {112, "icecream_shadow_5.png"};
}

bool IceCreamStand::init(const Memory::GameFiles& files)
{
    files_ = files;
    Size window = Director::getInstance()->getWinSize();
    setContentSize(window);
    files.addBackground(this, "icecream_bg.png");
    float middle = window.width / 2;
    guides_ = place(this, Node::create(), {});
    board_ = place(this, make<TargetBoard>(files), {middle, window.height - kBoardFromTop}, anchor::top, kBoardZ);
    hearts_ = place(this, make<HeartBar>(), {middle, window.height - kHeartsFromTop}, anchor::top);
    for (size_t i = 0; i < kCones; ++i) {
        Sprite* cone = cones_[i] = files.addSprite(this, "icecream_big_corn.png", {}, anchor::top, kConeZ);
        cone->setPosition(middle + (float(i) - 1) * (cone->getContentSize().width + kConeGap), kConeTop);
        cone->setOpacity(0);
    }

    TouchListener* listener = addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return pick(touch->getLocation()); };
    listener->onTouchMoved = [this](Touch* touch) { drag(touch); };
    listener->onTouchEnded = [this](Touch*) { drop(); };
    listener->onTouchCancelled = [this](Touch*) { putBack(); };
    return true;
}

// --- Showing a puzzle

void IceCreamStand::present(const ConePuzzle& puzzle, const Stacking& stacking)
{
    puzzle_ = puzzle;
    stacking_ = stacking;
    guides_->removeAllChildren();
    hearts_->fill(files_, puzzle.heartCount);
    board_->show(puzzle);
    for (size_t i = 0; i < kCones; ++i) {
        cones_[i]->removeAllChildren();
        stacks_[i].clear();
        for (int kind : puzzle.start[i])
            stacks_[i].push_back(place(cones_[i], make<IceCreamObject>(files_, kind, puzzle.getFlavour(kind)),
                                       getSeat(stacks_[i].size()), anchor::bottom));
    }
    runAfter(this, 0.5f, [this] { board_->pointAt(puzzle_.target, [this] { showCorn(); }); });
}

void IceCreamStand::showCorn()
{
    constexpr float kApart = 0.15f, kFade = 0.2f, kAfter = 0.5f;
    for (size_t i = 0; i < kCones; ++i) {
        std::string name =
            "icecream_corn_guide_" + std::to_string(puzzle_.capacities[i]) + (i % 2 ? "_dark.png" : "_light.png");
        Sprite* guide = files_.addSprite(guides_, name, {getConeX(i), kGuideY}, anchor::bottom);
        guide->setOpacity(0);
        runAfter(this, float(i) * kApart, [=, this] {
            files_.sound("snd_icecream_corn.mp3");
            for (Sprite* sprite : {cones_[i], guide}) sprite->runAction(act::fadeIn(kFade));
        });
    }
    runAfter(this, (kCones - 1) * kApart + kAfter, [this] { showIceCream(); });
}

void IceCreamStand::showIceCream()
{
    constexpr float kApart = 0.2f;
    size_t tallest = 0;
    for (size_t i = 0; i < kCones; ++i) {
        tallest = std::max(tallest, stacks_[i].size());
        for (size_t height = 0; height < stacks_[i].size(); ++height) {
            IceCreamObject* scoop = stacks_[i][height];
            setShadow(i, height);
            runAfter(scoop, float(height) * kApart, [scoop] { scoop->onShow(); });
        }
    }
    runAfter(this, float(tallest) * kApart, [this] {
        isOpen_ = true;
        onOpened();
    });
}

void IceCreamStand::setShadow(size_t cone, size_t height)
{
    stacks_[cone][height]->setShadow(height == 0 ? "icecream_shadow_start.png" : stacking_.shadow);
}

Vec2 IceCreamStand::getSeat(size_t height) const
{
    Size cone = cones_[0]->getContentSize();
    return {cone.width / 2, cone.height - kSunk + stacking_.step * float(height)};
}

// --- A move

// It stays where it is seen.
static void handOver(Node* node, Node* parent, int z)
{
    Ref<Node> keep(node);
    Vec2 world = node->getParent()->convertToWorldSpace(node->getPosition());
    node->removeFromParent(false);
    node->setPosition(parent->convertToNodeSpace(world));
    parent->addChild(node, z);
}

bool IceCreamStand::pick(Vec2 point)
{
    if (!isOpen_ || held_) return false;
    for (size_t i = 0; i < kCones; ++i) {
        IceCreamObject* scoop = getTopScoop(i);
        if (!scoop || !covers(scoop, point)) continue;
        held_ = scoop;
        home_ = i;
        dragMoved_ = false;
        stacks_[i].pop_back();
        scoop->onTouch();
        handOver(scoop, this, kHeldZ);
        stopShaking();
        if (onPicked) onPicked();
        return true;
    }
    return false;
}

void IceCreamStand::drag(const Touch* touch)
{
    if (!isOpen_ || !held_) return;
    dragMoved_ |= touch->getLocation().distance(touch->getStartLocation()) > getFingerPoints(kSlip);
    Size window = getContentSize(), size = held_->getContentSize();
    Vec2 to = held_->getPosition() + touch->getDelta();
    held_->setPosition(std::clamp(to.x, size.width / 2 + kMargin, window.width - size.width / 2 - kMargin),
                       std::clamp(to.y, kMargin, window.height - size.height - kMargin));
}

void IceCreamStand::drop()
{
    if (!isOpen_ || !held_) return;
    if (!dragMoved_) return putBack();
    float offset = held_->getPositionX() - getContentSize().width / 2;
    size_t cone = offset <= -kMiddleColumn / 2 ? 0 : offset <= kMiddleColumn / 2 ? 1 : 2;
    if (stacks_[cone].size() >= puzzle_.capacities[cone]) cone = home_;
    isOpen_ = false;
    putOn(cone);
    stackAnimation(cone);
    onDropped(true);
}

void IceCreamStand::putBack()
{
    if (!isOpen_ || !held_) return;
    IceCreamObject* scoop = putOn(home_);
    scoop->setPosition(getSeat(stacks_[home_].size() - 1));
    scoop->onLanded();
    onDropped(false);
    checkAnswer();
}

IceCreamObject* IceCreamStand::putOn(size_t cone)
{
    IceCreamObject* scoop = std::exchange(held_, nullptr);
    handOver(scoop, cones_[cone], 0);
    reorderChild(cones_[cone], kConeZ);
    stacks_[cone].push_back(scoop);
    setShadow(cone, stacks_[cone].size() - 1);
    return scoop;
}

static float getFlightSeconds(float distance)
{
    constexpr float kSpeed = 1500, kNear = 300, kSlower = 1.5f;
    float seconds = std::round(distance / kSpeed * 100) / 100;
    return std::clamp(distance < kNear ? seconds * kSlower : seconds, 0.3f, 0.45f);
}

void IceCreamStand::stackAnimation(size_t cone)
{
    constexpr float kArc = 100, kDip = 15, kDipSeconds = 0.05f;
    IceCreamObject* scoop = getTopScoop(cone);
    Vec2 from = scoop->getPosition(), seat = getSeat(stacks_[cone].size() - 1);
    float seconds = getFlightSeconds(from.distance(seat));
    runSteps(scoop, {act::bezierTo(seconds, from, {seat.x, from.y < seat.y ? seat.y + kArc : from.y}, seat),
                     act::call([scoop] { scoop->onLanded(); })});
    runAfter(this, seconds, [=, this] {
        scoop->splash();
        hearts_->spend();
        checkAnswer();
        runSteps(cones_[cone], {easeMove(kDipSeconds, {getConeX(cone), kConeTop - kDip}),
                                ease::sineIn(act::moveTo(kDipSeconds, {getConeX(cone), kConeTop}))});
    });
}

void IceCreamStand::checkAnswer()
{
    bool matches = puzzle_.isMatchedBy(getStacks());
    isOpen_ = !matches && getHeartsLeft() > 0;
    if (isOpen_) return onPlayingOn();
    stopShaking();
    matches ? onMatched() : onOutOfHearts();
}

// --- Prompts and endings

void IceCreamStand::close()
{
    isOpen_ = false;
    stopAllActions(); // a scoop that is in the air isn't judged
    stopShaking();
}

void IceCreamStand::shakeCones()
{
    constexpr float kWay = 6, kSeconds = 0.15f, kRest = 1.2f;
    if (held_ || std::exchange(isShaking_, true)) return;
    for (Sprite* cone : cones_) {
        float x = cone->getPositionX();
        cone->runAction(
            act::repeatForever(act::sequence({act::moveTo(kSeconds, {x, kConeTop + kWay}),
                                              act::moveTo(kSeconds, {x, kConeTop - kWay}), act::delay(kRest)})));
    }
}

void IceCreamStand::stopShaking()
{
    if (!std::exchange(isShaking_, false)) return;
    for (Sprite* cone : cones_) {
        cone->stopAllActions();
        cone->setPositionY(kConeTop);
    }
}

void IceCreamStand::popScoops()
{
    for (const auto& stack : stacks_)
        for (size_t height = 0; height < stack.size(); ++height)
            runAfter(stack[height], float(height) * 0.1f, [scoop = stack[height]] { scoop->pop(); });
}

void IceCreamStand::fadeAway()
{
    constexpr float kSeconds = 0.5f;
    for (const auto& stack : stacks_)
        for (IceCreamObject* scoop : stack) scoop->fadeAway();
    for (Sprite* cone : cones_) cone->runAction(act::fadeOut(kSeconds));
    for (const auto& guide : guides_->getChildren()) guide->runAction(act::fadeOut(kSeconds));
    if (held_) std::exchange(held_, nullptr)->removeFromParent();
}

// --- As it stands

Stacks IceCreamStand::getStacks() const
{
    Stacks kinds(kCones);
    for (size_t i = 0; i < kCones; ++i)
        for (const IceCreamObject* scoop : stacks_[i]) kinds[i].push_back(scoop->getKind());
    return kinds;
}

int IceCreamStand::getHeartsLeft() const
{
    return hearts_->getLeft();
}

IceCreamObject* IceCreamStand::getTopScoop(size_t cone) const
{
    return stacks_[cone].empty() ? nullptr : stacks_[cone].back();
}

Rect IceCreamStand::getBoardBox() const
{
    return board_->getBoundingBox();
}

} // namespace HalvoGameCommon::IceCream
