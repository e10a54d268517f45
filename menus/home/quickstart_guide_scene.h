#pragma once

#include "ui/vesk_layer.h"

namespace engine
{
class Scene;
}
class VeskVideoPlayer;

// The film that shows a parent how to start. No back key ends it, only the button.
class QuickstartGuideScene : public VeskLayer
{
public:
    // Where it was opened, and where it leads back to.
    enum EnterPhase { titlePage = 0, parentPage = 1 };

    static Scene* createScene(EnterPhase phase);
    static QuickstartGuideScene* create();
    bool init() override;

    void onComplete();
    void backKeyPressed() override {}
    void onEnter() override;

    static EnterPhase _enterPhase;

private:
    static void log(const std::string& event);
    void leave(const std::string& event);

    VeskVideoPlayer* videoView_ = nullptr;
    bool left_ = false;
};
