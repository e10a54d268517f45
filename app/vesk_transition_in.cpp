#include "app/vesk_transition_in.h"

#include "app/vesk_transition_layer.h"

VeskTransitionIn* VeskTransitionIn::create(float duration, Scene* incoming, const VeskGameInfoCC* info)
{
    return make<VeskTransitionIn>(duration, incoming, info);
}

bool VeskTransitionIn::init(float duration, Scene* incoming, const VeskGameInfoCC* info)
{
    if (!TransitionScene::init(duration, incoming)) return false;
    holderLayer = VeskTransitionLayer::create(info);
    addChild(holderLayer);
    return true;
}

void VeskTransitionIn::onEnter()
{
    constexpr float kRest = 0.5f;
    TransitionScene::onEnter();
    float width = getContentSize().width, duration = getDuration();
    holderLayer->setPosition(-width, 0);
    holderLayer->runAction(act::sequence({
        ease::out(act::moveTo(duration, {0, 0}), 2),
        act::call([this] { showOutgoingScene = false; }),
        act::delay(kRest),
        ease::in(act::moveTo(duration, {width, 0}), 2),
        act::call([this] { finish(); }),
    }));
}

void VeskTransitionIn::visitScenes(Renderer& renderer, const Affine& toWorld)
{
    Scene* shown = showOutgoingScene ? getOutgoingScene() : getIncomingScene();
    if (shown) shown->visit(renderer, toWorld);
}
