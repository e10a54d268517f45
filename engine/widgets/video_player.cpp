#include "engine/widgets/video_player.h"

#include <algorithm>
#include <array>

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/drawing/renderer.h"
#include "engine/services/audio_engine.h"
#include "engine/services/files.h"
#include "engine/video/film.h"

namespace engine
{

VideoPlayer* VideoPlayer::create()
{
    return make<VideoPlayer>();
}

VideoPlayer::VideoPlayer() = default;

VideoPlayer::~VideoPlayer()
{
    end();
}

void VideoPlayer::setFileName(const std::string& file)
{
    end();
    file_ = file;
    picture_ = nullptr;
}

// --- Playing. The film begins with the next frame on the stage.

void VideoPlayer::play()
{
    if (state_ == State::paused) return resume();
    end();
    state_ = State::playing;
    send(Event::playing);
}

void VideoPlayer::pause()
{
    if (state_ != State::playing) return;
    state_ = State::paused;
    AudioEngine::getInstance()->pause(sound_);
    send(Event::paused);
}

void VideoPlayer::resume()
{
    if (state_ != State::paused) return;
    state_ = State::playing;
    lastTime_ = Clock::getInstance()->getSeconds();
    AudioEngine::getInstance()->resume(sound_);
    send(Event::playing);
}

void VideoPlayer::stop()
{
    if (state_ == State::stopped) return;
    end();
    send(Event::stopped);
}

void VideoPlayer::begin()
{
    begun_ = true;
    lastTime_ = Clock::getInstance()->getSeconds();
    std::string path = Files::getInstance()->getFullPath(file_);
    film_ = Film::open(path);
    if (!film_) reportMissing("film", file_);
    if (film_ && film_->hasSound()) sound_ = AudioEngine::getInstance()->play(path);
    soundLength_ = AudioEngine::getInstance()->getDuration(sound_);
}

void VideoPlayer::end()
{
    if (sound_ != kNoSound) AudioEngine::getInstance()->stop(sound_);
    sound_ = kNoSound;
    film_ = nullptr;
    begun_ = false;
    played_ = 0;
    state_ = State::stopped;
}

void VideoPlayer::send(Event event)
{
    Ref<VideoPlayer> keep(this);
    if (auto listener = onEvent_) listener(this, event);
}

void VideoPlayer::onEnter()
{
    Widget::onEnter();
    scheduleUpdate();
}

void VideoPlayer::onExit()
{
    end();
    Widget::onExit();
}

void VideoPlayer::update(float)
{
    constexpr double kLongestFrame = 0.5; // the app was in the background, and the sound with it
    if (state_ != State::playing) return;
    if (!begun_) begin();
    auto* clock = Clock::getInstance();
    double now = clock->getSeconds(), passed = now - lastTime_;
    lastTime_ = now;
    played_ += clock->isSimulated() ? passed : std::min(passed, kLongestFrame);

    if (film_ && film_->goTo(played_)) showPicture();
    if (film_ && (played_ < soundLength_ || !film_->isOver(played_))) return;
    end();
    send(Event::completed);
}

// --- The picture

void VideoPlayer::showPicture()
{
    int width = film_->getWidth(), height = film_->getHeight();
    if (picture_) return picture_->update(0, 0, width, height, film_->getPixels());
    auto* texture = new Texture;
    texture->init(width, height, film_->getPixels());
    picture_ = texture;
    texture->release();
}

void VideoPlayer::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    if (!picture_) return;
    auto [width, height] = getContentSize();
    Color color = getShownColor();
    std::array corners{Vertex::at(0, 0, 0, 1, color), Vertex::at(width, 0, 1, 1, color),
                       Vertex::at(width, height, 1, 0, color), Vertex::at(0, height, 0, 0, color)};
    renderer.quads(corners, nodeToWorld, picture_);
}

} // namespace engine
