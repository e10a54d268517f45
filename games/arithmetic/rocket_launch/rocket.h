#pragma once

#include <functional>

#include "gamekit/figures/editor_figure.h"

namespace HalvoGameCommon::VavuveVavere
{

// The ground and the rocket on it: rolls in, opens its tank and comes so near that this fills the screen.
// For a left-handed child all comes from the other side, but the rocket itself is not mirrored.
class Rocket : public Node
{
public:
    static constexpr float kTankAside = 391; // from the middle of the window, when it is near

    static Rocket* create(bool leftHanded) { return make<Rocket>(leftHanded); }
    using Node::init;
    bool init(bool leftHanded);

    Node* getHold() const; // for the tanks

    void arrive(std::function<void()> opened);
    void liftAway(Node* fuel, std::function<void()> done); // it is back in its place then
    void launch(std::function<void()> gone);

private:
    void addGround();
    void openDoor(std::function<void()> opened);
    void zoom(bool in, std::function<void()> done);
    void playLater(float seconds, const std::string& effect);

    EditorFigure* figure_ = nullptr;
    Node* ground_ = nullptr;
};

} // namespace HalvoGameCommon::VavuveVavere
