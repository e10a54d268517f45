#include "ui/tutorials/vesk_video_player.h"

#include <algorithm>

VeskVideoPlayer* VeskVideoPlayer::create()
{
    return make<VeskVideoPlayer>();
}

void VeskVideoPlayer::initialize(ScreenType type, Size screenSize, Size videoSize)
{
    float byWidth = screenSize.width / videoSize.width, byHeight = screenSize.height / videoSize.height;
    Size size = videoSize * (type == fitWidth    ? byWidth
                             : type == fitHeight ? byHeight
                             : type == fitInside ? std::min(byWidth, byHeight)
                                                 : 0);
    setContentSize(size);
    setAnchorPoint({0.5f, 0.5f});
    videoView_ = MarlopVideoPlayer::create();
    videoView_->setContentSize(size);
    videoView_->setPosition(Vec2(size) / 2);
    videoView_->setEventListener([this](VideoPlayer*, VideoPlayer::Event event) {
        if (event == VideoPlayer::Event::completed) handleVideoComplete();
    });
    addChild(videoView_);
}

void VeskVideoPlayer::playVideo(const std::string& path, std::function<void()> whenEnded)
{
    completionCallback = std::move(whenEnded);
    if (!Files::getInstance()->exists(path)) return handleVideoComplete();
    videoView_->setFileName(path);
    videoView_->play();
}

void VeskVideoPlayer::handleVideoComplete()
{
    if (auto callback = completionCallback) callback();
}
