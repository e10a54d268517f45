#include "games/stage/block_division/block_division_bear.h"

namespace HalvoGameCommon::BlockDivision
{

bool BlockDivision_bear::init(Cell cell, const Flavor& flavor)
{
    cell_ = cell;
    setContentSize({kSide, kSide});
    setCascadeOpacity(true);
    fadeoutSprite_ = addPicture(this, "bear_fadeout.png", getMiddle(this));
    jelly_ = place(this, StageSpine::create("division2_jelly.json", kAtlas), getMiddle(this));
    jelly_->skeletonNode->setSkin(flavor.name);
    jelly_->skeletonNode->setToSetupPose();
    changeState(State::wait);
    return true;
}

void BlockDivision_bear::changeState(State state)
{
    bool wasInGroup = isInGroup();
    state_ = state;
    fadeoutSprite_->setVisible(state == State::complete);
    if (state == State::wait)
        jelly_->show_anim_loop("active");
    else if (state == State::complete)
        jelly_->show_anim_onFinished("pop_" + std::to_string(randomInt(1, 3)));
    else if (!wasInGroup)
        fidget();
}

void BlockDivision_bear::fidget()
{
    jelly_->show_anim_onFinished("idle_" + std::to_string(randomInt(1, 4)), [this] { fidget(); });
}

void BlockDivision_bear::changeIsCurrentBear(bool current)
{
    if (std::exchange(isCurrent_, current) == current) return;
    jelly_->stopAllActions();
    jelly_->runAction(act::scaleTo(0.1f, current ? 1.1f : 1));
}

void BlockDivision_bear::showWrong()
{
    jelly_->stopAllActions();
    jelly_->setScale(1);
    state_ = State::wait;
    jelly_->show_anim_2_loop("wrong", "active");
}

} // namespace HalvoGameCommon::BlockDivision
