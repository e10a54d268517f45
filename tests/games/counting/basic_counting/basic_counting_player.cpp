#include "games/counting/basic_counting/basic_counting_card.h"
#include "games/counting/basic_counting/basic_counting_object.h"
#include "games/counting/basic_counting/basic_counting_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::BasicCounting
{

struct BasicCountingPlayer : PlayerOf<BasicCountingScene> {
    Film getFilm() const override { return {.problems = 2}; }
    bool choose(bool right)
    {
        int count = int(findAll<BasicCountingObject>(scene).size());
        for (auto* card : findAll<BasicCountingCard>(scene)) {
            if ((card->getNum() == count) != right) continue;
            tap(card->convertToWorldSpace({}));
            return true;
        }
        return false;
    }
    void move() override
    {
        if (scene->isOpen()) choose(true);
    }
    bool moveWrong() override { return choose(false); }
};

static const Plays<BasicCountingPlayer> basicCounting;

} // namespace HalvoGameCommon::BasicCounting
