#include "games/patterns/little_farm/little_farm_animal.h"

#include "gamekit/play_effect.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::LittleFarm
{

static Action* play(const std::string& effect)
{
    HalvoGameSoundManager::getInstance()->preloadEffect(getEffectPath(effect));
    return act::call([effect] { playEffect(effect); });
}

// --- Look

bool LittleFarmAnimal::init(Animal type)
{
    type_ = type;
    body_ = place(this, Sprite::create(getTrunk(1)), {}, anchor::bottomLeft);
    face_ = place(this, Sprite::create(), {}, anchor::bottomLeft);
    setFace("normal");
    setContentSize(body_->getContentSize());
    return true;
}

std::string LittleFarmAnimal::getTrunk(int step) const
{
    return getImagePath("main_animal_trunk_" + getImageName(type_) + "_walk" + std::to_string(step) + ".png");
}

void LittleFarmAnimal::setFace(const std::string& mood)
{
    face_->setTexture(getImagePath("main_animal_face_" + getImageName(type_) + "_" + mood + ".png"));
}

void LittleFarmAnimal::startAnimating()
{
    constexpr float kStep = 0.2f, kNod = -20;
    auto step = [this](int picture, float nod) {
        return act::call([=, this] {
            body_->setTexture(getTrunk(picture));
            face_->setPositionY(nod);
        });
    };
    runAction(act::repeatForever(act::sequence({step(1, kNod), act::delay(kStep), step(2, 0), act::delay(kStep)})));
}

// --- Moves

void LittleFarmAnimal::hopTo(float x, const Problem::Move& move, std::function<void()> done)
{
    constexpr float kSpeed = 560, kHop = 160, kHopTime = kHop / kSpeed, kHopHeight = 100, kUntilSeen = 0.7f;
    static constexpr const char* kNotes[] = {"do", "re", "mi", "fa", "sol", "la", "ti", "do2"};
    std::string note = kNotes[std::min(size_t(move.note), std::size(kNotes) - 1)];
    float way = x - getPositionX();
    startAnimating();

    Action* walk = nullptr;
    if (move.enters) {
        auto* hop = act::sequence(
            {act::delay(kHopTime), act::jumpBy(kHopTime, {kHop, 0}, kHopHeight, 1), play("animalstepwalk1_m2d.mp3")});
        walk = act::sequence(
            {act::repeat(hop, unsigned(std::ceil(way / kHop))), play(getSoundName(type_) + "_" + note + "_barn.mp3")});
    } else {
        walk = act::moveBy(way / kSpeed, {way, 0});
        runAction(act::sequence({act::delay(move.start + kUntilSeen), play("leavebarn_" + note + ".mp3")}));
    }
    runAction(act::sequence({act::delay(move.start), walk, act::call(std::move(done)), act::removeSelf()}));
}

float LittleFarmAnimal::fleeTo(Vec2 target, float delay, bool calls)
{
    constexpr float kSpeed = 1000, kStartled = 2, kLaughing = 3, kRunning = 4;
    float running = getPosition().distance(target) / kSpeed;
    runAfter(this, kStartled, [this] { setFace("surprise"); });
    if (calls)
        runAction(act::sequence({act::delay(kStartled), play("touch_" + getSoundName(type_) + "_m2d-16bit.mp3")}));
    runAfter(this, kLaughing, [this] {
        setFace("smile");
        startAnimating();
    });
    runAction(act::sequence({act::delay(kRunning + delay), act::moveTo(running, target)}));
    return kRunning + delay + running;
}

} // namespace HalvoGameCommon::LittleFarm
