#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/action/action.h"

namespace engine
{

class Node;

// A tree of nodes laid out in a ".csb" file, and the timelines that move it.
class EditorScene
{
public:
    // A fresh tree each call; null when the file is missing or broken.
    static Node* load(const std::string& file);
};

// The timelines of such a file, run as an action on any node: it finds what it
// moves in that node and below. It never ends by itself, but stops writing after
// its last frame.
class Timeline : public Action
{
public:
    static Timeline* load(const std::string& file); // null when missing

    void play(const std::string& animation, bool loop);
    void playFrames(int from, int to, bool loop);
    void playAll(bool loop) { playFrames(0, getDuration(), loop); }
    void showFrame(int frame); // and stand still there

    bool hasAnimation(const std::string& animation) const;
    int getStartFrame(const std::string& animation) const;
    int getEndFrame(const std::string& animation) const;
    int getDuration() const; // the last frame of all
    float getSpeed() const;  // times 60 frames a second
    void setSpeed(float speed);
    int getCurrentFrame() const;
    void setEndCallback(const std::string& animation, std::function<void()> callback);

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
