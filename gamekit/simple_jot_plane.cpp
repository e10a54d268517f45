#include "gamekit/simple_jot_plane.h"

#include "audio/halvo_game_sound_manager.h"
#include "engine/engine.h"

namespace HalvoGameCommon
{

SimpleJotPlane* SimpleJotPlane::create()
{
    return make<SimpleJotPlane>();
}

bool SimpleJotPlane::init()
{
    if (!ScribblePad::init()) return false;
    setCascadeOpacity(true);
    setTouchEnabled(true);
    leastStroke = 16;
    drawNode_ = DrawNode::create();
    drawNode_->setCascadeOpacity(true);
    drawNode_->setBlend(Blend::normal);
    addChild(drawNode_, 1);
    return true;
}

void SimpleJotPlane::setup(Size size, Color color, float width)
{
    lineColor_ = color;
    lineWidth_ = width;
    setContentSize(size);
    drawRect = {{}, size};
    clear();
}

void SimpleJotPlane::onEnter()
{
    ScribblePad::onEnter();
    listenTo(this, false);
}

void SimpleJotPlane::clear()
{
    drawNode_->clear();
    stopDrawing();
}

void SimpleJotPlane::stopDrawing()
{
    dropStrokes();
    _drawn = false;
}

// --- Strokes

void SimpleJotPlane::moveStroke(Vec2 from, Vec2 to)
{
    soundStart();
    drawNode_->drawSegment(from, to, lineWidth_, lineColor_);
    _drawn = true;
}

void SimpleJotPlane::tapAt(Vec2 point)
{
    drawNode_->drawDot(point, lineWidth_, lineColor_);
    _drawn = true;
}

void SimpleJotPlane::endStroke()
{
    if (auto ended = _strokeEndedCallback) ended();
}

int SimpleJotPlane::playSound()
{
    return soundFile_.empty() ? HalvoGameSoundManager::kNone
                              : HalvoGameSoundManager::getInstance()->playEffectSound(soundFile_, true);
}

void SimpleJotPlane::stopSound(int id)
{
    HalvoGameSoundManager::getInstance()->stopEffectSound(id);
}

} // namespace HalvoGameCommon
