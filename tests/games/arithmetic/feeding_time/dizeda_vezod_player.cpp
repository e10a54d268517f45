#include "games/arithmetic/feeding_time/dizeda_vezod_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::DizedaVezod
{

struct DizedaVezodPlayer : PlayerOf<DizedaVezodScene> {
    void move() override
    {
        if (scene->isOpen()) choose(int(scene->getAnswer()));
    }

    bool moveWrong() override
    {
        waitUntil([this] { return scene->isOpen(); }, "the bubbles are there");
        choose((int(scene->getAnswer()) + 1) % 3);
        return true;
    }

    void choose(int sign)
    {
        tap("#bubble" + std::to_string(sign));
        awaitVerdict();
    }
};

static const Plays<DizedaVezodPlayer> dizedaVezod;

} // namespace HalvoGameCommon::DizedaVezod
