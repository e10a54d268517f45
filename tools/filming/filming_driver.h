#pragma once

#include "gamekit/guides/click_hand.h"
#include "tools/play/driver.h"

class FilmFile;

// Films what it drives. A hand shows each touch, at a pace that small children can follow.
class FilmingDriver : public Driver
{
public:
    FilmingDriver(std::unique_ptr<engine::Application> app, const Options& options, FilmFile& film);

    void startCamera();

    bool approach(engine::Vec2 point) override;
    void press(engine::Vec2 point, int finger = 0) override;
    void moveTo(engine::Vec2 point, int finger = 0) override;
    void release(int finger = 0) override;

private:
    void frame() override;
    void takePicture();
    float getHaste() const;
    void turnHand(bool isDown);

    FilmFile& film_;
    engine::Ref<HalvoGameCommon::ClickHand> hand_;
    engine::Vec2 fingertip_;
    bool isFilming_ = false, isDown_ = false;
    int touches_ = 0;
    int frames_ = 0, framesHeld_ = 0; // in all; since the hand has pressed or let go
};
