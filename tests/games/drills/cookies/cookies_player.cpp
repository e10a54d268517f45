#include "games/drills/cookies/cookies_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Cookies
{

struct CookiesPlayer : PlayerOf<CookiesScene> {
    int calculate() const
    {
        const Problem& problem = scene->getProblem();
        return problem.adds ? problem.first + problem.second : problem.first - problem.second;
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

static const Plays<CookiesPlayer> cookies;

} // namespace HalvoGameCommon::Cookies
