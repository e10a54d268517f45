#pragma once

#include <string>

#include "engine/engine.h"

namespace engine
{
class Skeleton;
}
class MenuTile;

// Lifts the tile of AI practice above the dimmed menu, where a robot welcomes the child. A tap
// puts the tile back and removes the overlay.
class AIFirstOverlay : public Node
{
public:
    // `layout`: how the menu's animations end, as "43cd".
    static AIFirstOverlay* create(MenuTile* tile, const std::string& layout)
    {
        return make<AIFirstOverlay>(tile, layout);
    }
    using Node::init;
    bool init(MenuTile* tile, const std::string& layout);

private:
    void liftTile();
    void showWelcome();
    void onClickedAIFirst();
    void putTileBack();

    MenuTile* tile_ = nullptr;
    Node *tileContainer_ = nullptr, *dim_ = nullptr, *welcome_ = nullptr;
    Skeleton* skeleton_ = nullptr;
    Vec2 tilePlace_;
    std::string layout_;
    bool tapReady_ = false;
};
