#pragma once

#include "engine/engine.h"
#include "ui/vesk_layer.h"

// Asks how hard the adaptive practice was, in place of the finished game. Only an answer leads on.
class AIPracticeQuizSurveyScene : public VeskLayer
{
public:
    static bool showIfDue(); // false: the child has been asked today
    static Scene* createScene();
    bool init() override;
    void onEnter() override;
    void backKeyPressed() override {}

private:
    void initView();
    Node* createButton(int difficulty);
    void answer(int difficulty);

    Node* popup_ = nullptr;
    bool answersEnabled_ = false;
};
