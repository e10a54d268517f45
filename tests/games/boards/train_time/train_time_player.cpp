#include "games/boards/train_time/train.h"
#include "games/boards/train_time/train_time_card.h"
#include "games/boards/train_time/train_time_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::TrainTime
{

struct TrainTimePlayer : PlayerOf<TrainTimeScene> {
    void move() override { lay(true); }
    bool moveWrong() override { return lay(false); }

    bool lay(bool rightly)
    {
        if (!scene->isOpen()) return false;
        for (TrainTimeCard* slot : scene->getTrain()->getSlots())
            for (TrainTimeCard* card : scene->getDeck()) {
                if (slot->isMatch() || (card->getCardNumber() == slot->getCardNumber()) != rightly) continue;
                drag(card, slot);
                wait(0.4f);
                return true;
            }
        return false;
    }
};

static const Plays<TrainTimePlayer> trainTime;

} // namespace HalvoGameCommon::TrainTime
