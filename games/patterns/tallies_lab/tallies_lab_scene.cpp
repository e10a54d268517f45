#include "games/patterns/tallies_lab/tallies_lab_scene.h"

#include "gamekit/kit_game.h"
#include "gamekit/play_effect.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Sticky
{

using Stagecraft::addSprite;

static const KitGame<TalliesLabScene> talliesLab("TalliesLab");

static constexpr Vec2 kJarFoot{1024, 130}, kInJar{1024, 560}, kRays{1024, 868};
static constexpr Vec2 kRacks[] = {{274, 968}, {274, 368}, {1774, 968}, {1774, 368}};
static constexpr int kRoomInJar = 9, kRoomOnRack = 3;

// --- Set-up

bool TalliesLabScene::init()
{
    if (!StickyBaseScene::init()) return false;
    addBackdrop("tallieslab_backdrop.jpg");
    addJar();
    addSprite(playLayer_, "tallieslab_image_rack.png", {kJarFoot.x, 0}, anchor::bottom);
    addRays();
    return true;
}

void TalliesLabScene::addJar()
{
    jar_ = addSprite(playLayer_, "tallieslab_image_jar.png", kJarFoot, anchor::bottom);
    Vec2 top{getMiddle(jar_).x, jar_->getContentSize().height};
    targetLabel_ = place(jar_, Stagecraft::createCaption("", 200, Color::white), top + Vec2(0, -200));
    fire_ = addSprite(jar_, "tallieslab_image_fire.png", top + Vec2(0, 40));
}

void TalliesLabScene::addRays()
{
    constexpr int kCount = 14;
    rays_ = place(playLayer_, Node::create(), kRays, anchor::middle, 2);
    for (int i = 0; i < kCount; ++i)
        addSprite(rays_, "tallieslab_image_effect_02.png", {}, anchor::bottom)->setRotation(360.f * float(i) / kCount);
    addSprite(rays_, "tallieslab_image_effect_01.png", {})->setScale(3);
    rays_->setVisible(false);
}

void TalliesLabScene::prepareStart()
{
    problems_ = drawLabProblems(getLevel());
    start(problems_.size());
}

// --- A problem

void TalliesLabScene::prepareNewStage()
{
    const LabProblem& problem = problems_[problemIndex_];
    rays_->setVisible(false);
    fire_->setVisible(false);
    creatureLayer_->removeAllChildren();
    creatures_.clear();
    groups_.clear();

    addGroup({.position = kInJar, .roomFor = kRoomInJar}, problem.startCount);
    for (StickyBody* creature : creatures_) creature->state = StickyBody::State::inside;
    for (size_t i = 0; i < problem.rackSizes.size(); ++i)
        addGroup({.position = kRacks[i], .roomFor = kRoomOnRack}, problem.rackSizes[i]);

    targetLabel_->setString(std::to_string(problem.target));
    targetLabel_->setScale(problem.target < 10 ? 1 : 0.7f);
    controlReady();
}

// Its creatures start in one spot and spring to their places.
void TalliesLabScene::addGroup(const StickyGroup::Manner& manner, int size)
{
    int index = int(groups_.size());
    StickyGroup& group = groups_.emplace_back(manner);
    for (int i = 0; i < size; ++i) group.addSticky(addCreature(index, {float(190 * index + 169) / 2, 675}));
}

void TalliesLabScene::update(float seconds)
{
    if (!solving_ && getCount() == getTarget()) onSolve();
    StickyBaseScene::update(seconds);
}

void TalliesLabScene::tryToJoin(StickyBody* held)
{
    StickyGroup& jar = getMainGroup();
    int inJar = jar.getGroupSize();
    if (inJar > 0 && inJar + held->group->getGroupSize() == getTarget()) {
        if (!isNearMainGroup(held) && !jar_->getBoundingBox().contains(held->getPosition())) return;
        playEffect("stickybonding.mp3");
        for (StickyBody* member : held->group->getMembers()) member->pickable = false;
        return join(held);
    }
    StickyBody* first = inJar > 0 ? jar.getMembers()[0] : nullptr;
    if (first && !first->formerGroup) return; // the jar began with it
    if (first) jar.removeStickyAndSubGroup(first);
    join(held);
}

void TalliesLabScene::onRelease(StickyBody* creature)
{
    bool isBesideJar = std::abs(creature->goal.x - kJarFoot.x) > jar_->getContentSize().width / 2;
    if (creature->state == StickyBody::State::inside && isBesideJar) getMainGroup().removeStickyAndSubGroup(creature);
}

// --- The jar is full

void TalliesLabScene::onSolve()
{
    solving_ = true;
    keepRightAnswer();
    letGo();
    HalvoGameSoundManager::getInstance()->cardinalNumber(getTarget());
    for (StickyBody* member : getMainGroup().getMembers()) member->startBecomingWhite(2);

    auto* shake = act::sequence({act::call([] { playEffect("glass_shaking.mp3"); }), act::rotateTo(0.05f, 5),
                                 act::rotateTo(0.1f, -5), act::rotateTo(0.05f, 0)});
    auto puff = [this] {
        for (StickyBody* creature : creatures_) creature->stopAllAnimations();
        for (StickyBody* member : getMainGroup().getMembers()) vanish(member);
        fire_->setVisible(true);
        playEffect("tallieslab_poof.mp3");
    };
    auto shine = [this] {
        rays_->setVisible(true);
        controlSolve();
    };
    std::vector steps{act::delay(0.7f), act::repeat(shake, 5), act::call(puff),
                      act::delay(0.2f), act::call(shine),      act::delay(1)};
    if (!isLastProblem()) {
        steps.push_back(act::call([this] { targetLabel_->runAction(act::tintTo(0.2f, kBackgroundBlue)); }));
        steps.push_back(act::delay(0.2f));
    }
    steps.push_back(act::call([this] { onSolveAnimationCompleted(); }));
    jar_->runAction(act::sequence(steps));
}

// In a puff
void TalliesLabScene::vanish(StickyBody* creature)
{
    constexpr float kSeconds = 0.9f, kSmall = 0.7f, kLarge = 1.6f;
    creature->setVisible(false);
    Sprite* puff = addSprite(creatureLayer_, "tallieslab_image_puff.png", creature->getPosition());
    puff->setScale(kSmall);
    puff->runAction(ease::out(act::scaleTo(kSeconds, kLarge), 2));
    puff->runAction(act::sequence({act::delay(kSeconds / 3), act::fadeOut(2 * kSeconds / 3), act::removeSelf()}));
}

} // namespace HalvoGameCommon::Sticky
