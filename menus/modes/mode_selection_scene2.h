#pragma once

#include "menus/modes/tile_menu.h"

// The earlier main menu. Its tiles for AI practice and the challenges come with the child's level.
class ModeSelectionScene2 : public TileMenu
{
public:
    static Scene* createScene();
    bool init() override;

    void showAIFirstAnimation(); // presents the tile of AI practice, if there is one

    static inline bool tilesHaveDropped = false;

private:
    bool& hasShownEntryAnimation() override { return tilesHaveDropped; }

    float addBottomRow(); // gives its top
    void addRightColumn(float x);

    bool showChallengeTile_ = false;
};
