#pragma once

#include "gamekit/halvo_game_info.h"
#include "games/patterns/number_puzzle/ordered_puzzle_scene.h"

namespace HalvoGameCommon
{

class NumberPuzzleInfo : public GameInfo<woodenpuzzles::OrderedPuzzleScene>
{
public:
    using GameInfo::GameInfo;
    std::vector<std::string> enumerateLevelIDs() const override;
    std::string checkDataSheet() const override;
};

// The same game for a sheet of letters. This app doesn't offer it.
class AlphabetPuzzleInfo : public NumberPuzzleInfo
{
public:
    AlphabetPuzzleInfo() : NumberPuzzleInfo("AlphabetPuzzle") {}
};

} // namespace HalvoGameCommon
