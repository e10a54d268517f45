#include "gamekit/speech/clip_chain.h"

#include <utility>

#include "audio/halvo_game_sound_manager.h"
#include "ui/run_after.h"

namespace HalvoGameCommon
{

void ClipChain::play(std::vector<std::string> clips, std::function<void()> done)
{
    stop();
    clips_ = std::move(clips);
    done_ = std::move(done);
    playing_ = true;
    speak(0);
}

void ClipChain::speak(size_t index)
{
    Ref<ClipChain> keep(this);
    if (index == clips_.size()) {
        playing_ = false;
        if (auto done = std::exchange(done_, nullptr)) done();
        return;
    }
    unsigned turn = turn_;
    if (auto begins = onClip) begins(int(index));
    if (turn != turn_) return;

    auto ended = [this, index](int, const std::string&) { goOn(index + 1); };
    int voice = HalvoGameSoundManager::getInstance()->playVoiceSound(clips_[index], false, 1, 1, ended);
    if (voice != kNoVoice) voice_ = voice; // else the next one speaks already
}

void ClipChain::goOn(size_t index)
{
    voice_ = kNoVoice;
    if (pause <= 0 || index == clips_.size()) return speak(index);
    runAfter(this, pause, [this, index] { speak(index); });
}

void ClipChain::stop()
{
    ++turn_;
    done_ = nullptr;
    if (!std::exchange(playing_, false)) return;
    stopAllActions();
    HalvoGameSoundManager::getInstance()->stopVoice(std::exchange(voice_, kNoVoice));
}

void ClipChain::onExit()
{
    stop();
    Node::onExit();
}

} // namespace HalvoGameCommon
