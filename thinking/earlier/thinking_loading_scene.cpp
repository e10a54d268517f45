#include "thinking/earlier/thinking_loading_scene.h"

#include "engine/scene/transition.h"
#include "thinking/thinking_loading.h"
#include "ui/place.h"

Scene* ThinkingLoadingScene::createScene(std::function<Scene*()> factory, float minDuration, float fadeDuration)
{
    auto* layer = make<ThinkingLoadingScene>();
    layer->sceneFactory_ = std::move(factory);
    layer->secondsLeft_ = minDuration;
    layer->fadeDuration_ = fadeDuration;
    layer->addChild(layer->view_ = make<ThinkingLoading>());
    layer->scheduleUpdate();
    return createSceneWith(layer, "ThinkingLoadingScene");
}

void ThinkingLoadingScene::onEnterTransitionDidFinish()
{
    Layer::onEnterTransitionDidFinish();
    view_->show([this] { animationDone_ = true; }, false);
    nextScene_ = sceneFactory_();
}

void ThinkingLoadingScene::update(float seconds)
{
    secondsLeft_ -= seconds;
    if (!nextScene_ || !animationDone_ || secondsLeft_ >= 0) return;
    Director::getInstance()->replaceScene(engine::transition::fade(fadeDuration_, nextScene_));
    nextScene_ = nullptr;
    unscheduleUpdate();
}
