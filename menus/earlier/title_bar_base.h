#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class VeskGameScene;

// A bar for developers above a game: back, and on to the next problem.
class TitleBarBase : public Node
{
public:
    static TitleBarBase* create();
    bool init() override;

    VeskGameScene* gameScene = nullptr;

private:
    void addButton(const std::string& title, float x, std::function<void()> pressed);
};
