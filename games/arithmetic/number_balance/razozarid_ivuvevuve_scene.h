#pragma once

#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/arithmetic/number_balance/equations.h"

namespace engine
{
class OneFingerListener;
}

namespace HalvoGameCommon::RazozaridIvuvevuve
{

class Board;
class Box;
class Scale;
class Slot;

// Number Balance: a scale with a sum or a number on each plate. The child moves numbers and signs until both weigh the
// same.
class RazozaridIvuvevuveScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleResume() override { cancelDrag(); }
    bool showHint() override;
    void hideHint() override;
    void update(float) override;

    const ProblemStruct& getProblem() const { return problems_[problem_]; }
    const Board* getBoard() const { return board_; }
    bool takesTouches() const;

private:
    void setProblem();
    void layOut();

    bool pickUp(Touch* touch);
    void drag(Touch* touch);
    void land(Slot* slot);
    void letGo();
    void cancelDrag();
    Box* endDrag();

    void checkAnswer(const Tokens& plates, bool quietly);
    void awaitRest();
    void goOn();

    std::vector<ProblemStruct> problems_;
    size_t problem_ = 0;
    bool isOpen_ = false;

    Scale* balance_ = nullptr;
    Board* board_ = nullptr;
    Box* dragged_ = nullptr;
    engine::OneFingerListener* listener_ = nullptr;
};

} // namespace HalvoGameCommon::RazozaridIvuvevuve
