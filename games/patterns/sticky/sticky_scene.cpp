#include "games/patterns/sticky/sticky_scene.h"

#include "gamekit/figures/places.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/play_effect.h"
#include "gamekit/right_answer.h"
#include "gamekit/rounded_rect.h"
#include "gamekit/stagecraft.h"
#include "games/patterns/sticky/sticky_counter.h"

namespace HalvoGameCommon::Sticky
{

static const KitGame<StickyScene> tallies("Sticky");

static constexpr float kWidth = 2048, kRowY = 180;
static constexpr Vec2 kRing{1024, 968}, kTargetBox{240, 1200}, kBar{74, 403};
static constexpr Vec2 kShownWayIn{1024, 868}, kShownWayOut{1024, 201.5f};
static constexpr int kRoomInRing = 13;                    // below the title bar
static constexpr float kRingReach = 450, kRingTop = 1340; // above that they break away

// --- Set-up

bool StickyScene::init()
{
    if (!StickyBaseScene::init()) return false;
    addBackdrop("sticky_backdrop.jpg");
    addTargetBox();
    counter_ = place(playLayer_, StickyCounter::create(kDarkBlue, kLightBlue), kBar);
    return true;
}

void StickyScene::addTargetBox()
{
    targetBox_ = place(playLayer_, RoundedRect::create({300, 300}, 150, kLightBlue), kTargetBox);
    place(playLayer_, RoundedRect::create({270, 270}, 135, kBackgroundBlue), kTargetBox);
    targetLabel_ = place(playLayer_, Stagecraft::createCaption("", 230, Color::white), kTargetBox + Vec2(0, 8));
    targetLabel_->setName("target");
}

void StickyScene::prepareStart()
{
    constexpr int kOverTheGame = 1280;
    level_ = drawTalliesLevel(getLevel());
    addCreatures();
    counter_->reset(level_.totalCreatures);
    if (getLevel() == 0 || getLevel() > 100) {
        mask_ = TutorialMaskCC::create(this, false); // canPick() holds the finger to its target
        addChild(mask_, kOverTheGame);
    }
    start(level_.targets.size());
}

void StickyScene::addCreatures()
{
    constexpr float kApart = 190, kCreatureWidth = 150;
    int total = level_.totalCreatures;
    float apart = std::min(kApart, getContentSize().width / float(std::max(total, 1)));
    homeScale_ = std::min(1.f, apart / kCreatureWidth);
    for (int i = 0; i < total; ++i) homeSlots_.push_back({{kWidth / 2 + spread(i, total, apart), kRowY}, nullptr});
    // Those who wait stand in the middle, with room on both sides for those who leave the ring.
    auto waiting = homeSlots_.begin() + level_.initialCount / 2;
    std::reverse(homeSlots_.begin(), waiting);
    std::rotate(waiting, waiting + (total - level_.initialCount), homeSlots_.end());

    groups_.emplace_back(StickyGroup::Manner{.position = kRing, .detachable = true, .roomFor = kRoomInRing});
    for (int i = 0; i < level_.initialCount; ++i) join(addCreature(0, homeSlots_[size_t(i)].position));
    addSideGroups();
    while (creatures_.size() < homeSlots_.size()) {
        HomeSlot& slot = homeSlots_[creatures_.size()];
        StickyBody* creature = addCreature(0, slot.position);
        creature->goalScale = homeScale_;
        slot.occupant = creature;
    }
}

void StickyScene::addSideGroups()
{
    constexpr float kGap = 50, kSingleWidth = 160, kGroupWidth = 320, kTriangleY = 270;
    constexpr int kSingleColor = 4;
    using Type = StickyFormation::Type;
    float width = -kGap;
    for (int size : level_.preGroups) width += (size == 1 ? kSingleWidth : kGroupWidth) + kGap;

    float x = (kWidth - width) / 2 + 20;
    int color = 0;
    for (int size : level_.preGroups) {
        if (creatures_.size() + size_t(size) > homeSlots_.size()) return;
        const StickyGroup::Manner manners[] = {
            {{x + 80, kRowY}}, {{x + 110, kRowY}, Type::rowOfThree}, {{x + 110, kTriangleY}, Type::triangle}};
        StickyGroup& group = groups_.emplace_back(manners[size - 1]);
        for (int i = 0; i < size; ++i)
            group.addSticky(addCreature(size == 1 ? kSingleColor : color, homeSlots_[creatures_.size()].position));
        x += (size == 1 ? kSingleWidth : kGroupWidth) + kGap;
        ++color;
    }
}

// --- A problem

void StickyScene::prepareNewStage()
{
    auto jolt = [] { return float(randomInt(-50, 50)); };
    for (StickyBody* creature : creatures_)
        if (creature->group) creature->setPosition(creature->getPosition() + Vec2{jolt(), jolt()});
    targetLabel_->setString(std::to_string(getTarget()));
    targetLabel_->setScale(getTarget() > 9 ? 0.8f : 1);
    controlReady();
    if (mask_) guide(0, problemIndex_ == 0 ? kShownWayIn : kShownWayOut);
}

void StickyScene::guide(size_t creature, Vec2 to)
{
    constexpr Size kHole{152, 152};
    if (creature >= creatures_.size()) return;
    guided_ = creatures_[creature];
    mask_->setTarget(guided_, kHole);
    mask_->fingerDragTo(playLayer_->convertToWorldSpace(to));
}

void StickyScene::update(float seconds)
{
    StickyBaseScene::update(seconds);
    int count = getCount();
    if (count != counter_->getCount()) {
        counter_->setCount(count);
        if (mask_ && problemIndex_ == 0 && count <= 1) guide(size_t(count), kShownWayIn);
    }
    if (!held_ && !solving_ && count == getTarget()) onSolve();
}

bool StickyScene::isInRing(const StickyBody* creature)
{
    return creature->getPosition().distance(kRing) < kRingReach && creature->getPositionY() < kRingTop;
}

// Not on its way in: it would fall out again under a second finger.
bool StickyScene::canPick(const StickyBody* creature) const
{
    bool comesIn = creature->isCounted() && creature->getPositionY() <= kBar.y;
    return !comesIn && (!mask_ || creature == guided_);
}

void StickyScene::tryToJoin(StickyBody* held)
{
    bool isAlone = getMainGroup().getGroupSize() == 0;
    if (isAlone ? held->group && held->getPositionY() <= kBar.y : !isNearMainGroup(held) && !isInRing(held)) return;
    playEffect("stickybonding.mp3");
    for (HomeSlot& slot : homeSlots_)
        if (slot.occupant == held) slot.occupant = nullptr;
    join(held);
}

void StickyScene::settle(StickyBody* leaver)
{
    if (leaver->group) return leaver->group->regroup();
    auto slot = std::ranges::find(homeSlots_, nullptr, &HomeSlot::occupant);
    slot->occupant = leaver;
    leaver->anchor = leaver->goal = slot->position;
    leaver->goalScale = homeScale_;
}

// --- The number is reached

void StickyScene::onSolve()
{
    static constexpr float kBetweenTargets = 1;
    solving_ = true;
    keepRightAnswer();
    guided_ = nullptr;
    if (mask_) mask_->setTarget(nullptr);
    HalvoGameSoundManager::getInstance()->cardinalNumber(getTarget());
    for (StickyBody* member : getMainGroup().getMembers()) member->startBecomingWhite(1);
    targetBox_->setColor(Color::white);

    runAfter(this, 0.6f, [this] {
        controlSolve();
        playEffect("pops_slotmachine_loop.mp3");
        for (StickyBody* creature : creatures_) creature->stopAllAnimations();
        if (!isLastProblem()) targetLabel_->runAction(act::tintTo(kBetweenTargets, kBackgroundBlue));
        runAfter(this, kBetweenTargets, [this] {
            targetBox_->setColor(kLightBlue);
            onSolveAnimationCompleted();
        });
    });
}

} // namespace HalvoGameCommon::Sticky
