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
    _drawNode = DrawNode::create();
    _drawNode->setCascadeOpacity(true);
    _drawNode->setBlend(Blend::normal);
    addChild(_drawNode, 1);
    return true;
}

void SimpleJotPlane::setup(Size size, Color color, float width)
{
    _lineColor = color;
    _lineWidth = width;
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
    _drawNode->clear();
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
    _drawNode->drawSegment(from, to, _lineWidth, _lineColor);
    _drawn = true;
}

void SimpleJotPlane::endStroke()
{
    if (auto ended = _strokeEndedCallback) ended();
}

int SimpleJotPlane::playSound()
{
    return _soundFile.empty() ? HalvoGameSoundManager::kNone
                              : HalvoGameSoundManager::getInstance()->playEffectSound(_soundFile, true);
}

void SimpleJotPlane::stopSound(int id)
{
    HalvoGameSoundManager::getInstance()->stopEffectSound(id);
}

} // namespace HalvoGameCommon
