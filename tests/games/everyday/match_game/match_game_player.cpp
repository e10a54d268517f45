#include "games/everyday/match_game/match_game_card.h"
#include "games/everyday/match_game/match_game_scene.h"
#include "tools/play/player.h"

namespace MatchGame
{

struct MatchGamePlayer : PlayerOf<MatchGameScene> {
    Film getFilm() const override { return {.moves = 4}; }
    void move() override
    {
        if (!scene->awaitsPick()) return;
        MatchGameCard* first = scene->getFirstCard();
        for (auto* card : findAll<MatchGameCard>(scene))
            if (!card->isFaceUp() && (!first || card->getValue() == first->getValue())) return tap(card);
    }
};

static const Plays<MatchGamePlayer> matchGame;

} // namespace MatchGame
