#include "games/arithmetic/catch_the_tally/tally.h"

#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/simple_util.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::ZoduzUdodu
{

static Action* sound(const std::string& name)
{
    return act::call([name] { playEffect(name); });
}

bool Tally::init(Color paint)
{
    constexpr float kFaceY = -42;
    EditorFigure::init(getSetting("animationPath") + "talliecatch_shotaftertallie.csb");
    getPart("all/spriteFace")->setPositionY(kFaceY + SimpleUtil::stof(getSetting("tallyFaceOffsetY", "0")));
    setPaint(paint);
    setName("tally");
    return true;
}

void Tally::setPaint(Color paint)
{
    for (const char* part : {"all/spriteBody", "all/spriteHand", "all/righthand"}) getPart(part)->setColor(paint);
}

// --- Running off

void Tally::comeOutAndTease()
{
    constexpr Vec2 kIntoTheDoor{-280, 0};
    setVisible(true);
    runAction(act::sequence({act::delay(0.5f), act::jumpBy(1, kIntoTheDoor, 50, 3)}));
    for (float time : {1.f, 1.33f, 1.66f}) runAfter(this, time, [] { playEffect("tallyjump.mp3"); });
    runAfter(this, 2.2f, [this] { play("Catchme"), say(getSetting("key_message")); });
    runAfter(this, 2.5f, [] { playEffect("talliefind.mp3"); });
    runAfter(this, kTeasing, [this] { leapOff(700, 9, "tallyrun.mp3"); });
}

void Tally::say(const std::string& text)
{
    constexpr Vec2 kOverTheHead{0, 190};
    auto* words = HalvoGameLabel::create(text, 100, ParamManager::getInstance()->fontPath, Color::white, {700, 130},
                                         {.minimumSizeRatio = 0.7f});
    place(this, words, kOverTheHead)->setScale(0);
    words->runAction(act::sequence({act::scaleTo(0.15f, 1), act::delay(0.8f), act::removeSelf()}));
}

void Tally::fret()
{
    runAction(act::jumpBy(kFretting, {}, 90, 3));
    runAction(act::repeat(act::sequence({act::delay(0.66f), sound("tallyjump.mp3")}), 3));
    runAfter(this, kFretting, [this] { leapOff(400, 3, "tallieohno.mp3"); });
}

void Tally::leapOff(float height, float scale, const std::string& cry)
{
    float way =
        getParent()->getContentSize().width - getPositionX() + getPart("all/spriteBody")->getContentSize().width;
    playEffect(cry);
    runAction(act::sequence({act::jumpBy(0.5f, {way, 0}, height, 1), act::hide()}));
    runAction(act::sequence({act::scaleTo(0.25f, scale), act::scaleTo(0.25f, 1)}));
}

// --- Hiding

void Tally::peek(std::function<void()> hidden)
{
    setVisible(true);
    getPart("all")->setVisible(false);
    Vec2 face = getPart("all/spriteFace")->getPosition();
    Node* eyes = place(this, Sprite::create(getImagePath("tally/tallies_image_face_eye.png")), face);
    Node* lips = place(this, Sprite::create(getImagePath("tally/tallies_image_mouth.png")), face);
    lips->runAction(act::sequence({act::delay(0.5f), act::removeSelf()}));
    eyes->runAction(
        act::sequence({act::delay(0.5f), act::hide(), act::delay(0.4f), sound("tallieblink.mp3"), act::show(),
                       act::delay(0.4f), act::hide(), act::delay(0.4f), sound("talliehide.mp3"),
                       act::call([this] { setVisible(false); }), act::call(std::move(hidden)), act::removeSelf()}));
}

void Tally::reveal(Color paint)
{
    setPaint(paint);
    setVisible(true);
    getPart("all")->setVisible(true);
    play("ShotafterTallie");
    runAfter(this, 0.7f, [] { playEffect("talliefind.mp3"); });
}

} // namespace HalvoGameCommon::ZoduzUdodu
