#include "audio/tts_cloud_v2.h"

#include "engine/engine.h"

TTSCloudV2* TTSCloudV2::getInstance()
{
    static TTSCloudV2 speech;
    return &speech;
}

void TTSCloudV2::play(const std::string&, std::function<void(bool)> done)
{
    fail(std::move(done));
}

void TTSCloudV2::preloadV(const std::vector<std::string>&, std::function<void(bool)> done)
{
    fail(std::move(done));
}

// There is no voice yet.
void TTSCloudV2::fail(std::function<void(bool)> done)
{
    callbackEnabled_ = true;
    Director::getInstance()->getScheduler()->performOnMainThread([this, done = std::move(done)] {
        if (done && callbackEnabled_) done(false);
    });
}
