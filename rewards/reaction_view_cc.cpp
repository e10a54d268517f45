#include "rewards/reaction_view_cc.h"

#include <algorithm>

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "menus/titlebar.h"
#include "rewards/shooting_star_cc.h"

static ProgressIndicatorCC* getProgress()
{
    Titlebar* bar = AppController::getInstance()->getTitlebar();
    return bar ? bar->getProgressIndicator() : nullptr;
}

bool ReactionViewCC::init()
{
    constexpr float kScale = 0.5f;
    if (!Node::init()) return false;
    failImage_ = Sprite::create();
    failImage_->setScale(kScale);
    failImage_->setVisible(false);
    addChild(failImage_);
    return true;
}

// --- A wrong answer

void ReactionViewCC::launchFail(bool gem)
{
    constexpr float kLeftmost = 412, kHalfScreen = 1024, kBelow = -60, kSpeed = 2400;
    bool ring = AppController::getInstance()->getCurrentGameMode() == GameModeEnum::aiPractice;
    std::string what = gem ? "gem" : ring ? "ring" : "star";
    failImage_->setTexture("reaction/commonEffect_image_sorry" + what + ".png");
    failImage_->setVisible(true);
    float x = kLeftmost + float(randomInt(0, 200));
    if (GameController::getInstance()->leftHanded) x += kHalfScreen;
    failImage_->setPosition(x, kBelow);
    failVelocity_ = {0, kSpeed};
    failTime_ = 0;
    scheduleUpdate();
}

void ReactionViewCC::update(float seconds)
{
    constexpr float kGravity = -5600, kEnd = 0.7f, kFade = 0.15f, kLongestStep = 0.05f;
    failTime_ += seconds;
    if (failTime_ >= kEnd) return stop();
    failImage_->setOpacity(int(255 * std::min(1.f, (kEnd - failTime_) / kFade)));
    seconds = std::min(seconds, kLongestStep);
    failVelocity_.y += kGravity * seconds;
    failImage_->setPosition(failImage_->getPosition() + failVelocity_ * seconds);
}

// --- A right one

void ReactionViewCC::launchSuccessStar(Vec2 target, bool gem)
{
    constexpr float kApart = 0.3f;
    int count = getProgress() ? std::max(1, getProgress()->getMultiplier()) : 1;
    for (int i = 0; i < count; ++i) {
        auto* star = make<ShootingStarCC>();
        if (gem) star->changeEffectImageToGem();
        star->particleRate = particleRate_;
        addChild(star);
        stars_.push_back(star);
        star->launch(target, kApart * float(i), [this, star] { land(star); });
    }
}

void ReactionViewCC::land(ShootingStarCC* star)
{
    std::erase(stars_, star);
    if (!stars_.empty()) return;
    if (getProgress()) getProgress()->update();
    stop();
}

void ReactionViewCC::stop()
{
    for (ShootingStarCC* star : stars_) star->stop();
    stars_.clear();
    failImage_->setVisible(false);
    unscheduleUpdate();
    removeFromParent();
}
