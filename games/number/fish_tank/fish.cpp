#include "games/number/fish_tank/fish.h"

#include "engine/animation/editor_scene.h"
#include "engine/animation/timeline.h"
#include "foundation/vesk_util.h"
#include "games/number/fish_tank/tank.h"
#include "ui/place.h"

namespace FishTank
{

static constexpr const char* strFishFileNames[Fish::kKinds] = {
    "fishgame_bluefish.csb", "fishgame_bluefish2.csb",  "fishgame_goldfish.csb", "fishgame_greenfish.csb",
    "fishgame_octopus.csb",  "fishgame_purplefish.csb", "fishgame_shrimp.csb"};
static constexpr char kBubbles[] = "FishTank/nodeBubble.csb";

static float drawCountdown()
{
    return float(randomInt(30, 50));
}

static void playTimeline(Node* node, const std::string& file, bool loop)
{
    Timeline* timeline = Timeline::load(file);
    node->stopAllActions();
    node->runAction(timeline);
    timeline->playAll(loop);
}

bool Fish::init(int kind, Tank* tank, const std::vector<Fish*>& shoal)
{
    std::string file = std::string("FishTank/") + strFishFileNames[kind];
    body_ = EditorScene::load(file);
    bubbles_ = EditorScene::load(kBubbles);
    if (!body_ || !bubbles_) return false;
    setContentSize(body_->getChildByName("sprite")->getContentSize());
    setAnchorPoint(anchor::middle);
    place(this, body_, getMiddle(this), anchor::bottomLeft);
    body_->getChildByName("nodeBubble")->addChild(bubbles_);
    playTimeline(body_, file, true);

    tank_ = tank;
    shoal_ = &shoal;
    face(randomInt(0, 1));
    VeskUtil::setCascadeOpacityEnabledAll(this);
    setOpacity(0);
    runAction(act::fadeIn(0.3f));
    scheduleUpdate();
    return Draggable::init();
}

// --- Swimming

void Fish::update(float seconds)
{
    if (isHeld() || isGliding()) return;
    float frames = 60 * seconds;
    if ((untilNewSpeed_ -= frames) <= 0) {
        untilNewSpeed_ = drawCountdown();
        speed_ = randomFloat(0.7f, 2.5f);
    }
    if ((untilTurn_ -= frames) <= 0) face(randomInt(0, 10) == 0 ? !facesLeft_ : facesLeft_);

    Rect water = tank_->getWater();
    float x = getPositionX() + (facesLeft_ ? -speed_ : speed_) * frames;
    constexpr float kPatience = 20;
    bool isBlocked = this->isBlocked();
    if (isBlocked ? untilTurn_ < kPatience : facesLeft_ ? x < water.minX() : x > water.maxX())
        face(!facesLeft_);
    else if (!isBlocked)
        setPositionX(x);

    constexpr float kDrift = 1.5f;
    float rise = getLaneY(lane_) - getPositionY();
    setPositionY(getPositionY() + std::clamp(rise, -kDrift * frames, kDrift * frames));
}

static int countLanes(const Rect& water)
{
    constexpr float kLane = 120;
    return int(water.size.height / kLane) + 1;
}

float Fish::getLaneY(int lane) const
{
    Rect water = tank_->getWater();
    return water.minY() + water.size.height * float(lane) / float(std::max(1, countLanes(water) - 1));
}

void Fish::seekLane()
{
    auto rate = [this](int lane) { // of equal ones the nearest is best
        auto swims = [&](const Fish* other) { return other != this && other->tank_ == tank_ && other->lane_ == lane; };
        return std::pair(std::ranges::count_if(*shoal_, swims), std::abs(getLaneY(lane) - getPositionY()));
    };
    int best = 0;
    for (int lane = 1; lane < countLanes(tank_->getWater()); ++lane)
        if (rate(lane) < rate(best)) best = lane;
    lane_ = best;
}

bool Fish::isBlocked() const
{
    constexpr Vec2 kRoom{150, 90};
    return std::ranges::any_of(*shoal_, [&](const Fish* other) {
        Vec2 way = other->getPosition() - getPosition();
        float ahead = facesLeft_ ? -way.x : way.x;
        return other->tank_ == tank_ && !other->isHeld() && ahead > 0 && ahead < kRoom.x && std::abs(way.y) < kRoom.y;
    });
}

void Fish::face(bool left)
{
    facesLeft_ = left;
    untilTurn_ = drawCountdown();
    body_->setScaleX(left ? 1 : -1);
}

void Fish::blowBubbles()
{
    playTimeline(bubbles_, kBubbles, false);
}

// --- In the child's hand

void Fish::lift()
{
    pickedAt_ = getPosition();
    setScale(1.5f);
    setLocalZOrder(getLocalZOrder() + 1);
}

void Fish::dropInto(Tank* tank)
{
    auto keepInside = [](float value, float low, float high) {
        constexpr float kFromTheGlass = 10;
        return value < low ? low + kFromTheGlass : value > high ? high - kFromTheGlass : value;
    };
    Rect water = tank->getWater();
    glideTo({keepInside(getPositionX(), water.minX(), water.maxX()),
             keepInside(getPositionY(), water.minY(), water.maxY())});
    if (tank == tank_) return;
    std::exchange(tank_, tank)->setFishCount(-1);
    tank->setFishCount(+1);
}

void Fish::swimBack()
{
    glideTo(pickedAt_);
}

void Fish::glideTo(Vec2 position)
{
    setScale(1);
    setLocalZOrder(getLocalZOrder() - 1);
    runAction(act::moveBy(0.1f, position - getPosition()))->setTag(kGlide);
}

} // namespace FishTank
