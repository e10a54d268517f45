#include "games/words/math_kicker/word_kicker_scene.h"
#include "tools/play/player.h"

namespace WordKicker
{

struct KickerPlayer : PlayerOf<WordKickerScene> {
    bool isReady() const override { return Player::isReady() && scene->isInputEnabled(); }

    void move() override { tap(scene->getCards()->getCorrectCard()); }
    bool moveWrong() override
    {
        const auto& cards = scene->getCards()->getCards();
        tap(cards[cards[0] == scene->getCards()->getCorrectCard() ? 1 : 0]);
        return true;
    }
};

static const Plays<KickerPlayer> player;

} // namespace WordKicker
