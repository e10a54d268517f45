#pragma once

#include <memory>

#include "engine/drawing/texture.h"
#include "engine/widgets/widget.h"

namespace engine
{

class Film;

// Plays a packaged film with its sound, without any controls. Also a file that can't
// be decoded "completes", so nobody waits for it.
class VideoPlayer : public Widget
{
public:
    enum class Event { playing = 0, paused = 1, stopped = 2, completed = 3 };

    static VideoPlayer* create();

    void setFileName(const std::string& file);
    void play(); // from the beginning, or on after a pause
    void pause();
    void resume();
    void stop();
    int getPositionMilliseconds() const { return int(played_ * 1000); }
    void setEventListener(std::function<void(VideoPlayer*, Event)> listener) { onEvent_ = std::move(listener); }

    void onEnter() override;
    void onExit() override; // stops it, without an event
    void update(float seconds) override;
    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

    VideoPlayer();

protected:
    ~VideoPlayer() override;

private:
    static constexpr int kNoSound = -1;
    enum class State { stopped, playing, paused };

    void begin();
    void end();
    void showPicture();
    void send(Event event);

    std::string file_;
    State state_ = State::stopped;
    std::unique_ptr<Film> film_;
    Ref<Texture> picture_;
    int sound_ = kNoSound;
    double played_ = 0, lastTime_ = 0, soundLength_ = 0;
    bool begun_ = false;
    std::function<void(VideoPlayer*, Event)> onEvent_;
};

} // namespace engine
