#pragma once

#include <map>
#include <string>
#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/boards/hundreds_board/hundreds_problems.h"

namespace HalvoGameCommon::HundredsBoard
{

class PuzzleObject;

// Hundred Board: which number comes before 40? The child finds it on the hundred chart and drags its tile to the slot.
class HundredsBoardScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;
    bool showHint() override;
    void hideHint() override { setHinted(false); }

    const Problem& getProblem() const { return level_.problems[problem_]; }
    bool takesTiles() const { return isOpen_ && !isBusy_; }

private:
    void addBackground();

    void startProblem(float delay);
    void layBoard();
    void showQuestion();
    void showGuide();
    void setHinted(bool hinted);
    PuzzleObject* getRightTile() const { return tiles_[size_t(getProblem().answer - 1)]; }

    bool pickUp(PuzzleObject* tile);
    void markCell(const PuzzleObject* tile);
    void follow(PuzzleObject* tile);
    void judge(PuzzleObject* tile);
    void solve();

    Level level_;
    size_t problem_ = 0;
    bool isFlipped_ = false; // the question is on the left
    bool isOpen_ = false;
    bool isBusy_ = false; // a tile is held, in the slot or falling

    Node* area_ = nullptr;
    Node* board_ = nullptr; // all that goes with the problem
    std::vector<PuzzleObject*> tiles_;
    Sprite *owl_ = nullptr, *slot_ = nullptr;
    SpeakerButton* speakerButton_ = nullptr;
    std::map<std::string, float> voiceParams_;
};

} // namespace HalvoGameCommon::HundredsBoard
