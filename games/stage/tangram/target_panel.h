#pragma once

#include "games/stage/tangram/tangram_board.h"
#include "games/stage/tangram/tangram_piece.h"

namespace HalvoGameCommon::Tangram
{

// For developers: lays a piece on its slot, and adds a row of buttons that move both and show the figure's numbers.
void addTargetControls(Node* parent, Vec2 left, Tangram_slot* slot, Tangram_piece* piece);

} // namespace HalvoGameCommon::Tangram
