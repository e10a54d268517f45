#pragma once

#include "ui/vesk_layer.h"

// Offers a test for each level.
class DailyLevelFindScene : public VeskLayer
{
public:
    static Scene* createScene();

    bool init() override;
    void onEnter() override;
    void backKeyPressed() override;

private:
    Node* createTestButton(int level) const;
    static void runLevelTest(int level);
};
