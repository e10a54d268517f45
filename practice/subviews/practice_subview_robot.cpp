/*
 * Shows a robot whose look, battery, shadow and steam act out how a round is going. Moods share a
 * few helpers: one puts body, beam and shadow back to rest, one changes the picture and seats the
 * battery on it, and others handle shadow, bars and steam. Longer reactions are chains of delayed
 * steps, which a later mood doesn't cancel, so one should have run its time before the next
 * begins. The gauge falls with each wrong answer, and its new value also tells which bar goes out.
 */
#include "practice/subviews/practice_subview_robot.h"

#include "app/game_controller.h"
#include "audio/play_sound.h"
#include "ui/place.h"
#include "ui/run_after.h"

static constexpr int kIdleLoop = 1, kBodyZ = 100;

static std::string getPicture(const std::string& name)
{
    return "practice_system/true_false_" + name + ".png";
}

bool PracticeSubviewRobot::init()
{
    area_ = GameController::getInstance()->playAreaSize;
    float middle = area_.width / 2;
    body_ = place(this, Sprite::create(getPicture("button_robbot_normal")), {middle, 0}, anchor::bottom, kBodyZ);
    // The body is to be 41.6% of the area's height: in an area 1000 high, a picture 800 high gets
    // the scale 0.52.
    robotScale_ = 0.416f * area_.height / body_->getContentSize().height;
    shadow_ = place(this, Sprite::create(getPicture("robot_beamshadow")), {middle, 0.055f * area_.height});
    beam_ = place(this, Sprite::create(getPicture("button_robbot_fixinganswer_beam")), {middle, 0.52f * area_.height});
    // As a child of the body, the battery moves and scales with it. Its place is set by setLook,
    // so it isn't seated until the first mood.
    battery_ = place(body_, Sprite::create(getPicture("battery_full")), {}, anchor::bottom);
    for (Sprite* part : {body_, beam_}) part->setScale(robotScale_);

    auto [width, height] = battery_->getContentSize();
    // The bars are placed in shares of the battery's size, their left edges at 12%, 37% and 62%.
    // The puffs belong to the robot instead of the body, so they need the scale themselves.
    for (size_t i = 0; i < 3; ++i) {
        bars_[i] = place(battery_, Sprite::create(getPicture("battery_bar_1")),
                         {(0.12f + 0.25f * float(i)) * width, 0.17f * height}, anchor::bottomLeft);
        puffs_[i] = Sprite::create(getPicture("button_robbot_sad_steam_" + std::to_string(i + 1)));
        puffs_[i]->setScale(robotScale_);
        puffs_[i]->setVisible(false);
        addChild(puffs_[i], kBodyZ + 1);
    }
    return true;
}

// --- Its parts

void PracticeSubviewRobot::setDefaultPosition()
{
    // The loop has to end before the body is placed, or its next move would carry the body off
    // again.
    body_->stopActionByTag(kIdleLoop);
    beam_->setVisible(false);
    body_->setPosition(area_.width / 2, 0.047f * area_.height);
    moveShadow(0.1f, 0.6f, 170);
}

void PracticeSubviewRobot::setLook(const std::string& picture)
{
    body_->setTexture(getPicture(picture));
    // Reckoned from the new picture's size. This undoes any earlier shift of the battery, though
    // not a turn, so code that moves the battery must do it after this call.
    battery_->setPosition(0.51f * body_->getContentSize().width, 0.35f * body_->getContentSize().height);
}

void PracticeSubviewRobot::moveShadow(float seconds, float scale, int opacity)
{
    // Otherwise an unfinished change would pull scale and opacity against the new one.
    shadow_->stopAllActions();
    shadow_->runAction(act::spawn({act::scaleTo(seconds, scale * robotScale_), act::fadeTo(seconds, opacity)}));
}

void PracticeSubviewRobot::showBars(int count)
{
    constexpr std::array kBatteries = {"battery_dead", "battery_low", "battery_okay"};
    // The count must be 0, 1 or 2, as there are three pictures; the full battery is set in init.
    battery_->setTexture(getPicture(kBatteries[size_t(count)]));
    for (int i = 0; i < 3; ++i) {
        Sprite* bar = bars_[size_t(i)];
        // A bar stopped in mid-blink may be hidden, so its visibility is set anew right after.
        bar->stopAllActions();
        bar->setVisible(i < count);
        // The remaining bars change their picture with the charge: number 2 for two bars, number 3
        // for one.
        if (i < count) bar->setTexture(getPicture("battery_bar_" + std::to_string(4 - count)));
    }
}

void PracticeSubviewRobot::setSteam()
{
    struct Puff {
        float x, y, delay; // in widths of the body, and heights of the area
    };
    constexpr Puff kPuffs[] = {{-0.22f, 0.495f, 0.4f}, {-0.6f, 0.36f, 0}, {0.5f, 0.45f, 0.2f}};
    Vec2 center(area_.width / 2, 0.32f * area_.height);
    for (size_t i = 0; i < puffs_.size(); ++i) {
        Vec2 from(center.x + kPuffs[i].x * body_->getContentSize().width, kPuffs[i].y * area_.height);
        // An earlier run left the puff faded out, so it is made opaque again but kept hidden until
        // its delay is over.
        puffs_[i]->setVisible(false);
        puffs_[i]->setOpacity(255);
        puffs_[i]->setPosition(from);
        // Drifts away from the center by a tenth of its distance while it fades.
        puffs_[i]->runAction(
            act::sequence({act::delay(kPuffs[i].delay), act::show(),
                           act::spawn({act::moveBy(0.6f, (from - center) * 0.1f), act::fadeOut(0.6f)})}));
    }
}

