#pragma once

#include "ui/tutorials/vesk_video_player.h"

// Plays one tutorial film and tells when it is over.
class TutorialVideoPlayer : public VeskVideoPlayer
{
public:
    static constexpr Size kSize{1219, 927};

    static TutorialVideoPlayer* create();
    bool init() override;

    void setVideoFileName(const std::string& path); // a missing file changes nothing
    void playVideo();                               // without a film it is over at once
    using VeskVideoPlayer::completionCallback;

    void onExitTransitionDidStart() override;

private:
    std::string fileName_;
};
