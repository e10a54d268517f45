#pragma once

#include "engine/services/audio_engine.h"

// Those that are playing.
inline int countSounds()
{
    constexpr int kMostIds = 10000;
    int count = 0;
    for (int id = 0; id < kMostIds; ++id) count += AudioEngine::getInstance()->isPlaying(id);
    return count;
}
