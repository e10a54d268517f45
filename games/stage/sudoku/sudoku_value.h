#pragma once

#include "games/stage/common/stage_effects.h"

namespace HalvoGameCommon::Sudoku
{

using namespace StageKit;

inline constexpr Color kInk{65, 64, 62};

enum class eNumberIconState { number, icon };

// A value as a numeral or as a picture, around its position.
class Sudoku_value : public Node
{
public:
    bool init(int value);
    void changeNumberIconState(eNumberIconState state);

private:
    Node *label_ = nullptr, *icon_ = nullptr;
};

} // namespace HalvoGameCommon::Sudoku
