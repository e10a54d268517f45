#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/patterns/little_farm/little_farm_problems.h"

namespace HalvoGameCommon
{
class TutorialMaskCC;
}

namespace HalvoGameCommon::LittleFarm
{

class AnimalPanel;
class LittleFarmAnimal;

// Little Farm: who is in the barn? Animals hop in and walk out, and the child taps the card of those that are still
// inside. Then the barn lifts and shows them.
class LittleFarmScene : public HalvoGameScene
{
public:
    enum class State { waiting, watching, answering, solved };

    bool init() override;
    void prepareStart() override;
    void handleStart() override;
    bool showHint() override;
    void hideHint() override;

    State getState() const { return state_; }
    const std::vector<AnimalPanel*>& getCards() const { return cards_; }

private:
    void addLandscape();
    void addBarn();
    void addStartButton();

    void startNewStage(float delay);
    void startPressed();
    void showSequence();
    void fillBarn();
    void showCards();
    void pointAt(Node* target);

    void answer(AnimalPanel* card);
    void onCorrect();
    void openBarn();
    void finishStage();

    const Problem& getProblem() const { return problems_[problemIndex_]; }

    std::vector<Problem> problems_;
    size_t problemIndex_ = 0, pendingAnimals_ = 0;
    State state_ = State::solved;

    Node *playNode_ = nullptr, *barnLayer_ = nullptr, *barnFront_ = nullptr, *question_ = nullptr;
    Node* startButton_ = nullptr;
    AnimalPanel* hintCard_ = nullptr;
    std::vector<AnimalPanel*> cards_;
    std::vector<LittleFarmAnimal*> barnAnimals_;
    TutorialMaskCC* mask_ = nullptr; // in the levels that show how
};

} // namespace HalvoGameCommon::LittleFarm
