/*
 * Passes each speech call on to the Host and routes its two events to static callbacks, which are
 * read when an event arrives, so one set after init() is heard too and an empty one is skipped.
 */
#include "audio/earlier/tts_engine.h"

#include "foundation/earlier/abort_guard.h"
#include "host/host.h"

std::function<void(int)> TTSEngine::_initCallback;
std::function<void()> TTSEngine::_doneCallback;

void TTSEngine::init(const std::string& language)
{
    auto ready = [](int status) {
        if (_initCallback) _initCallback(status);
    };
    auto done = [] {
        if (_doneCallback) _doneCallback();
    };
    Host::getInstance()->initSpeech(language, ready, done);
}

void TTSEngine::speech(const std::string& text)
{
    Host::getInstance()->speak(text);
}

void TTSEngine::stop()
{
    Host::getInstance()->stopSpeech();
}

void TTSEngine::destroy()
{
    try_and_catch_abort([] { Host::getInstance()->shutdownSpeech(); });
}
