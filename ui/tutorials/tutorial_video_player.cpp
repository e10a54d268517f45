#include "ui/tutorials/tutorial_video_player.h"

TutorialVideoPlayer* TutorialVideoPlayer::create()
{
    return make<TutorialVideoPlayer>();
}

bool TutorialVideoPlayer::init()
{
    initialize(fitInside, kSize, kSize);
    return true;
}

void TutorialVideoPlayer::setVideoFileName(const std::string& path)
{
    if (Files::getInstance()->exists(path)) fileName_ = path;
}

void TutorialVideoPlayer::playVideo()
{
    VeskVideoPlayer::playVideo(fileName_, completionCallback);
}

void TutorialVideoPlayer::onExitTransitionDidStart()
{
    stopAllActions();
    getVideoView()->removeFromParent();
    VeskVideoPlayer::onExitTransitionDidStart();
}
