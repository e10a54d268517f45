#pragma once

#include <memory>

#include "engine/widgets/widget.h"

namespace engine
{

// Plays a packaged film with its sound. Also a file that can't be decoded
// "completes", so nobody waits for it.
class VideoPlayer : public Widget
{
public:
    enum class Event { playing = 0, paused = 1, stopped = 2, completed = 3 };

    static VideoPlayer* create();

    void setFileName(const std::string& file);
    void play();
    void pause();
    void resume();
    void stop();
    int getPositionMilliseconds() const;
    void setKeepAspectRatio(bool keep) { keepAspect_ = keep; }
    void setEventListener(std::function<void(VideoPlayer*, Event)> listener) { onEvent_ = std::move(listener); }

    void onExit() override;
    void update(float seconds) override;
    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

    VideoPlayer();

protected:
    ~VideoPlayer() override;

private:
    struct Film;
    std::unique_ptr<Film> film_;
    bool keepAspect_ = false;
    std::function<void(VideoPlayer*, Event)> onEvent_;
};

} // namespace engine
