#pragma once

#include <functional>
#include <string>

#include "engine/widgets/video_player.h"

using MarlopVideoPlayer = VideoPlayer;

// A film as large as the screen lets it be.
class VeskVideoPlayer : public Node
{
public:
    enum ScreenType { fitWidth = 0, fitHeight = 1, fitInside = 2 };

    static VeskVideoPlayer* create();
    void initialize(ScreenType type, Size screenSize, Size videoSize);
    // A film that is missing has ended at once.
    void playVideo(const std::string& path, std::function<void()> whenEnded);
    void handleVideoComplete();
    MarlopVideoPlayer* getVideoView() const { return videoView_; }

protected:
    std::function<void()> completionCallback;

private:
    Ref<MarlopVideoPlayer> videoView_;
};
