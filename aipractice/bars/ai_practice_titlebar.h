#pragma once

#include "aipractice/bars/ai_practice_bar_base.h"

// Above a basic practice: a ball for each problem.
class AIPracticeTitlebar : public AIPracticeBarBase
{
public:
    bool init() override;
};
