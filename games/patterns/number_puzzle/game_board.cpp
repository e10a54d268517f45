/*
 * Shows a worksheet's picture with a slot on it for each piece, and finds a slot by its motif. The
 * slots can be hidden and faded as a group, which the scene uses when it changes boards.
 */
#include "games/patterns/number_puzzle/game_board.h"

#include "gamekit/simple_util.h"
#include "games/patterns/number_puzzle/wooden_puzzle_depot.h"
#include "ui/place.h"

namespace HalvoGameCommon::woodenpuzzles
{

GameBoard* GameBoard::create(const BoardData& data, const std::vector<std::string>& missing)
{
    return make<GameBoard>(data, missing);
}

bool GameBoard::init(const BoardData& data, const std::vector<std::string>& missing)
{
    auto* picture = Sprite::create(WoodenPuzzleDepot::getUIPath(data.picture));
    // The board takes the picture's size before anything is placed, because getMiddle depends on
    // it.
    setContentSize(picture->getContentSize());
    place(this, picture, getMiddle(this));
    for (const PieceData& piece : data.pieces) {
        slots_.push_back(place(this, WoodSlot::create(data.skin, piece), piece.position));
        if (!SimpleUtil::vectorIn(missing, piece.motif)) slots_.back()->fill();
    }
    return true;
}

WoodSlot* GameBoard::getSlot(const std::string& motif) const
{
    auto found = std::ranges::find(slots_, motif, &WoodSlot::getMotif);
    return found == slots_.end() ? nullptr : *found;
}

void GameBoard::hideSlots()
{
    // Only the opacity changes: a hidden slot keeps its state and getSlot still finds it.
    for (WoodSlot* slot : slots_) slot->setOpacity(0);
}

void GameBoard::fadeSlotsTo(int opacity)
{
    for (WoodSlot* slot : slots_) slot->runAction(act::fadeTo(0.2f, opacity));
}

} // namespace HalvoGameCommon::woodenpuzzles
