#pragma once

#include "aipractice/menu/card_rewards.h"
#include "engine/animation/skeleton.h"
#include "engine/engine.h"

class VeskLabelV2;

// A card's level: on a medal with a star a level, or on the timed practice's stop watch. Its position is its
// middle. It shows the level from before the last game until levelUp().
class LevelMark : public Node
{
public:
    static LevelMark* create(AIPracticeType type, const CardRewards& rewards) { return make<LevelMark>(type, rewards); }
    using Node::init;
    bool init(AIPracticeType type, const CardRewards& rewards);

    void restartAnimation();
    void appear(); // a stop watch, from behind the lock
    void levelUp();

private:
    void levelUpMedal();
    void follow(const std::string& bone, Node* node);

    bool isTimed_ = false;
    int levelAfter_ = 0;
    Skeleton* figure_ = nullptr;
    Node* text_ = nullptr;
    VeskLabelV2* number_ = nullptr;
};
