#pragma once

#include "app/vesk_game_scene.h"

namespace HalvoGameCommon
{
class HalvoGameScene;
}

// A kit game among the app's own. It finds its problems, starts and quits by itself.
class VeskGameSceneBridge : public VeskGameScene
{
public:
    static VeskGameSceneBridge* createScene(HalvoGameCommon::HalvoGameScene* kitScene);

    bool init() override { return Layer::init(); }
    void prepareNewGameWithLevel(const Json::Value&) override {}
    void handleStart() override {}
    void handlePause() override;
    void handleResume() override;
    bool showHint() override;
    void hideHint() override;

private:
    HalvoGameCommon::HalvoGameScene* kitScene_ = nullptr;
};
