#pragma once

#include <functional>
#include <string>
#include <vector>

#include "ui/tutorials/vesk_video_player.h"

// Follows a film and says which line belongs to it now. The listener shows it, on this
// node if it likes: its children go with the line.
class Subtitle : public Node
{
public:
    struct SubtitleStruct {
        float start, end; // seconds
        std::string text;
    };

    static Subtitle* create();

    // Numbered cues, each with "00:01:02,500 --> 00:01:05,000" and a line of text.
    void setFileName(const std::string& path);
    void setVideoView(MarlopVideoPlayer* view) { videoView_ = view; }
    // 1 and a line to show, 0 and "" to hide it.
    void setStatusListener(std::function<void(int, std::string)> listener) { statusListener_ = std::move(listener); }
    void start(); // again after leaving the stage
    static float getSecondFromTimeCode(const std::string& code);

    void onExit() override;

private:
    void poll();
    void show(const std::string& text);

    std::function<void(int, std::string)> statusListener_;
    Ref<MarlopVideoPlayer> videoView_;
    std::vector<SubtitleStruct> entries_;
    std::string currentText_;
};
