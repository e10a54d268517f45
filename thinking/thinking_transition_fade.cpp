#include "thinking/thinking_transition_fade.h"

#include "thinking/thinking_loading.h"

void ThinkingTransitionFade::onEnter()
{
    constexpr float kRate = 2;
    TransitionScene::onEnter();
    auto* cover = make<ThinkingLoading>();
    addChild(cover);

    auto uncover = [this, cover] {
        cover->runAction(
            act::sequence({ease::in(act::fadeOut(getDuration()), kRate), act::call([this] { finish(); })}));
    };
    auto play = [this, cover, uncover] {
        showOutgoingScene_ = false;
        cover->show(uncover);
    };
    cover->setOpacity(0);
    cover->runAction(act::sequence({ease::out(act::fadeIn(getDuration()), kRate), act::call(play)}));
}

void ThinkingTransitionFade::onExit()
{
    TransitionScene::onExit();
    if (onExitCallback) onExitCallback();
}

void ThinkingTransitionFade::visitScenes(engine::Renderer& renderer, const Affine& toWorld)
{
    if (Scene* shown = showOutgoingScene_ ? getOutgoingScene() : getIncomingScene()) shown->visit(renderer, toWorld);
}
