#include <cstdio>

#include "games/drills/nine_monsters/nine_monsters_scene.h"
#include "games/drills/nine_monsters/problem_row.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::NineMonsters
{

// Works out what it reads in the current row.
struct NineMonstersPlayer : PlayerOf<NineMonstersScene> {
    int calculate() const
    {
        std::string text = scene->getRow()->getText();
        int a = 0, b = 0;
        if (std::sscanf(text.c_str(), "%d+%d", &a, &b) == 2) return a + b;
        if (std::sscanf(text.c_str(), "%d−%d", &a, &b) == 2) return a - b;
        if (std::sscanf(text.c_str(), "%d×%d", &a, &b) == 2) return a * b;
        if (std::sscanf(text.c_str(), "%d÷%d", &a, &b) == 2 && b > 0 && a % b == 0) return a / b;
        fail("no child can answer " + text);
    }
    void move() override
    {
        if (scene->isOpen()) answer(calculate());
    }
    bool moveWrong() override
    {
        answer(calculate() + 1);
        return true;
    }
};

static const Plays<NineMonstersPlayer> nineMonsters;

} // namespace HalvoGameCommon::NineMonsters
