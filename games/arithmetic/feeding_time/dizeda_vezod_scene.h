#pragma once

#include <array>
#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/arithmetic/feeding_time/comparisons.h"

namespace HalvoGameCommon
{
class EditorFigure;
class IdleTimer;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::DizedaVezod
{

class Animal;
class Leaf;

// Feeding Time: which leaf has more? The child touches the bubble with the right sign, and the animal eats the greater
// side.
class DizedaVezodScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;
    bool showHint() override;
    void hideHint() override;

    Sign getAnswer() const { return problems_[problem_].getAnswer(); }
    bool isOpen() const { return isOpen_; }

private:
    void addPond();
    void addBubbles();

    void setProblem();
    void ask();
    void nudge();
    void showChoice(bool visible);

    bool onTouchBegan(Touch* touch);
    void miss(Sign sign);
    void solve();
    void close();

    void answerSeq();
    void showAnswer();
    void eatGreaterSide();
    void eatBothSides();
    void clearAway();
    void goOn();

    std::vector<ProblemStruct> problems_;
    size_t problem_ = 0;
    bool isOpen_ = false;

    Node* pond_ = nullptr;
    Node* stage_ = nullptr; // what belongs to one problem
    Node* questionMark_ = nullptr;
    Node* hint_ = nullptr;
    Node* sign_ = nullptr;   // the chosen one
    Node* result_ = nullptr; // holds it, and both amounts
    Animal* animal_ = nullptr;
    std::array<Leaf*, 2> leaves_{};
    std::array<EditorFigure*, 3> bubbles_{};
    IdleTimer* idle_ = nullptr;
};

} // namespace HalvoGameCommon::DizedaVezod
