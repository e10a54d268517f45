#pragma once

#include "aipractice/menu/ai_practice_card_base.h"

// Titled with its kind of practice. A timed one is still locked on the return from the first basic game.
class AIPracticeMenuCard : public AIPracticeCardBase
{
public:
    void initWithMenuInfo(AIPracticeType type, AIOperationType operation);
    static bool isFirstCompletion(AIOperationType operation); // the last game was its first basic one
};
