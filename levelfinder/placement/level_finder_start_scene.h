#pragma once

#include "engine/engine.h"

namespace LevelFinder
{

// Lies over the placement test, and keeps touches from it, until the child starts it.
class LevelFinderStartScene : public Node
{
public:
    bool init() override;

private:
    void animationJumpUp();

    Node* card_ = nullptr;
};

} // namespace LevelFinder
