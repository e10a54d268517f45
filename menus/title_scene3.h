#pragma once

#include "ui/vesk_layer.h"

namespace engine
{
class Skeleton;
}

// The home scene: the title, the child's name and GO. So far without its ways to the
// parents, the profiles and another language.
class TitleScene3 : public VeskLayer
{
public:
    static Scene* createScene();

    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void backKeyPressed() override;

    static inline bool _isFirstDrawing = true; // the launch animation is still to be shown
    static inline bool _isLaunchAnimationCompleted = false;

private:
    Skeleton* addTitle(const std::string& part, int z);
    void drawNameButton();
    void drawGoButton();
    void playLaunchAnimation();

    Skeleton *backSkeleton = nullptr, *frontSkeleton = nullptr;
};
