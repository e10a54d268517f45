#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// Voice clips spoken one after another; one that is missing is passed over. Add it to the game:
// it falls silent when it leaves the stage.
class ClipChain : public Node
{
public:
    static ClipChain* create() { return make<ClipChain>(); }

    // `done` follows the last clip, unless the chain is stopped or played anew.
    void play(std::vector<std::string> clips, std::function<void()> done = {});
    void stop();
    bool isPlaying() const { return playing_; }

    float pause = 0;                       // between two clips
    std::function<void(int index)> onClip; // as each begins

    void onExit() override;

protected:
    ~ClipChain() override { stop(); }

private:
    static constexpr int kNoVoice = -1;
    void speak(size_t index);
    void goOn(size_t index);

    std::vector<std::string> clips_;
    std::function<void()> done_;
    bool playing_ = false;
    int voice_ = kNoVoice;
    unsigned turn_ = 0; // each stop begins another
};

} // namespace HalvoGameCommon
