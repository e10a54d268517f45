#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

// A caught monster in its jar, before turning rays. Its position is the middle of the jar.
class MonsterJar : public Node
{
public:
    static MonsterJar* createForResult(const std::string& monsterId);
    // Comes down on its rope over the running scene, dangles and is pulled up and away: 4 s. The
    // monster wears the icon of its category.
    static void showOverScene(const std::string& category, std::function<void()> done);

private:
    void addRays(float turnSeconds);
    void addGlass(bool ropeOverGlow);
    Node* addWigglingMonster(const std::string& category);
};
