#include "engine/widgets/scroll_motion.h"

#include <algorithm>
#include <cmath>

namespace engine
{

static constexpr float kFriction = 2.5f, kFrictionBeyond = 25, kSlowest = 40;

ScrollMotion ScrollMotion::glide(Vec2 from, Vec2 to, float seconds, bool attenuated)
{
    ScrollMotion motion;
    motion.from_ = from;
    motion.to_ = to;
    motion.duration_ = seconds;
    motion.attenuated_ = attenuated;
    return motion;
}

ScrollMotion ScrollMotion::coast(Vec2 velocity)
{
    ScrollMotion motion;
    motion.velocity_ = velocity;
    motion.coasting_ = true;
    return motion;
}

Vec2 ScrollMotion::step(float seconds, Vec2 at, bool beyond)
{
    if (coasting_) {
        float friction = beyond ? kFrictionBeyond : kFriction, left = std::exp(-friction * seconds);
        Vec2 way = velocity_ * ((1 - left) / friction);
        velocity_ = velocity_ * left;
        through_ = velocity_.length() < kSlowest;
        return at + way;
    }
    elapsed_ += seconds;
    through_ = elapsed_ >= duration_;
    if (through_) return to_;
    float progress = elapsed_ / duration_;
    return from_.lerp(to_, attenuated_ ? 1 - std::pow(1 - progress, 4.f) : progress);
}

} // namespace engine
