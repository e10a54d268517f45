#pragma once

#include "aipractice/ai_practice_manager.h"
#include "engine/animation/skeleton.h"
#include "engine/engine.h"

// Below a card: the gauge of rings with the box that it fills, or the best timed game. After a timed game with
// rewards their box stands there first.
class CardFooter : public Node
{
public:
    static constexpr float kWidth = 726;
    enum class RewardBoxState { none, lock, unlock, unlockClose, reset };

    bool init() override;
    void showGauge(int rings, bool endsRound, bool isBoxOpen); // `endsRound`: also before it is full
    void showRecord(int rings, bool isBoxOpen);

    void setBoxAnimation(RewardBoxState state);
    void resetBottomBox();
    Vec2 getBoxWorldPos() const;

private:
    void addBox(float x, bool isOpen);
    void replaceBoxByRecord();

    Skeleton* box_ = nullptr;
    Node* record_ = nullptr;
    RewardBoxState boxState_ = RewardBoxState::none;
};
