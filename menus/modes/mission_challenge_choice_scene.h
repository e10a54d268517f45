#pragma once

#include "ui/vesk_layer.h"

// Two tiles: the missions, and the challenges for a child who has come far enough.
class MissionChallengeChoiceScene : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnter() override;
    void backKeyPressed() override;

private:
    void initView();
};
