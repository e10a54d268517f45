#pragma once

#include <functional>

#include "engine/engine.h"

class ThinkingLoading;

// The interlude as a scene of its own. It builds the next one meanwhile, and lasts at least `minDuration`.
class ThinkingLoadingScene : public Layer
{
public:
    static Scene* createScene(std::function<Scene*()> factory, float minDuration, float fadeDuration);

    void onEnterTransitionDidFinish() override;
    void update(float seconds) override;

private:
    std::function<Scene*()> sceneFactory_;
    Ref<Scene> nextScene_;
    ThinkingLoading* view_ = nullptr;
    float secondsLeft_ = 0, fadeDuration_ = 0;
    bool animationDone_ = false;
};
