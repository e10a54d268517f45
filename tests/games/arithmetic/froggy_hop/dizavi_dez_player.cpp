#include "games/arithmetic/froggy_hop/dizavi_dez_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::DizaviDez
{

struct DizaviDezPlayer : PlayerOf<DizaviDezScene> {
    void hopTo(int number)
    {
        tap("#pad" + std::to_string(number));
        awaitVerdict();
    }
    void move() override
    {
        if (scene->isOpen()) hopTo(scene->getProblem().firstOperand * scene->getProblem().secondOperand);
    }
    bool moveWrong() override
    {
        waitUntil([&] { return scene->isOpen(); }, "the pads can be touched");
        hopTo(scene->getProblem().wrongAnswers[0]);
        return true;
    }
};

static const Plays<DizaviDezPlayer> dizaviDez;

} // namespace HalvoGameCommon::DizaviDez
