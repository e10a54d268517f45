#include "games/drills/cookies/biscuit_tray.h"

#include <algorithm>

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/play_effect.h"

namespace HalvoGameCommon::Cookies
{

static constexpr Rect kSeen{-512, -480, 1024, 1200};
static constexpr float kBelow = -600, kAbove = 840; // where the paws are out of sight
static constexpr float kRhythm = 0.35f;             // from biscuit to biscuit: more than three a second would flash

bool BiscuitTray::init()
{
    setClippingRegion(kSeen);
    biscuits_ = Node::create();
    addChild(biscuits_);
    auto addPaw = [this](const std::string& picture, Vec2 anchor) {
        auto* paw = Sprite::create(getImagePath(picture));
        paw->setAnchorPoint(anchor);
        paw->setVisible(false);
        addChild(paw);
        return paw;
    };
    firstPaw_ = addPaw("paw_hand_01.png", {0.9f, 0.95f});
    secondPaw_ = addPaw("paw_hand_02.png", {0.85f, 0.95f});
    secondPaw_->setRotation(180);
    for (const char* sound : {"cookieput.mp3", "bcookieput.mp3", "cookiegetout.mp3"})
        HalvoGameSoundManager::getInstance()->preloadEffect(getEffectPath(sound));
    return true;
}

void BiscuitTray::setProblem(const Problem& problem)
{
    biscuits_->removeAllChildren();
    for (Node* paw : {firstPaw_, secondPaw_}) {
        paw->stopAllActions();
        paw->setVisible(false);
    }
    places_ = placeBiscuits(problem);
    adds_ = problem.adds;
    int both = problem.first + problem.second;
    step_ = both <= 10 ? 0.1f : both <= 20 ? 0.08f : 0.06f;
}

void BiscuitTray::breakOff()
{
    for (auto [paw, line] : {std::pair(firstPaw_, kBelow), {secondPaw_, kAbove}}) {
        paw->stopAllActions();
        paw->runAction(act::moveTo(step_, {paw->getPositionX(), line}));
    }
    for (auto& biscuit : biscuits_->getChildren())
        if (!isUnderWay(biscuit)) biscuit->stopAllActions();
}

bool BiscuitTray::isUnderWay(const Node* biscuit) const
{
    Vec2 position = biscuit->getPosition();
    auto isHere = [=](Vec2 place) { return place.distance(position) < 1; };
    return position.y > kBelow && position.y < kAbove && std::ranges::none_of(places_.first, isHere) &&
           std::ranges::none_of(places_.second, isHere);
}

void BiscuitTray::playFirstTerm(std::function<void()> done)
{
    bring(places_.first, kBelow, "paw_cracker_01_normal.png");
    runPaw(firstPaw_, places_.first, kBelow, "cookieput.mp3", std::move(done));
}

void BiscuitTray::playSecondTerm()
{
    if (adds_)
        bring(places_.second, kAbove, "paw_cracker_02_normal.png");
    else
        takeAway();
    runPaw(secondPaw_, places_.second, kAbove, adds_ ? "bcookieput.mp3" : "cookiegetout.mp3", [] {});
}

void BiscuitTray::runPaw(Node* paw, const std::vector<Vec2>& places, float line, const std::string& sound,
                         std::function<void()> done)
{
    if (places.empty()) return done();
    std::vector<Action*> steps;
    for (Vec2 place : places) {
        if (!steps.empty()) steps.push_back(act::moveTo(kRhythm - 2 * step_, {place.x, line}));
        steps.push_back(act::call([sound] { playEffect(sound); }));
        steps.push_back(act::moveTo(step_, place));
        steps.push_back(act::moveTo(step_, {place.x, line}));
    }
    steps.push_back(act::call(std::move(done)));
    paw->setPosition(places.front().x, line);
    paw->setVisible(true);
    paw->runAction(act::sequence(steps));
}

void BiscuitTray::bring(const std::vector<Vec2>& places, float line, const std::string& picture)
{
    for (size_t i = 0; i < places.size(); ++i)
        addBiscuit(picture, {places[i].x, line})
            ->runAction(act::sequence({act::delay(kRhythm * float(i)), act::moveTo(step_, places[i])}));
}

void BiscuitTray::takeAway()
{
    auto brought = biscuits_->getChildren();
    for (size_t i = 0; i < places_.second.size(); ++i) {
        Vec2 place = places_.second[i];
        float reached = kRhythm * float(i) + step_;
        Sprite* empty = addBiscuit("paw_cracker_01_empty.png", place);
        empty->setOpacity(0);
        empty->runAction(act::sequence({act::delay(reached), act::fadeIn(0.01f)}));
        brought[brought.size() - 1 - i]->runAction(
            act::sequence({act::delay(reached), act::moveTo(step_, {place.x, kAbove})}));
    }
}

Sprite* BiscuitTray::addBiscuit(const std::string& picture, Vec2 position)
{
    auto* biscuit = Sprite::create(getImagePath(picture));
    biscuit->setPosition(position);
    biscuits_->addChild(biscuit);
    return biscuit;
}

} // namespace HalvoGameCommon::Cookies
