#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/shapes/falling_shapes/shape_board.h"

namespace HalvoGameCommon
{
class Onlooker;
}

namespace HalvoGameCommon::FallingShapes
{

class FallingShapes;

// Falling Shapes: the child taps all blocks that fit the question, and those above fall into the gaps.
class FallingShapesScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;

    bool isAsking() const { return stageActive_ && isQuestionShown_; }
    const FallingShapesProblem& getProblem() const { return board_.getLevel().problems[stageIndex_]; }

private:
    void addHalves();
    FallingShapes* addBlock(int number);
    float getPitch() const;
    Vec2 getPlace(const ShapeBoard::Block& block) const;

    void startNewStage();
    void showStart();
    void showQuestion();
    void refill();

    void onTouch(int number);
    void moveDown(int number);
    void checkSolved();
    void onSolve();
    void startNextStage();

    ShapeBoard board_;
    std::map<int, FallingShapes*> blocks_; // one that was found stays until the others have landed
    size_t stageIndex_ = 0;
    bool stageActive_ = false, isQuestionShown_ = false;

    Node* questionPanel_ = nullptr;
    Onlooker* onlooker_ = nullptr;
    Sprite *background_ = nullptr, *backgroundFlipped_ = nullptr;
    Label* questionLabel_ = nullptr;
    SpeakerButton* speakerButton_ = nullptr;
};

} // namespace HalvoGameCommon::FallingShapes
