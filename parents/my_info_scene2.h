#pragma once

#include "engine/engine.h"
#include "ui/vesk_layer.h"

// What the current child has achieved, and its options. Who opens it has fetched the child's
// history before.
class MyInfoScene2 : public VeskLayer
{
public:
    static Scene* createScene();

    void initUI(bool advanced); // anew

    void onEnter() override;
    void onExit() override;
    void backKeyPressed() override;

private:
    void changeFont();
};
