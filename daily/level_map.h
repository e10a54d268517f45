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

    int shownLevel = 1, holds = 0;
    Size visibleSize;
    Node *background = nullptr, *island = nullptr, *heading = nullptr;
    Node *lightEffect = nullptr, *hand = nullptr;
    Sprite *backgroundPicture = nullptr, *decoLeft = nullptr, *decoRight = nullptr;
    TitleBar2* titleBar = nullptr;
    std::vector<Tile*> tiles;
};

} // namespace Daily
