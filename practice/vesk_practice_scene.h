#pragma once

#include "ui/vesk_layer.h"

// The developers' menu of practices and level tests.
class VeskPracticeScene : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void backKeyPressed() override;

private:
    void addTopBar();
    void addPractices();
    void addLevelTests();
    // Places are measured from the top left of the page.
    void addLarge(const std::string& title, float width, Color color, Vec2 position, std::function<void()> pressed);
    void addSmall(const std::string& name, Color color, Vec2 position, std::function<void()> pressed,
                  bool showsName = true);

    float zoom_ = 1;
    Node* page_ = nullptr;
};
