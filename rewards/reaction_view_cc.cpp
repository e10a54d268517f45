#include "rewards/reaction_view_cc.h"

#include "app/app_controller.h"
#include "app/game_controller.h"

bool ReactionViewCC::init()
{
    constexpr float kScale = 0.5f;
    if (!Node::init()) return false;
    star_ = Sprite::create();
    star_->setScale(kScale);
    addChild(star_);
    return true;
}

void ReactionViewCC::launchFail(bool gem)
{
    constexpr float kLeftmost = 412, kHalfScreen = 1024, kBelow = -60, kSpeed = 2400;
    bool ring = AppController::getInstance()->currentGameMode == GameModeEnum::aiPractice;
    star_->setTexture(gem    ? "reaction/commonEffect_image_largegem.png"
                      : ring ? "reaction/commonEffect_image_largering.png"
                             : "reaction/commonEffect_image_largerstar.png");
    float x = kLeftmost + float(randomInt(0, 200));
    if (GameController::getInstance()->leftHanded) x += kHalfScreen;
    star_->setPosition(x, kBelow);
    velocity_ = {0, kSpeed};
    elapsed_ = 0;
    scheduleUpdate();
}

void ReactionViewCC::update(float seconds)
{
    constexpr float kGravity = -5600, kEnd = 0.7f, kLongestStep = 0.05f;
    elapsed_ += seconds;
    if (elapsed_ >= kEnd) return removeFromParent();
    seconds = std::min(seconds, kLongestStep);
    velocity_.y += kGravity * seconds;
    star_->setPosition(star_->getPosition() + velocity_ * seconds);
}
