#pragma once

#include <memory>
#include <string>

#include "engine/scene/node.h"

namespace engine
{

// Many small pictures from one source. Those in the air stay behind when the
// node moves. The property list's keys, numbers unless told otherwise, with the
// amount they may vary by up and down in a key of the same name + "Variance":
//   particleLifespan      seconds
//   angle, speed          degrees counter-clockwise from the right, points a second
//   sourcePositionx, y    where they begin (rather useful with a variance)
//   startParticleSize, finishParticleSize    points
//   rotationStart, rotationEnd    degrees, clockwise
//   startColorRed, Green, Blue, Alpha, finishColorRed ...    0 to 1
// and without one:
//   textureFileName       text; a picture beside the list, or from the search paths
//   maxParticles          at a time
//   duration              seconds; -1 for ever
//   gravityx, gravityy    points a second, each second
//   additive              true or false: light that adds up
class ParticleSystem : public Node
{
public:
    static ParticleSystem* create(const std::string& plist); // null when missing

    void start(); // afresh
    void stop();  // no new ones; those in the air go on
    bool isActive() const;
    float getLife() const;
    void setAutoRemove(bool remove);

    void onEnter() override;
    void update(float seconds) override;
    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

    ParticleSystem();

protected:
    ~ParticleSystem() override;

private:
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
