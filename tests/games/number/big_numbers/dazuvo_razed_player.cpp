#include "games/number/big_numbers/dazuvo_razed_scene.h"
#include "tools/play/player.h"

namespace DazuvoRazed
{

struct WrittenSumsPlayer : PlayerOf<DazuvoRazedScene> {
    void move() override
    {
        answer(scene->getAnswer());
        awaitVerdict();
    }

    bool moveWrong() override
    {
        answer(scene->getAnswer() + 1);
        return true;
    }
};

static const Plays<WrittenSumsPlayer> player;

} // namespace DazuvoRazed
