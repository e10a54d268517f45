#pragma once

#include <memory>
#include <string>

#include "engine/action/action.h"

namespace engine
{

// The animations of an editor scene, run as an action on any node: it finds what
// it moves in that node and below. It never ends by itself, but stops writing after
// its last frame.
class Timeline : public Action
{
public:
    static Timeline* load(const std::string& file); // null when missing

    void play(const std::string& animation, bool loop);
    void playFrames(int from, int to, bool loop);
    void playAll(bool loop) { playFrames(0, getLastFrame(), loop); }
    void showFrame(int frame); // and stand still there

    bool hasAnimation(const std::string& animation) const;
    int getStartFrame(const std::string& animation) const;
    int getEndFrame(const std::string& animation) const;
    int getLastFrame() const; // of all
    float getSpeed() const;   // times 60 frames a second
    void setSpeed(float speed);

    void start(Node* target) override;
    float step(float seconds) override;
    void stop() override;
    Action* clone() const override;

    Timeline();

protected:
    ~Timeline() override;

private:
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
