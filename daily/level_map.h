#pragma once

#include <vector>

#include "daily/map_art.h"
#include "ui/vesk_layer.h"

class TitleBar2;

namespace Daily
{

class Tile;

// A course level as an island, a tile for each unit.
class LevelMap : public VeskLayer
{
public:
    static Scene* createScene(int level); // 0: the child's own, or the lower one that it looked at last

    using VeskLayer::init;
    bool init(int level);
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void backKeyPressed() override;

private:
    void drawIsland(float xOffset);
    void drawLevel();
    void drawNavigation(Node* title);
    void drawDebugUI();
    void decoIn();
    void decoOut();
    void move(int level);

    void tileTapped(const Unit& unit);
    void openUnit(const Unit& unit);

    void drawEffect();
    void logCapture(const Unit& unit) const;
    void unlockNextUnit(const Unit& played, float delay);
    Tile* findNextUnit() const;
    void pointAtNextUnit(float delay);
    void levelUp(float delay);
    void holdTouches(float seconds); // and the back key; holds may overlap

    int shownLevel_ = 1, holds_ = 0;
    Size visibleSize_;
    Node *background_ = nullptr, *island_ = nullptr, *heading_ = nullptr;
    Node *lightEffect_ = nullptr, *hand_ = nullptr;
    Sprite *backgroundPicture_ = nullptr, *decoLeft_ = nullptr, *decoRight_ = nullptr;
    TitleBar2* titleBar_ = nullptr;
    std::vector<Tile*> tiles_;
};

} // namespace Daily
