#pragma once

#include "aipractice/menu/ai_practice_card_base.h"

// Titled with its operation. A timed one is locked until the first basic game of that operation has been
// completed, and until the child has seen it open.
class AIPracticeMenuCardV2 : public AIPracticeCardBase
{
public:
    static AIPracticeMenuCardV2* create(AIPracticeType type, AIOperationType operation);
    void initWithMenuInfo(AIPracticeType type, AIOperationType operation);

    bool isUnlockAnimationEnabled() const { return unlockAnimationEnabled_; } // when it was built

private:
    bool unlockAnimationEnabled_ = false;
};
