#pragma once

#include "engine/animation/skeleton.h"
#include "gamekit/halvo_game_scene.h"
#include "games/arithmetic/froggy_hop/frog_problems.h"

namespace HalvoGameCommon::DizaviDez
{

class Frog;
class Lotus;

// Froggy Hop: a frog crosses a pond, from one product to the next. The pond scrolls so that it always sits in the
// bottom row, and after every second hop a small frog joins it.
class DizaviDezScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    const ProblemStruct& getProblem() const { return problems_[currentIndex_]; }
    bool isOpen() const; // to an answer

private:
    struct Slot {
        int column = 0, row = 0;

        Vec2 getPosition() const;
        bool operator==(const Slot&) const = default;
    };

    void addScenery();

    void setProblem();
    void addQuestion();
    void fillPond();
    void addPad(Slot slot, int number);
    void addDecoration(Slot slot, int index);

    void checkAnswer(Lotus* pad);
    void hopOn(Vec2 target);
    void fallIn(Lotus* pad);
    void frogJump(Frog* frog, Vec2 target, float delay);
    void addSmallFrog(Vec2 beside);
    void arrangeSmallFrogV(Vec2 centre);
    void restFrogs();
    void redraw();
    void onComplete();

    std::vector<ProblemStruct> problems_;
    size_t currentIndex_ = 0;
    bool isFinalHop_ = false;
    std::vector<std::string> voiceFiles_;
    int voiceSoundId_ = -1;

    Node *pond_ = nullptr, *farCloud_ = nullptr, *farBank_ = nullptr;
    Node *question_ = nullptr, *answerLabel_ = nullptr;
    Sprite* questionMark_ = nullptr;
    Skeleton* splash_ = nullptr;
    Frog* bigFrog_ = nullptr;
    std::vector<Frog*> smallFrogs_;
    Slot seat_, answerSlot_;
    Lotus* answerPad_ = nullptr;
    std::vector<Node*> leftBehind_; // by the next hop
};

} // namespace HalvoGameCommon::DizaviDez
