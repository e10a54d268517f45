#pragma once

#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/arithmetic/catch_the_tally/hiding_places.h"

namespace HalvoGameCommon::ZoduzUdodu
{

class Cannon;
class Ruler;
class Tally;
struct TallyColorSet;

// Catch the Tally: a tally hides on a number line and tells where. The child throws paint at that place, and there it
// is.
class ZoduzUdoduScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    bool showHint() override;
    void hideHint() override;

    const ProblemStruct& getProblem() const { return problems_[problem_]; }
    const Cannon* getCannon() const { return cannon_; }

private:
    void addQuestion();
    Node* addRoom(float x);
    const TallyColorSet& getColors() const;

    void setProblem();
    void openDoor();
    void runAway();
    void slideOn(float wait);
    void ask();

    void checkAnswer(float x);
    void showAnswer(bool visible);
    float getTargetX() const; // from the middle

    std::vector<ProblemStruct> problems_;
    size_t problem_ = 0, colorSet_ = 0;
    bool isOpen_ = false; // from the question to the hit

    Node* room_ = nullptr; // each ruler has its own
    Ruler* ruler_ = nullptr;
    Cannon* cannon_ = nullptr;
    Tally* tally_ = nullptr;
    Label *question_ = nullptr, *answer_ = nullptr;
    Node* marker_ = nullptr;
    SpeakerButton* speaker_ = nullptr;
};

} // namespace HalvoGameCommon::ZoduzUdodu
