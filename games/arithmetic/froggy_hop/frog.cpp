#include "games/arithmetic/froggy_hop/frog.h"

#include "games/arithmetic/froggy_hop/pond_animation.h"

namespace HalvoGameCommon::DizaviDez
{

bool Frog::init(frogSize size)
{
    isBig_ = size == frogSize::big;
    skeleton_ = createPondAnimation(isBig_ ? "pondjump_frog_ani.json" : "poundjump_frog_s_ani.json");
    if (!isBig_) skeleton_->setSkin(randomInt(0, 1) ? "frog_s_color_g" : "frog_s_color_y");
    setCascadeOpacity(true);
    addChild(skeleton_);
    idle();
    return true;
}

void Frog::idle()
{
    skeleton_->setAnimation(0, isBig_ ? "frog_idle" : "frog_s_idle", true);
}

void Frog::jump()
{
    if (isBig_)
        skeleton_->setAnimation(0, "frog_jump_suc" + std::to_string(randomInt(1, 3)), false);
    else
        skeleton_->setAnimation(0, isReady_ ? "frog_s_enable" : "frog_s_jump", isReady_);
    isReady_ = false;
}

void Frog::finish()
{
    skeleton_->setAnimation(0, isBig_ ? "frog_finish" : "frog_s_finish", true);
}

void Frog::jumpFail()
{
    skeleton_->setAnimation(0, "frog_jump_fail", false);
}

void Frog::jumpBack()
{
    skeleton_->setAnimation(0, "frog_jump_reposition", false);
    skeleton_->addAnimation(0, "frog_idle", true);
}

void Frog::floating()
{
    isReady_ = true;
    skeleton_->setAnimation(0, "frog_s_ready", true);
}

} // namespace HalvoGameCommon::DizaviDez
