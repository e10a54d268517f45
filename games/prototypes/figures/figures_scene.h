#pragma once

#include "app/vesk_game_scene.h"
#include "games/prototypes/figures/figure_wall.h"

namespace Figures
{

// A wall of shapes. A triangle that is tapped goes, and those above fall; other shapes wiggle. It has no end.
class FiguresScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value&) override;
    void handleStart() override {}

    const FigureWall& getWall() const { return wall_; }
    Node* getFigure(size_t block) const { return figures_[block]; } // null once it is gone

private:
    void addFigure(size_t block);
    void fadeOut(size_t block);
    void moveDown(size_t block);
    void wiggleBlock(size_t block);

    FigureWall wall_;
    std::vector<Node*> figures_;
};

} // namespace Figures
