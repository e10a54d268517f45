#pragma once

#include <functional>
#include <initializer_list>
#include <vector>

#include "engine/action/action.h"
#include "engine/base/color.h"
#include "engine/base/geometry.h"

namespace engine
{

class SpriteFrame;

// Steps to run on a node:
//     node->runAction(act::sequence({act::moveTo(0.3f, {100, 0}), act::call([this] { next(); })}));
// Durations are in seconds; 0 sets the final value in the next frame.
namespace act
{

Action* delay(float duration);
Action* call(std::function<void()> function);
Action* sequence(std::vector<Action*> steps);
Action* spawn(std::vector<Action*> together);
Action* repeat(Action* action, unsigned times);
Action* repeatForever(Action* action);

Action* moveTo(float duration, Vec2 position);
Action* moveBy(float duration, Vec2 offset); // several at once add up
Action* jumpTo(float duration, Vec2 position, float height, int jumps);
Action* jumpBy(float duration, Vec2 offset, float height, int jumps);
Action* bezierTo(float duration, Vec2 control1, Vec2 control2, Vec2 end);
Action* splineBy(float duration, std::vector<Vec2> points, float tension = 0);
Action* scaleTo(float duration, float scale);
Action* scaleTo(float duration, float x, float y);
Action* scaleBy(float duration, float factor);
Action* scaleBy(float duration, float x, float y);
Action* rotateTo(float duration, float degrees); // the shorter way round
Action* rotateBy(float duration, float degrees);
Action* resizeTo(float duration, Size size);
// A turn about the vertical axis, as of a card: start angle and change in degrees.
Action* orbit(float duration, float startDegrees, float changeDegrees, float startTilt = 0, float changeTilt = 0);

Action* fadeIn(float duration);
Action* fadeOut(float duration);
Action* fadeTo(float duration, int opacity);
Action* tintTo(float duration, Color color);
Action* blink(float duration, int times);

// Loops: Node::kForever for endless. The last frame stays.
Action* animate(std::vector<SpriteFrame*> frames, float secondsPerFrame, unsigned loops = 1);

Action* show();
Action* hide();
Action* place(Vec2 position);
Action* removeSelf(bool cleanup = true);

} // namespace act

// Bends the time of a timed action (also of a sequence of such):
//     ease::out(act::moveTo(0.5f, home), 2)
namespace ease
{

Action* in(Action* action, float rate);
Action* out(Action* action, float rate);
Action* inOut(Action* action, float rate);
Action* sineIn(Action* action);
Action* sineOut(Action* action);
Action* sineInOut(Action* action);
Action* quadIn(Action* action);
Action* cubicIn(Action* action);
Action* cubicOut(Action* action);
Action* cubicInOut(Action* action);
Action* quartIn(Action* action);
Action* quintOut(Action* action);
Action* exponentialIn(Action* action);
Action* exponentialOut(Action* action);
Action* circleInOut(Action* action);
Action* backIn(Action* action);
Action* backOut(Action* action);
Action* bounceIn(Action* action);
Action* bounceOut(Action* action);
Action* bounceInOut(Action* action);
Action* elasticIn(Action* action, float period = 0.3f);
Action* elasticOut(Action* action, float period = 0.3f);

} // namespace ease

} // namespace engine
