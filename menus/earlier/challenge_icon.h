#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace engine
{
class Button;
}

// Something to play in the daily challenge: a picture that drops in, and around it a turning
// ring. Its origin is the picture's middle; it is hidden at first.
class ChallengeIcon : public Node
{
public:
    static ChallengeIcon* create(const std::string& picture, std::function<void()> tapped);
    using Node::init;
    bool init(const std::string& picture, std::function<void()> tapped);

    void setTitle(const std::string& title);     // on the picture
    void setCaption(const std::string& caption); // under it; comes with the ring

    void drop();
    void showRing();
    void check(); // stands there as done
    void flyAway();

private:
    Button* button = nullptr;
    Sprite* ring = nullptr;
    Node* caption_ = nullptr;
};
