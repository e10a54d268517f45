#include "app/vesk_transition_out.h"

#include "engine/physics/physics_world.h"

VeskTransitionOut* VeskTransitionOut::create(float duration, Scene* next)
{
    return make<VeskTransitionOut>(duration, next);
}

void VeskTransitionOut::onEnter()
{
    TransitionScene::onEnter();
    Scene* game = getOutgoingScene();
    if (auto* world = game->getPhysicsWorld()) world->setAutoStep(false);
    game->runAction(act::sequence(
        {ease::in(act::moveTo(getDuration(), {getContentSize().width, 0}), 2), act::call([this] { finish(); })}));
}

void VeskTransitionOut::visitScenes(Renderer& renderer, const Affine& toWorld)
{
    getIncomingScene()->visit(renderer, toWorld);
    visitWithinEdges(getOutgoingScene(), renderer, toWorld);
}
