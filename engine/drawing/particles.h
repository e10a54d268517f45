#pragma once

#include <memory>
#include <string>

#include "engine/scene/node.h"

namespace engine
{

// Many small pictures from one source, described by a property list.
class ParticleSystem : public Node
{
public:
    static ParticleSystem* create(const std::string& plist); // null when missing

    void start(); // afresh
    void stop();  // no new ones; those in the air go on
    bool isActive() const;
    float getLife() const;
    void setStartColor(Color color);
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
