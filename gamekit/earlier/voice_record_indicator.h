#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// Bars that move with a voice. They breathe while they wait for one, and may decide by
// themselves when a child has begun and ended to speak. Loudness goes from 0 to 10000.
class VoiceRecordIndicator : public Node
{
public:
    // Nine bars of one picture, of which `insets` stretches, spread over the width.
    static VoiceRecordIndicator* create(const std::string& image, const Rect& insets, float width, float maxHeight,
                                        float shownHeight);
    // A bar a picture, side by side
    static VoiceRecordIndicator* create(const std::vector<std::string>& images, float gap, float maxHeight,
                                        float restHeight);

    void showIndicator();
    void showIndicatorWithAnimation(std::function<void()> done); // from the middle outwards
    void hideIndicator();

    void startAutoStart(std::function<void()> onStarted);
    // `onStopped`: after the voice, or after that many seconds without any (0: wait for ever).
    void startAutoStartStop(float seconds, std::function<void()> onStarted, std::function<void()> onStopped);
    void onAmplitude(int loudness);
    void onRecordStopped();

    void update(float seconds) override;

private:
    static constexpr int kRings = 5; // from the middle outwards
    struct Bar {
        NineSlice* picture;
        int ring;
        float rest;                 // the picture's height
        float from, to;             // heights
        float duration, passed = 0; // 0: still
    };
    enum class Voice { none, heard, speaking, fading };

    void addBar(NineSlice* picture, float x, int ring);
    void resetSoundBar();
    void breathe();
    void ripple();
    void start(float seconds, std::function<void()> onStarted, std::function<void()> onStopped);
    void listen(int loudness);
    void stopWhenSilent();
    void stopIn(float seconds, const char* reason);

    Node* bars_ = nullptr;
    std::vector<Bar> list_;
    float maxHeight_ = 0, minHeight_ = 10, shownHeight_ = 0;
    bool breathing_ = false, rippling_ = false, opening_ = false;
    int loudness_ = 0;
    std::array<int, kRings> shown_{}; // each ring is a step behind the one within it

    Voice voice_ = Voice::none;
    bool automatic_ = false, stopsItself_ = false, listening_ = false;
    float patience_ = 0;
    int loudest_ = 0;
    std::function<void()> onStarted_, onStopped_;
};

} // namespace HalvoGameCommon
