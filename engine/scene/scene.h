#pragma once

#include "engine/scene/node.h"

namespace engine
{

class PhysicsWorld;

// What the director shows, one at a time.
class Scene : public Node
{
public:
    static Scene* create();
    static Scene* createWithPhysics();
    bool init() override;

    // Null unless the scene was made with physics.
    PhysicsWorld* getPhysicsWorld() const { return physicsWorld_; }

    Scene();

protected:
    ~Scene() override;

private:
    Ref<PhysicsWorld> physicsWorld_;
};

} // namespace engine
