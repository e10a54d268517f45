#include "rewards/monsters/monster_on_map.h"

#include "audio/play_sound.h"
#include "engine/drawing/sprite_frame.h"
#include "foundation/format_text.h"
#include "rewards/monsters/monster_figure.h"
#include "ui/place.h"

namespace
{

struct Frames {
    const char* name;
    int count;
};
constexpr Frames kHiding{"ani1", 52}, kPopup{"ani2", 52}, kPopupEffect{"ani2Effect", 52}, kCapture{"ani3_1", 49};
constexpr float kFrameSeconds = 1.f / 24;
constexpr Vec2 kStanding{0, 57};
constexpr float kIconDepth = 30; // below the middle of the body

// The cache may have been emptied since the last time.
std::vector<SpriteFrame*> findFrames(Frames frames)
{
    auto* cache = SpriteFrameCache::getInstance();
    std::vector<SpriteFrame*> found;
    bool isLoaded = false;
    for (int i = 0; i < frames.count; ++i) {
        std::string name = formatText("%s_%05d.png", frames.name, i);
        if (!cache->find(name) && !isLoaded) {
            preloadSprite();
            isLoaded = true;
        }
        if (SpriteFrame* frame = cache->find(name)) found.push_back(frame);
    }
    return found;
}

Sprite* createPlaying(Frames frames, unsigned loops = 1)
{
    auto found = findFrames(frames);
    if (found.empty()) return Sprite::create();
    auto* sprite = Sprite::create(found[0]);
    sprite->runAction(act::animate(found, kFrameSeconds, loops));
    return sprite;
}

Action* callAfter(float seconds, MonsterOnMap::Done done)
{
    return act::sequence({act::delay(seconds), act::call([done] {
                              if (done) done();
                          })});
}

} // namespace

void preloadSprite()
{
    for (std::string sheet : {"ani_popup/ani_popup-0", "ani_popup/ani_popup-1", "ani_popup/ani_popup-2",
                              "ani_popup/ani_popup-3", "ani_idle/ani1", "ani_capture/ani_capture"})
        SpriteFrameCache::getInstance()->addSheet("MonsterSystem/" + sheet + ".plist");
}

bool MonsterOnMap::init()
{
    constexpr float kShadowLift = 35;
    if (!Node::init()) return false;
    shadow_ = Sprite::create("missions/mission_button_stage-CompleteMaskShadow_black.png");
    shadow_->setPosition(0, shadow_->getContentSize().height / 2 + kShadowLift);
    addChild(shadow_);
    return true;
}

void MonsterOnMap::setCategory(const std::string& category)
{
    iconPath_ = Monster::getCategoryIconPath(category);
}

void MonsterOnMap::replace(Sprite*& sprite, Sprite* next, Vec2 spot)
{
    if (sprite) sprite->removeFromParent();
    sprite = next;
    if (!sprite) return;
    place(this, sprite, spot, anchor::bottom);
}

void MonsterOnMap::showStanding(Vec2 spot, float iconDepth)
{
    replace(mainSprite_, Sprite::create("monster/monster_map.png"), spot);
    mainSprite_->setName("standing");
    if (iconPath_.empty()) return;
    Size body = mainSprite_->getContentSize();
    auto* icon = Sprite::create(iconPath_);
    icon->setPosition(body.width / 2, body.height / 2 - iconDepth);
    mainSprite_->addChild(icon);
}

void MonsterOnMap::animateHiding()
{
    replace(mainSprite_, createPlaying(kHiding, kForever), {});
}

void MonsterOnMap::animatePopup(Done done)
{
    constexpr Vec2 kPlace{-4, -62};
    constexpr float kUntilItStands = 1.8f;
    playSound("UISounds/Jump2.mp3");
    replace(effectSprite_, createPlaying(kPopupEffect), kPlace);
    replace(mainSprite_, createPlaying(kPopup), kPlace);
    auto stand = [this, done](float) {
        playSound("UISounds/Jump.mp3");
        setCurrent();
        if (done) done();
    };
    scheduleOnce(stand, kUntilItStands, "monster_popup");
}

void MonsterOnMap::setCurrent()
{
    showStanding(kStanding, kIconDepth);
}

void MonsterOnMap::setPast(bool captured)
{
    constexpr Vec2 kPlace{0, 20};
    std::string mark = captured ? "success" : "fail";
    replace(mainSprite_, Sprite::create("MonsterSystem/Others/monster_check_" + mark + ".png"), kPlace);
    mainSprite_->setName(mark);
}

void MonsterOnMap::animateCaptured(Done done)
{
    constexpr float kLiftedIconDepth = 25, kLift = 1.75f, kAway = 0.2f;
    shadow_->setVisible(false);
    replace(effectSprite_, createPlaying(kCapture), {});
    showStanding({}, kLiftedIconDepth);
    playSound("UISounds/PullingAbove3.mp3");
    runAction(callAfter(kCapture.count * kFrameSeconds, done));
    mainSprite_->runAction(act::sequence(
        {act::spawn({act::moveBy(kLift, {0, 70}), act::scaleTo(kLift, 0.8f, 1)}), act::moveBy(kAway, {0, 1000})}));
}

void MonsterOnMap::startRunning()
{
    shadow_->setVisible(false);
    showStanding(mainSprite_ ? mainSprite_->getPosition() : kStanding, kIconDepth);
    replace(effectSprite_, nullptr, {});
    playSound("UISounds/Run3.mp3");
}

void MonsterOnMap::animateFlee(Done done)
{
    constexpr float kHop = 0.3f, kRate = 0.4f, kRun = 4;
    constexpr Vec2 kUp{0, 120}, kWay{2048, 0};
    startRunning();
    mainSprite_->runAction(act::repeatForever(
        act::sequence({ease::in(act::moveBy(kHop, kUp), kRate), ease::out(act::moveBy(kHop, -kUp), kRate)})));
    mainSprite_->runAction(act::moveBy(kRun, kWay));
    runAction(callAfter(kRun, done));
}

void MonsterOnMap::animateFleeForDailyAdventure(Done done)
{
    constexpr float kSeconds = 1;
    startRunning();
    mainSprite_->runAction(act::sequence({act::moveBy(kSeconds, {0, 500}), act::hide()}));
    runAction(callAfter(kSeconds, done));
}
