#include "games/shapes/shape_matching/shape_matching_card.h"
#include "games/shapes/shape_matching/shape_matching_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::ShapeMatching
{

// Takes the uppermost card, which nothing covers.
struct ShapeMatchingPlayer : PlayerOf<ShapeMatchingScene> {
    void move() override
    {
        auto cards = findAll<ShapeMatchingCard>(scene);
        if (!scene->isPlayingMatch() && !cards.empty()) drag(cards.back(), cards.back()->partner);
    }
};

static const Plays<ShapeMatchingPlayer> shapeMatching;

} // namespace HalvoGameCommon::ShapeMatching