// --- Its moods

void PracticeSubviewRobot::setReactionIdle()
{
    constexpr float kSeconds = 1.5f, kBob = 10;
    setDefaultPosition();
    setLook("button_robbot_normal");
    // One round takes 3 seconds, since the calls take no time. The two moves cancel out, so the
    // body doesn't creep away.
    Action* loop = act::repeatForever(
        act::sequence({act::call([this] { setRobotShadowFloatUp(kSeconds); }), act::moveBy(kSeconds, {0, kBob}),
                       act::call([this] { setRobotShadowFloatDown(kSeconds); }), act::moveBy(kSeconds, {0, -kBob})}));
    body_->runAction(loop)->setTag(kIdleLoop);
}

void PracticeSubviewRobot::setReactionCorrect()
{
    struct Step {
        float at;
        const char* look;
        float side, turn, seconds; // it leans to the right (1) or the left (-1)
    };
    // The times count from the start of the reaction, and the last step brings body, battery and
    // shadow back to the middle.
    static constexpr Step kDance[] = {{0.1f, "robot_happy_B_2", 1, 8, 0.2f},
                                      {0.4f, "robot_happy_B_1", 0, 0, 0.2f},
                                      {0.7f, "robot_happy_B_3", -1, -9, 0.2f},
                                      {1.0f, "button_robbot_normal", 0, 0, 0.1f}};
    setDefaultPosition();
    setLook("robot_happy_B_1");
    for (const Step& step : kDance)
        runAfter(this, step.at, [this, step] {
            // Must come first: it seats the battery afresh, so the shift of 18 below starts from
            // there and doesn't add up from step to step.
            setLook(step.look);
            battery_->setRotation(step.turn);
            battery_->setPositionX(battery_->getPositionX() - 18 * step.side);
            body_->runAction(act::moveTo(step.seconds, {area_.width / 2 + 20 * step.side, body_->getPositionY()}));
            shadow_->setPositionX(area_.width / 2 - 10 * step.side);
        });
}

void PracticeSubviewRobot::setFixingAnswer()
{
    // The body isn't put back to its resting place, so it stops wherever the bobbing had taken it.
    body_->stopActionByTag(kIdleLoop);
    setLook("button_robbot_fixinganswer");
    playSound("Practice/Sounds/TF_Correction.mp3");
    beam_->setVisible(true);
}

int PracticeSubviewRobot::setReactionIncorrect()
{
    constexpr int kJumps = 3;
    constexpr float kHalfJump = 0.5f / kJumps;
    setDefaultPosition();
    setLook("button_robbot_angry_1");
    // What is left after the loss is also the index of the lost bar: the first wrong answer leaves
    // 2 and costs bars_[2], the rightmost.
    int left = --gauge_;
    // With no bar to lose, just the angry look is shown, and the caller has nothing to wait for.
    if (left < 0) return 0;

    body_->runAction(act::jumpBy(1, {0, 0}, 30, kJumps));
    // Each half jump takes 0.5 / 3 seconds, so three rounds of up and down last 1 second, like the
    // body's jumps.
    runAction(
        act::repeat(act::sequence({act::call([this] { setRobotShadowFloatUp(kHalfJump); }), act::delay(kHalfJump),
                                   act::call([this] { setRobotShadowFloatDown(kHalfJump); }), act::delay(kHalfJump)}),
                    kJumps));
    // The jumps are over by now. The blinking runs from 1.1 to 2.0 seconds.
    runAfter(this, 1.1f, [this, left] {
        setLook("button_robbot_angry_2");
        bars_[size_t(left)]->runAction(act::blink(0.9f, 3));
        setSteam();
    });
    // The bar is taken away once it has stopped blinking. For the last bar nothing is done here,
    // as setDischarge empties the battery.
    if (left > 0) runAfter(this, left == 2 ? 2.05f : 2.2f, [this, left] { showBars(left); });
    return 2;
}

void PracticeSubviewRobot::setDischarge()
{
    setDefaultPosition();
    showBars(0);
    setLook("robot_outofbattery_1");
    body_->runAction(ease::bounceOut(act::moveBy(1.9f, {0, -0.02f * area_.height})));
    moveShadow(0.7f, 0.5f, 255);
    // The body has sunk by 1.9 seconds, so the look changes when it lies still.
    runAfter(this, 2, [this] {
        setLook("robot_outofbattery_2");
        shadow_->setTexture(getPicture("robot_outofbatteryshadow"));
        shadow_->setScale(0.6f * robotScale_);
    });
    runAfter(this, 2.3f, [this] {
        playSound("Practice/Sounds/TF_Over.mp3");
        setLook("robot_outofbattery_3");
        // After setLook, which would otherwise seat the battery upright in its usual place again.
        battery_->setPosition(battery_->getPosition() + Vec2(-30, -23));
        battery_->setRotation(-15);
        place(battery_, Sprite::create(getPicture("battery_icon")), {0, 0}, anchor::bottomLeft)
            ->runAction(act::repeatForever(act::blink(1.3f, 1)));
        body_->runAction(ease::bounceOut(act::rotateBy(1.9f, -8)));
    });
}
