/*
 * Makes the actions that change how a node looks: its scale, rotation, size, opacity, colour,
 * visibility and picture. Nearly all are a Tween whose outer function reads the node at the first
 * update and whose inner one sets it for a progress t. The start values are captured in the inner
 * function, so each run has its own. An action can be reversed only where a second function is
 * passed that builds the opposite.
 */
#include <algorithm>
#include <cmath>

#include "engine/action/actions.h"
#include "engine/action/tween.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"

namespace engine::act
{

// At t == 1 the target is returned as it is, free of rounding. A t beyond 1 goes past it: from 10
// to 20 at 1.2 gives 22.
static float mix(float from, float to, float t)
{
    return t == 1 ? to : from + (to - from) * t;
}

Action* scaleTo(float duration, float scale)
{
    return scaleTo(duration, scale, scale);
}

Action* scaleTo(float duration, float x, float y)
{
    return Tween::create(duration, [=](Node* node) {
        float fromX = node->getScaleX(), fromY = node->getScaleY();
        return [=](float t) { node->setScale(mix(fromX, x, t), mix(fromY, y, t)); };
    });
}

Action* scaleBy(float duration, float factor)
{
    return scaleBy(duration, factor, factor);
}

Action* scaleBy(float duration, float x, float y)
{
    // The reverse divides by the same factors, so 2 scaled by 4 to 8 comes back by 1/4. A factor
    // of 0 cannot be undone and gives null.
    auto reversed = [=]() -> Action* { return x == 0 || y == 0 ? nullptr : scaleBy(duration, 1 / x, 1 / y); };
    return Tween::create(
        duration,
        [=](Node* node) {
            float fromX = node->getScaleX(), fromY = node->getScaleY();
            return [=](float t) { node->setScale(mix(fromX, fromX * x, t), mix(fromY, fromY * y, t)); };
        },
        reversed);
}

Action* rotateTo(float duration, float degrees)
{
    return Tween::create(duration, [=](Node* node) {
        // The remainder lies between -180 and 180, which picks the shorter way round. From 350 to
        // 10 the difference of -340 becomes 20, so the node turns up to 370 and is then set to 10.
        float from = node->getRotation(), way = std::remainder(degrees - from, 360.f);
        return [=](float t) { node->setRotation(t == 1 ? degrees : from + way * t); };
    });
}

Action* rotateBy(float duration, float degrees)
{
    return Tween::create(
        duration,
        [=](Node* node) {
            float from = node->getRotation();
            return [=](float t) { node->setRotation(from + degrees * t); };
        },
        [=] { return rotateBy(duration, -degrees); });
}

Action* resizeTo(float duration, Size size)
{
    return Tween::create(duration, [=](Node* node) {
        Size from = node->getContentSize();
        return [=](float t) {
            node->setContentSize({mix(from.width, size.width, t), mix(from.height, size.height, t)});
        };
    });
}

Action* orbit(float duration, float startDegrees, float changeDegrees, float startTilt, float changeTilt)
{
    return Tween::create(
        duration,
        [=](Node* node) {
            return [=](float t) {
                // The node's plain rotation is read afresh each time, so another action can turn
                // the node during the orbit. The other two angles start from the arguments, not
                // from the node.
                node->setRotation3D(startTilt + changeTilt * t, startDegrees + changeDegrees * t, node->getRotation());
            };
        },
        [=] {
            return orbit(duration, startDegrees + changeDegrees, -changeDegrees, startTilt + changeTilt, -changeTilt);
        });
}

Action* fadeTo(float duration, int opacity)
{
    return Tween::create(duration, [=](Node* node) {
        int from = node->getOpacity();
        return [=](float t) { node->setOpacity(int(std::lround(mix(float(from), float(opacity), t)))); };
    });
}

Action* fadeIn(float duration)
{
    return fadeTo(duration, 255);
}
Action* fadeOut(float duration)
{
    return fadeTo(duration, 0);
}

Action* tintTo(float duration, Color color)
{
    return Tween::create(duration, [=](Node* node) {
        Color from = node->getColor();
        return [=](float t) {
            // Easings may shoot past the end.
            auto part = [t](int a, int b) { return std::clamp(int(std::lround(mix(float(a), float(b), t))), 0, 255); };
            node->setColor({part(from.r, color.r), part(from.g, color.g), part(from.b, color.b)});
        };
    });
}

Action* blink(float duration, int times)
{
    return Tween::create(duration, [=](Node* node) {
        // Each blink is hidden for its first half: with 2 times, t 0.1 gives 0.2 and hides, t 0.3
        // gives 0.6 and shows. The test for t >= 1 makes it end visible, where fmod would give 0.
        return [=](float t) { node->setVisible(t >= 1 || std::fmod(t * float(times), 1.f) > 0.5f); };
    });
}

Action* show()
{
    return Tween::create(0, [](Node* node) { return [=](float) { node->setVisible(true); }; });
}

Action* hide()
{
    return Tween::create(0, [](Node* node) { return [=](float) { node->setVisible(false); }; });
}

Action* removeSelf(bool cleanup)
{
    return Tween::create(0, [=](Node* node) { return [=](float) { node->removeFromParent(cleanup); }; });
}

Action* animate(std::vector<SpriteFrame*> frames, float secondsPerFrame, unsigned loops)
{
    std::vector<Ref<SpriteFrame>> kept;
    for (SpriteFrame* frame : frames)
        if (frame) kept.push_back(frame);
    // Without this, kept.size() - 1 below would wrap round.
    if (kept.empty()) return delay(0);
    Action* once = Tween::create(secondsPerFrame * float(kept.size()), [=](Node* node) {
        auto* sprite = dynamic_cast<Sprite*>(node);
        // size_t(-1) is no index of a frame, so the first call sets a picture; later ones do so
        // only when the index changes. A node that is no Sprite just lets the time pass.
        return [=, shown = size_t(-1)](float t) mutable {
            // The small addition keeps a product such as 0.99999 from falling back to the frame
            // before. At t = 1, four frames would give index 4, which is held to 3.
            size_t i = std::min(size_t(t * float(kept.size()) + 1e-3f), kept.size() - 1);
            if (sprite && i != shown) sprite->setSpriteFrame(kept[i]);
            shown = i;
        };
    });
    return loops == 1 ? once : repeat(once, loops);
}

} // namespace engine::act
