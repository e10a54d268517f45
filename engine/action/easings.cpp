#include <cmath>

#include "engine/action/actions.h"
#include "engine/base/geometry.h"

namespace engine::ease
{

namespace
{

class Ease : public TimedAction
{
public:
    using Curve = std::function<float(float)>;

    Ease(Action* action, Curve curve) : TimedAction(action->getDuration()), action_(action), curve_(std::move(curve)) {}

    void start(Node* target) override
    {
        TimedAction::start(target);
        action_->start(target);
    }
    void stop() override
    {
        action_->stop();
        TimedAction::stop();
    }
    void update(float t) override { action_->update(t <= 0 ? 0 : t >= 1 ? 1 : curve_(t)); }
    Action* clone() const override { return create(action_->clone(), curve_); }
    Action* reverse() const override { return create(action_->reverse(), curve_); }

    static Action* create(Action* action, Curve curve)
    {
        if (!action) return nullptr;
        auto* ease = new Ease(action, std::move(curve));
        ease->autorelease();
        return ease;
    }

private:
    Ref<Action> action_;
    Curve curve_;
};

constexpr float kOvershoot = 1.70158f;

// Four parabolas, each hop lower than the last.
float bounce(float t)
{
    constexpr float k = 7.5625f, d = 2.75f;
    if (t < 1 / d) return k * t * t;
    if (t < 2 / d) return k * (t - 1.5f / d) * (t - 1.5f / d) + 0.75f;
    if (t < 2.5f / d) return k * (t - 2.25f / d) * (t - 2.25f / d) + 0.9375f;
    return k * (t - 2.625f / d) * (t - 2.625f / d) + 0.984375f;
}

float elastic(float t, float period)
{
    return std::pow(2.f, -10 * t) * std::sin((t - period / 4) * 2 * kPi / period) + 1;
}

} // namespace

Action* in(Action* a, float rate)
{
    return Ease::create(a, [=](float t) { return std::pow(t, rate); });
}
Action* out(Action* a, float rate)
{
    return Ease::create(a, [=](float t) { return std::pow(t, 1 / rate); });
}
Action* inOut(Action* a, float rate)
{
    return Ease::create(
        a, [=](float t) { return t < 0.5f ? std::pow(2 * t, rate) / 2 : 1 - std::pow(2 - 2 * t, rate) / 2; });
}
Action* sineIn(Action* a)
{
    return Ease::create(a, [](float t) { return 1 - std::cos(t * kPi / 2); });
}
Action* sineOut(Action* a)
{
    return Ease::create(a, [](float t) { return std::sin(t * kPi / 2); });
}
Action* sineInOut(Action* a)
{
    return Ease::create(a, [](float t) { return (1 - std::cos(t * kPi)) / 2; });
}
Action* quadIn(Action* a)
{
    return in(a, 2);
}
Action* cubicIn(Action* a)
{
    return in(a, 3);
}
Action* quartIn(Action* a)
{
    return in(a, 4);
}
Action* cubicInOut(Action* a)
{
    return inOut(a, 3);
}
Action* cubicOut(Action* a)
{
    return Ease::create(a, [](float t) { return 1 - std::pow(1 - t, 3.f); });
}
Action* quintOut(Action* a)
{
    return Ease::create(a, [](float t) { return 1 - std::pow(1 - t, 5.f); });
}
Action* exponentialIn(Action* a)
{
    return Ease::create(a, [](float t) { return std::pow(2.f, 10 * (t - 1)); });
}
Action* exponentialOut(Action* a)
{
    return Ease::create(a, [](float t) { return 1 - std::pow(2.f, -10 * t); });
}
Action* circleInOut(Action* a)
{
    return Ease::create(a, [](float t) {
        float u = 2 * t;
        return u < 1 ? (1 - std::sqrt(1 - u * u)) / 2 : (std::sqrt(1 - (u - 2) * (u - 2)) + 1) / 2;
    });
}
Action* backIn(Action* a)
{
    return Ease::create(a, [](float t) { return t * t * ((kOvershoot + 1) * t - kOvershoot); });
}
Action* backOut(Action* a)
{
    return Ease::create(a, [](float t) {
        float u = t - 1;
        return u * u * ((kOvershoot + 1) * u + kOvershoot) + 1;
    });
}
Action* bounceIn(Action* a)
{
    return Ease::create(a, [](float t) { return 1 - bounce(1 - t); });
}
Action* bounceOut(Action* a)
{
    return Ease::create(a, bounce);
}
Action* bounceInOut(Action* a)
{
    return Ease::create(a,
                        [](float t) { return t < 0.5f ? (1 - bounce(1 - 2 * t)) / 2 : (1 + bounce(2 * t - 1)) / 2; });
}
Action* elasticIn(Action* a, float period)
{
    return Ease::create(a, [=](float t) { return 1 - elastic(1 - t, period); });
}
Action* elasticOut(Action* a, float period)
{
    return Ease::create(a, [=](float t) { return elastic(t, period); });
}

} // namespace engine::ease
