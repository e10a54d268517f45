#include "games/patterns/little_farm/animal_panel.h"
#include "games/patterns/little_farm/little_farm_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::LittleFarm
{

struct LittleFarmPlayer : PlayerOf<LittleFarmScene> {
    using State = LittleFarmScene::State;

    void move() override
    {
        if (scene->getState() == State::answering) return tapCard(true);
        if (scene->getState() != State::waiting) return;
        wait(1);
        tap("#start");
    }

    bool moveWrong() override
    {
        if (scene->getState() == State::waiting) move();
        waitUntil([this] { return scene->getState() == State::answering; }, "the cards come", 60);
        tapCard(false);
        return true;
    }

    void tapCard(bool correct) { tap(*std::ranges::find(scene->getCards(), correct, &AnimalPanel::isCorrect)); }
};

static const Plays<LittleFarmPlayer> littleFarm;

} // namespace HalvoGameCommon::LittleFarm
