#include "gamekit/input_lock.h"
#include "games/number/missing_number/missing_number_scene.h"
#include "tools/play/player.h"

namespace MissingNumber
{

struct MissingNumberPlayer : PlayerOf<MissingNumberScene> {
    bool isReady() const override
    {
        return Player::isReady() && !HalvoGameCommon::isInputLocked(scene) && !scene->getCards()->isBusy();
    }

    bool layCard(bool right)
    {
        const Egg::Slot* slot = scene->getQuestion()->getOpenSlot();
        if (!slot) return false;
        for (NumberCard* card : scene->getCards()->getCards()) {
            if ((card->getNumberString() == slot->card->getNumberString()) != right) continue;
            drag(card, slot->picture);
            return true;
        }
        return false;
    }

    void move() override { layCard(true); }
    bool moveWrong() override { return layCard(false); }
};

static const Plays<MissingNumberPlayer> player;

} // namespace MissingNumber
