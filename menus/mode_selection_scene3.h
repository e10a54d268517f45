#pragma once

#include <string>

#include "menus/modes/tile_menu.h"

namespace engine
{
class Skeleton;
}

// The main menu: a tile for each mode.
class ModeSelectionScene3 : public TileMenu
{
public:
    static Scene* createScene();
    bool init() override;

    static inline bool tilesHaveDropped = false;

private:
    bool& hasShownEntryAnimation() override { return tilesHaveDropped; }
    void onFirstDrawingFinished() override;

    std::string getPicture(const std::string& name) const; // for this layout
    MenuTile* createFramedTile(const std::string& face, Size size, void (*open)());
    MenuTile* createPaintedTile(const std::string& name, Size size, std::function<void()> open);
    MenuTile* createDailyTile();
    MenuTile* createFreeChoiceTile();
    MenuTile* createMonsterTile();
    MenuTile* createBrainPowerTile();
    MenuTile* createAIPracticeTile();
    MenuTile* createMissionTile();

    Skeleton* newBadgeAnimation_ = nullptr;
};
