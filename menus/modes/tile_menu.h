#pragma once

#include "ui/vesk_layer.h"

class MenuTile;

// The frame of a main menu: the bar with the child's name, and under it a block of tiles that
// fall into place the first time.
class TileMenu : public VeskLayer
{
public:
    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void backKeyPressed() override;

protected:
    virtual bool& hasShownEntryAnimation() = 0; // since the app was launched
    virtual void onFirstDrawingFinished() {}

    Rect addTile(MenuTile* tile, const std::string& name, Vec2 bottomLeft); // gives where it lies
    void fitTiles(Size margins);                                            // after the last one

    bool isNarrow = false;
    Node* tileContainer = nullptr;
};
