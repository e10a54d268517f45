/*
 * Answers a request to speak a non-empty text with false, later through the scheduler, and keeps
 * at most one such answer pending.
 */
#include "audio/tts_cloud.h"

#include "engine/engine.h"

TTSCloud* TTSCloud::getInstance()
{
    static TTSCloud speech;
    return &speech;
}

// There is no voice yet, so nothing was spoken.
void TTSCloud::playSpeech(const std::string& text, std::function<void(bool)> done)
{
    // This stands before the check, so even an empty text drops the answer that is still pending.
    stopSpeech();
    if (text.empty() || !done) return;
    Director::getInstance()->getScheduler()->schedule([done = std::move(done)](float) { done(false); }, this, "done", 0,
                                                      0);
}

void TTSCloud::autoplaySpeech(const std::string& text, std::function<void(bool)> done)
{
    playSpeech(text, std::move(done));
}

void TTSCloud::stopSpeech()
{
    Director::getInstance()->getScheduler()->unschedule(this, "done");
}
