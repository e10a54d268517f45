/*
 * Stacks the clock's pictures and turns its hands by rotation, measured from twelve. Both
 * setTime() and turnTo() first end the turn and the ticking under way, so movements don't add up
 * and a sound's id isn't lost.
 */
#include "gamekit/figures/clock_face.h"

#include <utility>

#include "audio/halvo_game_sound_manager.h"

namespace HalvoGameCommon
{

// In degrees, 360 / 720 and 360 / 60. At 3:30 the hands stand at 210 * 0.5 = 105 and 30 * 6 = 180.
static constexpr float kHourHandPerMinute = 0.5f, kMinuteHandPerMinute = 6;

bool ClockFace::init(const Look& look)
{
    ticks_ = look.ticks;
    setCascadeOpacity(true);
    setAnchorPoint({0.5f, 0.5f});
    Sprite* face = addPicture(look.face, "face");
    setContentSize(face->getContentSize());
    // Placed again, because addPicture() centred it before the size was taken from the face.
    face->setPosition(Vec2(getContentSize()) / 2);

    hourHand_ = addPicture(look.hourHand, "hourHand");
    minuteHand_ = addPicture(look.minuteHand, "minuteHand");
    for (Sprite* hand : {hourHand_, minuteHand_}) {
        hand->setAnchorPoint(look.pivot);
        hand->setScale(look.handScale);
    }
    if (!look.cap.empty()) addPicture(look.cap, "cap");
    return true;
}

Sprite* ClockFace::addPicture(const std::string& picture, const std::string& name)
{
    auto* sprite = Sprite::create(picture);
    sprite->setPosition(Vec2(getContentSize()) / 2);
    addChild(sprite, 0, name);
    return sprite;
}

void ClockFace::setTime(int hour, int minute)
{
    stopTicking();
    hourHand_->stopAllActions();
    minuteHand_->stopAllActions();
    hourHand_->setRotation(float(60 * hour + minute) * kHourHandPerMinute);
    minuteHand_->setRotation(float(minute) * kMinuteHandPerMinute);
}

void ClockFace::turnTo(int hour, int minute, float seconds, std::function<void()> done)
{
    setTime(0, 0);
    if (ticks_)
        ticking_ = HalvoGameSoundManager::getInstance()->playEffectSound("Sounds/CommonSounds/Clock_Tick.mp3", true);
    auto arrive = [this, done = std::move(done)] {
        stopTicking();
        if (done) done();
    };
    // Whole rounds are kept: 2:30 is 150 minutes, so the minute hand turns 900 degrees, two and a
    // half rounds.
    auto minutes = float(60 * hour + minute);
    hourHand_->runAction(act::rotateBy(seconds, minutes * kHourHandPerMinute));
    minuteHand_->runAction(act::sequence({act::rotateBy(seconds, minutes * kMinuteHandPerMinute), act::call(arrive)}));
}

void ClockFace::stopTicking()
{
    if (ticking_ != kSilent) HalvoGameSoundManager::getInstance()->stopEffectSound(std::exchange(ticking_, kSilent));
}

void ClockFace::onExit()
{
    // The sound is not part of the node, so it must be ended here if the clock leaves in mid-turn.
    stopTicking();
    Node::onExit();
}

} // namespace HalvoGameCommon
