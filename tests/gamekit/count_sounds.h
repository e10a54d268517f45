#pragma once

#include "engine/services/audio_engine.h"

// Those that play right now
inline int countSounds()
{
    return int(engine::AudioEngine::getInstance()->getHeard().size());
}
