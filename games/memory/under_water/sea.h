#pragma once

#include <functional>

#include "engine/animation/skeleton.h"
#include "games/memory/common/game_files.h"
#include "games/memory/under_water/animal_run.h"

namespace HalvoGameCommon::UnderWater
{

class SeaGauge;

// The water through which the animals swim one by one, from left to right. It fills the window.
class Sea : public Node
{
public:
    enum class Phase { waiting, swimming, tapped };
    static constexpr int kTutorialZ = 60; // over the reefs too
    static constexpr float kDimSeconds = 0.2f;
    static Node* createDimmer(); // what a tutorial is shown on

    // All but the last may be left unset.
    std::function<void(size_t index, AnswerType answer)> onAnimal;
    std::function<void(bool isOnAnimal)> onTouch; // in open water, before it has any effect
    std::function<void()> onAnimalLeft;
    std::function<void()> onAllRight; // with the last animal, which has still to leave
    std::function<void(size_t correct, size_t total)> onRunEnded;

    // Reefs narrow the water to the middle of a wide window.
    bool init(const Memory::GameFiles& files, bool hasReefs);

    void prepare(const AnimalRun& run);
    void startWaterSound(); // for the rest of the game
    void showAnimal();      // the first; the others follow

    Skeleton* createSkeleton(const std::string& name) const; // "fx"
    Skeleton* createAnimal(ObjectType type) const;

    Phase getPhase() const { return phase_; }
    const Node* getAnimal() const { return animal_; } // null while there is none
    AnswerType getAnswer() const { return run_.sequence[index_]; }

private:
    void touch(Vec2 point);
    void hitAnimal();
    Action* swimOut(float speed) const;
    Action* leave();
    void score(bool isCorrect);
    void animalMoveFinished();
    void nextAnimal();

    Memory::GameFiles files_;
    AnimalRun run_;
    size_t index_ = 0, correct_ = 0;
    Phase phase_ = Phase::waiting;
    Skeleton *ambient_ = nullptr, *hitEffect_ = nullptr, *figure_ = nullptr;
    SeaGauge* gauge_ = nullptr;
    std::vector<Sprite*> reefs_;
    Node* animal_ = nullptr; // the box that takes the tap, with the figure in it
};

} // namespace HalvoGameCommon::UnderWater
