/*
 * Loops the scratching sound while there is movement and lets it run on briefly, so that short
 * pauses don't chop it up.
 */
#include "games/measuring/shape_tracing/pencil_sound.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/play_effect.h"

namespace HalvoGameCommon::Tracing
{

void PencilSound::update(bool isMoving)
{
    constexpr float kStep = 0.18f;
    if (isMoving) activity_ = 1;
    // After a single frame of movement the level climbs to 1 in six frames and falls to 0 in six
    // more.
    if (level_ < activity_)
        level_ = std::min(level_ + kStep, 1.f);
    else
        level_ = activity_ = std::max(activity_ - kStep, 0.f);

    if (activity_ <= 0)
        stop();
    else if (!playing_)
        playing_ = loopEffect("sfx_pencilloop.mp3");
}

void PencilSound::stop()
{
    if (playing_) HalvoGameSoundManager::getInstance()->stopEffectSound(*playing_);
    playing_.reset();
}

} // namespace HalvoGameCommon::Tracing
