#pragma once

#include <string>

#include "engine/engine.h"
#include "rewards/monster_status.h"

namespace engine
{
class Skeleton;
}

namespace Monster
{

inline constexpr Size kCardSize{340, 548};

// A card of the collection: the caught monster, where a missed one hides, or a silhouette. The
// back of one that was met has its trophies and leads to its unit.
class Card : public Node
{
public:
    static Card* create() { return make<Card>(); }
    void drawWithInfo(const MonsterStatus& status);
    void flip();
    void setMonsterIdle();

private:
    Sprite* addFace(const std::string& picture);
    void drawHidden();
    void drawCaptured();
    void drawMissed();
    void drawTexts();
    void addLink(const std::string& key);
    void retry();

    MonsterStatus status_;
    bool showingFront_ = true, flipping_ = false;
    Node* content_ = nullptr;
    Sprite *front_ = nullptr, *back_ = nullptr;
    Skeleton* figure_ = nullptr;
};

} // namespace Monster
