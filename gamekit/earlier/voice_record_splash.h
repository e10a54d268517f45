#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// Announces once that recording begins, and goes.
class VoiceRecordSplash : public Node
{
public:
    static VoiceRecordSplash* create() { return make<VoiceRecordSplash>(); }
    void setEffectSoundPath(const std::string& path) { sound_ = path; }
    void showVoiceRecordSplash(std::function<void()> done);

    static std::string _skeletonJsonFile, _atlasFile, _effectSound; // whoever records sets them

private:
    std::string sound_;
};

} // namespace HalvoGameCommon
