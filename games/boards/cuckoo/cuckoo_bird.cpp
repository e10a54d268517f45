#include "games/boards/cuckoo/cuckoo_bird.h"

#include <cmath>
#include <numbers>

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Cuckoo
{

using namespace Stagecraft;

static constexpr Vec2 kBranch{0, -108}, kFeet{0, -88}, kSitting{0.5f, 8}, kHopping{0.5f, 18}, kLeaf{0.5f, 102};
static constexpr Vec2 kBadge{90.5f, 51.5f}, kEyes{90, 155.5f}; // on the body
static constexpr float kCoverWay = 260, kCoverSeconds = 0.4f, kPeekSeconds = 0.5f;

static std::string getNumbered(const std::string& picture, int number)
{
    return picture + (number < 10 ? "0" : "") + std::to_string(number) + ".png";
}

CuckooBird* CuckooBird::create(int number)
{
    auto* hole = make<CuckooBird>();
    hole->number_ = number;
    hole->setAnswerOrder(0);
    return hole;
}

// --- Its pictures

void CuckooBird::setAnswerOrder(int order)
{
    answerOrder_ = order;
    pressable_ = true;
    removeAllChildren();
    body_ = eyes_ = leaf_ = nullptr;
    addSprite(this, "memory_hole_bottom.png");
    addSprite(this, "memory_bird_tree.png", kBranch);
    if (order > 0)
        addBird();
    else
        leaf_ = addSprite(this, "memory_hole_leaf.png", kLeaf);
    addCover();
    addSprite(this, "memory_hole_top.png");
}

void CuckooBird::addBird()
{
    static constexpr const char* kBodies[] = {"memory_bird_red.png", "memory_bird_blue.png", "memory_bird_green.png"};
    body_ = addSprite(this, kBodies[(answerOrder_ - 1) % 3], kSitting);
    addSprite(body_, getNumbered("memory_bird_number", number_), kBadge);
    eyes_ = addSprite(body_, "memory_bird_eye_close.png", kEyes);
    addSprite(this, "memory_bird_foot.png", kFeet);
}

void CuckooBird::addCover()
{
    auto* opening = ClippingNode::create(Sprite::create(getImagePath("memory_hole_bottom.png")));
    opening->setAlphaThreshold(0.5f);
    addChild(opening);
    cover_ = addSprite(opening, getNumbered("memory_hole_middle_woodcover", number_));
}

void CuckooBird::setEyesOpen(bool open)
{
    eyes_->setTexture(getImagePath(open ? "memory_bird_eye_open.png" : "memory_bird_eye_close.png"));
}

// --- The cover

void CuckooBird::open(bool stayOpen)
{
    pressable_ = false;
    cover_->stopAllActions();
    cover_->runAction(ease::in(act::moveTo(kCoverSeconds, getDirection() * kCoverWay), 3));
    if (!stayOpen) runAfter(cover_, kCoverSeconds + kPeekSeconds, [this] { close(); });
}

void CuckooBird::close()
{
    runSteps(cover_, {ease::out(act::moveTo(kCoverSeconds, {}), 3), act::call([this] { pressable_ = true; })});
}

// --- Reactions

void CuckooBird::peekAnswer(float delay)
{
    if (solved || !body_) return;
    setEyesOpen(true);
    runAfter(this, delay, [this] { open(false); });
}

void CuckooBird::onTouchInOrder()
{
    if (!body_) return;
    playEffect("cuckoo_bird_click.mp3");
    setEyesOpen(true);
    open(true);
}

void CuckooBird::onTouchOutOfOrder()
{
    if (!body_) return;
    setEyesOpen(false);
    open(false);
    playEffect("memory_incorrect.mp3");
}

void CuckooBird::onTouchMiss()
{
    if (body_) return;
    open(false);
    playEffect("memory_incorrect.mp3");
    dropLeaf();
}

void CuckooBird::dropLeaf()
{
    constexpr float kPi = std::numbers::pi_v<float>, kSeconds = 2, kSwing = 50, kSpeed = 90;
    auto fall = [leaf = leaf_, time = 0.f](float seconds) mutable {
        time += seconds;
        if (time > kSeconds) return leaf->unschedule("leaf_fall");
        float wave = std::cos(time / 3 * 2 * kPi), side = std::cos(wave * wave * kPi);
        leaf->setPosition(kSwing * side, 15 * std::abs(side) + 80 - kSpeed * time);
    };
    leaf_->schedule(fall, "leaf_fall");
}

void CuckooBird::celebrate(int)
{
    if (body_)
        dance();
    else
        open(true);
    runAfter(this, kDanceSeconds, [this] { close(); });
}

void CuckooBird::dance()
{
    auto hop = [] {
        return act::sequence({act::call([] { playEffect("cuckoo_bird_click.mp3"); }), act::moveTo(0.2f, kHopping),
                              act::delay(0.3f), act::moveTo(0.2f, kSitting)});
    };
    runSteps(body_, {act::delay(1.2f), hop(), act::delay(0.3f), hop()});
}

} // namespace HalvoGameCommon::Cuckoo
