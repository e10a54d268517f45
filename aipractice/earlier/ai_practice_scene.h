#pragma once

#include "aipractice/menu/ai_practice_menu_base.h"

// The earlier menu, to which no road leads: a basic and a timed card, for plus and minus alone.
class AIPracticeScene : public AIPracticeMenuBase
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnterTransitionDidFinish() override;

private:
    AIPracticeCardBase* addCard(AIPracticeType type, float side);
    void playRewards(AIPracticeCardBase* card, bool unlocks);
    void rewardKeyItemAnimation(AIPracticeCardBase* card);
    void turnKey(AIPracticeCardBase* card);

    AIPracticeCardBase *basicCard_ = nullptr, *timedCard_ = nullptr;
    Skeleton* key_ = nullptr;
};
