#include "games/counting/number_train/train_car.h"

#include "gamekit/speech/speaker_button.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::NumberTrain
{

using namespace Stagecraft;

bool TrainCar::init(Type type)
{
    type_ = type;
    const char* picture = type == FRONT    ? "smallest_largest_train_2_front.png"
                          : type == SINGLE ? "smallest_largest_train_1.png"
                                           : "smallest_largest_train_2_back.png";
    body_ = addSprite(this, picture, {}, anchor::bottomLeft);
    setContentSize(body_->getContentSize());
    float width = getContentSize().width;
    for (int k = 0; k < (type == FRONT ? 2 : type == MIDDLE ? 1 : 0); ++k)
        place(this, createStretched("smallest_largest_train_2_connector.png", {width, 22}),
              {width / 2, 70 + 40 * float(k)}, anchor::left, -1);
    return true;
}

Vec2 TrainCar::getAnswerSpot() const
{
    return type_ == SINGLE ? Vec2(175, 239) : Vec2(156, 231);
}

// --- The monster and its question

void TrainCar::setMonster(Monster monster, bool asksForNumbers, bool isSecondCar)
{
    isLarge_ = monster == LARGE;
    Size car = getContentSize();
    monster_ = place(this, Sprite::create(), {car.width / 2, car.height - (isLarge_ ? 26 : 17)}, anchor::bottom);
    monster_->setFlippedX(isLarge_ != isSecondCar);
    showFace("normal");
    addBubble(asksForNumbers, isSecondCar);
}

void TrainCar::addBubble(bool asksForNumbers, bool isSecondCar)
{
    constexpr float kMargin = 36, kTail = 68;
    constexpr struct Look {
        const char* picture;
        Rect stretches;
        Size text;
    } kLooks[2][3] = {{{"small-bubble_1", {130, 0, 193, 230}, {210, 120}},
                       {"small-bubble_2", {40, 0, 180, 230}, {210, 120}},
                       {"small-bubble_3", {}, {580, 160}}},
                      {{"large-bubble_2", {104, 0, 244, 162}, {210, 120}},
                       {"large-bubble_1", {40, 0, 244, 162}, {210, 120}},
                       {"large-bubble_3", {}, {840, 80}}}};
    const Look& look = kLooks[isLarge_][type_ == FRONT ? 2 : isSecondCar];
    bubble_ = NineSlice::create(getImagePath(std::string("mon-train-image-") + look.picture + ".png"), look.stretches);
    Size car = getContentSize(), picture = bubble_->getContentSize(), size = picture;

    std::string question = "0" + std::to_string((type_ == FRONT ? 3 : 1) + isLarge_);
    auto* label = createCaption(getSetting((asksForNumbers ? "key_number" : "key_shape") + question), 45, {54, 54, 54},
                                look.text, {.horizontal = Align::left, .wraps = true});
    speaker_ = SpeakerButton::create(getImagePath("speaker_normal.png"), getImagePath("speaker_press.png"));
    speaker_->setName("speaker");
    if (isSettingOn("useTTS"))
        speaker_->setTTSInfo(label->getString());
    else
        speaker_->setVoiceSoundInfo(getVoicePath(getSetting("key_voice" + question)));
    Vec2 left{isLarge_ && !isSecondCar ? kMargin + kTail : kMargin, (size.height + (isLarge_ ? 0 : kTail)) / 2};
    place(bubble_, speaker_, left, anchor::left);
    place(bubble_, label, left + Vec2(speaker_->getContentSize().width + 20, 0), anchor::left);
    if (type_ == SINGLE)
        size.width = label->getPositionX() + look.text.width + kMargin + (isLarge_ && isSecondCar ? 64 : 0);
    bubble_->setContentSize(size);

    Vec2 corner = isLarge_ ? Vec2(374, 324) : Vec2(60, 252);
    if (type_ == SINGLE && isLarge_) corner = {isSecondCar ? -12 - size.width : car.width + 12, 194};
    if (type_ == SINGLE && !isLarge_)
        corner = {isSecondCar ? picture.width / 2 - 28 - size.width : car.width / 2 + 28, 126};
    place(this, bubble_, corner + Vec2(0, car.height) + getMiddle(bubble_))->setVisible(false);
}

void TrainCar::showBubble()
{
    if (!bubble_) return;
    bubble_->setScale(0.01f);
    runSteps(bubble_, {act::delay(3), act::show(), ease::bounceOut(act::scaleTo(0.5f, 1))});
}

void TrainCar::showFace(const std::string& face)
{
    monster_->setTexture(
        getImagePath((isLarge_ ? "mon-train-image-large-" : "mon-train-image-small-") + face + ".png"));
}

// --- What it makes of an answer

void TrainCar::animSuccess()
{
    if (!monster_) return;
    speaker_->stop();
    speaker_->setTouchEnabled(false);
    bubble_->stopAllActions();
    runSteps(bubble_, {ease::in(act::scaleTo(0.3f, 0), 2), act::hide()});
    float beat = isLarge_ ? 0.5f : 0.3f;
    monster_->stopAllActions();
    monster_->runAction(
        act::repeatForever(act::sequence({act::call([this] { showFace("right-01"); }), act::delay(beat),
                                          act::call([this] { showFace("right-02"); }), act::delay(beat)})));
}

void TrainCar::animFail()
{
    if (!monster_) return;
    showFace("wrong");
    monster_->stopAllActions();
    runAfter(monster_, 1.2f, [this] { showFace("normal"); });
}

void TrainCar::animShake()
{
    auto by = [](float x) { return act::moveBy(std::abs(x) / 300, {x, 0}); };
    runSteps(body_, {by(12), by(-24), by(24), by(-24), by(24), by(-12)});
}

} // namespace HalvoGameCommon::NumberTrain
