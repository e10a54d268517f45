#pragma once

#include <gtest/gtest.h>

#include "engine/base/clock.h"
#include "engine/drawing/image.h"
#include "engine/drawing/texture.h"
#include "engine/scene/director.h"
#include "engine/scene/events.h"

namespace engine
{

// A running scene without a window, fingers to touch it with, and a clock that
// moves only with its frames.
class Stage : public testing::Test
{
protected:
    void SetUp() override
    {
        Clock::getInstance()->simulate(0);
        scene = Scene::create();
        director()->runScene(scene);
        frame();
    }

    void TearDown() override
    {
        fingers_.clear();
        scene = nullptr;
        director()->reset();
        Clock::getInstance()->useRealTime();
    }

    static Director* director() { return Director::getInstance(); }

    static void frame(float seconds = 1 / 60.f)
    {
        Clock::getInstance()->advance(seconds);
        director()->runFrame(seconds);
    }

    static void frames(float seconds)
    {
        for (int i = 0; i < int(seconds * 60); ++i) frame();
    }

    void press(Vec2 at, int id = 0)
    {
        fingers_[id] = Touch::create(id, at);
        dispatch(EventDispatcher::Phase::began, id);
    }

    // In steps of a frame each.
    void moveTo(Vec2 to, int steps = 1, int id = 0)
    {
        Vec2 from = fingers_[id]->getLocation();
        for (int i = 1; i <= steps; ++i) {
            frame();
            report(from.lerp(to, float(i) / float(steps)), id);
        }
    }

    void report(Vec2 at, int id = 0)
    {
        fingers_[id]->moveTo(at);
        dispatch(EventDispatcher::Phase::moved, id);
    }

    void lift(int id = 0) { dispatch(EventDispatcher::Phase::ended, id); }
    void cancel(int id = 0) { dispatch(EventDispatcher::Phase::cancelled, id); }

    void tap(Vec2 at)
    {
        press(at);
        lift();
    }

    static std::string picture(int width, int height)
    {
        std::string name = std::to_string(width) + "x" + std::to_string(height) + ".png";
        TextureCache::getInstance()->add(Image::create(width, height), name);
        return name;
    }

    Ref<Scene> scene;

private:
    void dispatch(EventDispatcher::Phase phase, int id)
    {
        director()->getEventDispatcher()->dispatchTouches(phase, {fingers_[id].get()});
    }

    std::map<int, Ref<Touch>> fingers_;
};

inline std::ostream& operator<<(std::ostream& out, Vec2 v)
{
    return out << "(" << v.x << ", " << v.y << ")";
}

inline std::ostream& operator<<(std::ostream& out, Size s)
{
    return out << s.width << " x " << s.height;
}

} // namespace engine
