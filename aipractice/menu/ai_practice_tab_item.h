#pragma once

#include <functional>

#include "aipractice/ai_practice_manager.h"
#include "engine/animation/skeleton.h"
#include "engine/engine.h"
#include "engine/widgets/widget.h"

// The tab of one kind of practice. Its red dot counts the cards that wait to be unlocked.
class AIPracticeTabItem : public Node
{
public:
    static AIPracticeTabItem* create(AIPracticeType type) { return make<AIPracticeTabItem>(type); }
    using Node::init;
    bool init(AIPracticeType type);

    void setSelected(bool selected) { selected_ = selected; } // then it takes no taps
    std::function<void(AIPracticeType)> onTabSelected;

    int getBadgeCount() const { return badgeCount_; }
    void setBadgeCount(int count);
    void addBadgeCount(std::function<void()> done);
    Vec2 getBadgeWorldPos() const;
    Vec2 getCenterWorldPos() const;

private:
    void listen(AIPracticeType type);
    void bounceBadge();

    bool selected_ = false;
    int badgeCount_ = 0;
    Widget* image_ = nullptr;
    Skeleton* badge_ = nullptr;
};
