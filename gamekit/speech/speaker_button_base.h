#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/widgets/widget.h"
#include "gamekit/speech/clip_chain.h"

namespace HalvoGameCommon
{

struct SpeakerPlayInfo {
    std::string ttsText;   // plain or SSML
    std::string voiceName; // a file, or an event when there are parameters
    std::map<std::string, float> voiceParams;
};

// Says something when it is tapped, or once by itself, and looks pressed until it has ended.
class SpeakerButtonBase : public Widget
{
public:
    // What to say; the last one counts.
    void setTTSInfo(const std::string& text);
    void setTTSCardinalNumber(int number);
    void setVoiceSoundInfo(const std::string& name, const std::map<std::string, float>& parameters = {});
    void setVoiceSoundChain(const std::vector<std::string>& clips); // one after another
    void setVoiceSoundCardinalNumber(int number);
    const SpeakerPlayInfo& getPlayInfo() const { return info_; }

    void setAutoPlayWithStart(bool on) { autoPlayWithStart_ = on; }
    void setBgmVolumeDownOnPlay(bool on) { turnsMusicDown_ = on; }
    void setOnClicked(std::function<void()> callback) { onClicked_ = std::move(callback); }
    void setOnStopped(std::function<void()> callback) { onStopped_ = std::move(callback); }
    void setOnSoundFinished(std::function<void(bool spoken)> callback) { onSoundFinished_ = std::move(callback); }

    void play() { start(false); }
    void autoPlayWithStart(); // once after each setAutoPlayWithStart(true)
    void stop();
    void reset();
    bool isPlaying() const { return playing_; }

    bool init() override;
    void onExit() override;

protected:
    ~SpeakerButtonBase() override;

    enum class Look { normal, pressed, disabled };
    virtual void show(Look look) = 0;

    void onPressStateChangedToNormal() override;
    void onPressStateChangedToPressed() override;
    void onPressStateChangedToDisabled() override;

private:
    static constexpr int kNoVoice = -1;
    enum class Source { tts, clips, event };
    static SpeakerButtonBase* speaking_; // one is heard at a time: the next ends it

    void change(Look look);
    void start(bool alertOnFailure);
    void speak(bool alertOnFailure, std::function<void(bool)> done);
    void playVoice(std::function<void(bool)> done);
    void finish(bool spoken);
    void silence();
    void showWaiting(bool isWaiting);
    void turnMusicDown();
    void restoreMusic();

    SpeakerPlayInfo info_;
    Source source_ = Source::tts;
    bool autoPlayWithStart_ = false, playing_ = false, turnsMusicDown_ = false, musicIsDown_ = false;
    float savedVolume_ = 1;
    int voiceId_ = kNoVoice;
    std::vector<std::string> clips_; // at least one, if they are the source
    Node* waitingSign_ = nullptr;
    Ref<ClipChain> chain_ = ClipChain::create();
    std::function<void()> onClicked_, onStopped_;
    std::function<void(bool)> onSoundFinished_;
    Look look_ = Look::normal;
    std::shared_ptr<int> turn_; // renewed by each start, so the end of an older sound means nothing
};

} // namespace HalvoGameCommon
