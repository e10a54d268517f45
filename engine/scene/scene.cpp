#include "engine/scene/scene.h"

#include "engine/physics/physics_world.h"
#include "engine/scene/director.h"

namespace engine
{

Scene::Scene() = default;
Scene::~Scene() = default;

Scene* Scene::create()
{
    return make<Scene>();
}

Scene* Scene::createWithPhysics()
{
    Scene* scene = create();
    scene->physicsWorld_ = PhysicsWorld::create(scene);
    return scene;
}

bool Scene::init()
{
    ignoreAnchor_ = true;
    anchor_ = {0.5f, 0.5f};
    setContentSize(Director::getInstance()->getWinSize());
    return true;
}

} // namespace engine
