#include "app/vesk_transition_in.h"

#include "app/vesk_transition_layer.h"
#include "engine/drawing/file_textures.h"

VeskTransitionIn* VeskTransitionIn::create(float duration, Scene* incoming, const VeskGameInfoCC* info)
{
    return make<VeskTransitionIn>(duration, incoming, info);
}

bool VeskTransitionIn::init(float duration, Scene* incoming, const VeskGameInfoCC* info)
{
    if (!TransitionScene::init(duration, incoming)) return false;
    holderLayer_ = VeskTransitionLayer::create(info);
    addChild(holderLayer_);
    return true;
}

void VeskTransitionIn::onEnter()
{
    constexpr float kRest = 0.5f, kMoment = 0.02f; // in which the card alone is drawn
    TransitionScene::onEnter();
    shownScene_ = getOutgoingScene();
    float width = getContentSize().width, duration = getDuration();
    holderLayer_->setPosition(-width, 0);
    holderLayer_->runAction(act::sequence({
        ease::out(act::moveTo(duration, {0, 0}), 2),
        act::call([this] { shownScene_ = nullptr; }),
        act::delay(kMoment),
        act::call([this] {
            FileTextures::getInstance()->evictHidden();
            shownScene_ = getIncomingScene();
        }),
        act::delay(kRest - kMoment),
        ease::in(act::moveTo(duration, {width, 0}), 2),
        act::call([this] { finish(); }),
    }));
}

void VeskTransitionIn::visitScenes(Renderer& renderer, const Affine& toWorld)
{
    if (shownScene_) shownScene_->visit(renderer, toWorld);
}
